using SkiaSharp;

namespace TinAndThread;

/// <summary>A region in the list of all: how far the player is in it, and the way there.</summary>
public sealed class ChapterButton : Component
{
    public enum ChapterState { UNLOCKED, NEW, LOCKED }

    public const float Width = 560, Height = 404;
    const float LordSize = 96;

    static readonly SKColor night = new(0xffa596e0);

    Label chapterName = null!, chapterNumber = null!, chapterBattleCompleted = null!;
    LoadedImage picture = null!;
    Image padlock = null!, mark = null!, lord = null!;
    LayerLayout medallion = null!;
    ChapterState currentState = ChapterState.LOCKED;
    RegionData regionData = null!;
    MenuChapterLayerData menuChapterLayerData = null!;

    public static ChapterButton Make()
    {
        var chapter = new ChapterButton();
        return Ui.Touchable(chapter.OnButton, Ui.Piece(Kit.Card, Ui.Column(6,
                Ui.Layers(chapter.picture = LoadedImage.Cover(), chapter.padlock = Ui.Icon("sign-lock", 110).At(Align.Centre)).Clipped(18).Height(250),
                Ui.Row(12, (chapter.chapterNumber = Ui.Text("", Style.PaperNote)).Wide(), chapter.chapterBattleCompleted = Ui.Text("", Style.PaperNote)),
                (chapter.chapterName = Ui.Text("", Style.Paper.Sized(38))).Shrinks()).Pad(22, 22, 22, 26)),
            (chapter.medallion = Ui.Medallion(LordSize, chapter.lord = Ui.Make(new Image(), []))).At(Align.TopRight, 12, -14),
            chapter.mark = Ui.Tag("CHAPTER_NEW").At(Align.TopLeft, -10, -12)).Size(Width, Height).With(chapter);
    }

    public void Init(RegionData regionData, int index, MenuChapterLayerData menuChapterLayerData)
    {
        (this.regionData, this.menuChapterLayerData) = (regionData, menuChapterLayerData);
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var record = history.GetBattleHistorySummaries().GetValueOrDefault(regionData.internalId);
        var isNext = history.GetBattleProgress<BattleProgress>(menuChapterLayerData.menuMap.GameMode)?.GetRegionId() == regionData.internalId;
        chapterName.Says(regionData.NameLocaKey);
        chapterNumber.Says("CHAPTER_NUMBER", $"{index + 1}");
        picture.LoadIcon(regionData.GetChapterBannerReference());
        currentState = record is not null ? ChapterState.UNLOCKED : isNext ? ChapterState.NEW : ChapterState.LOCKED;
        if (currentState != ChapterState.LOCKED) chapterBattleCompleted.Says("REGION_COMPLETION", $"{record?.regionBattleHistories.Count ?? 0}", $"{regionData.GetBattleIds().Count}");
        padlock.Object.IsActive = currentState == ChapterState.LOCKED;
        mark.Object.IsActive = currentState == ChapterState.NEW;
        if (currentState == ChapterState.LOCKED) (picture.icon!.OwnMaterial.Grey, picture.icon.OwnMaterial.Tint) = (0.45f, night);
        ShowLord(isFree: record?.IsBattleCompleted(regionData.EndBattleId) == true);
    }

    /// <summary>Nobody knows him before his region is open.</summary>
    void ShowLord(bool isFree)
    {
        var face = UiBattleNodeCastle.FaceOf(regionData.GetBattleDatas()[^1]!, isFree);
        medallion.Object.IsActive = currentState != ChapterState.LOCKED && face is not null;
        if (face is not null) lord.Picture = Pictures.Get(face.id);
    }

    /// <summary>Closes all screens down to the map, and opens that one on this region.</summary>
    public void OnButton()
    {
        if (currentState != ChapterState.LOCKED)
            MenuLoader.GetInstance()!.ForceBackMenuReconstruct(new MenuMapLayerData(regionData.internalId, menuChapterLayerData.menuMap.ScreenType), autoFadeOut: true);
    }
}
