namespace TinAndThread;

/// <summary>A small adventure has opened.</summary>
public sealed class MinigamePopup : BasePopup
{
    Label minigameTitle = null!;
    Image picture = null!;
    MinigameData minigame = null!;

    [Screen(ScreenType.MINIGAME_UNLOCK)]
    static SceneObject Template() => Ui.For<MinigamePopup>(popup => Ui.Popup("ADVENTURE_OPEN", 760, Ui.Column(26,
        Ui.Layers(popup.picture = Ui.Make(new Image(), []).Size(640, 358)),
        popup.minigameTitle = Ui.Text("", Style.Title).Aligned(Align.Centre).Shrinks(26),
        Ui.Row(20, Ui.Button("ADVENTURE_LATER", Look.Second, popup.Close, height: 92).Share(), Ui.Button("ADVENTURE_PLAY", Look.Go, popup.PlayNow, height: 92).Share())),
        close: popup.Close).Object).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        minigame = ((NavigationData)navigationData).minigameData;
        minigameTitle.Key = minigame.minigameTitle;
        picture.Picture = MinigameList.PictureOf(minigame);
    }

    void PlayNow()
    {
        Close();
        UserInfo.Get()!.GetMinigameStatusManager().See(minigame.internalId);
        SceneFieldManager.GetInstance()?.StartMinigame(minigame, true);
    }

    public sealed class NavigationData(MinigameData minigameData) : NavigationLayerData(SceneType.MENU, ScreenType.MINIGAME_UNLOCK)
    {
        public readonly MinigameData minigameData = minigameData;
    }
}
