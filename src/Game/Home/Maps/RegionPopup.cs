namespace TinAndThread;

/// <summary>Tells what a region is about.</summary>
public sealed class RegionPopup : BasePopup
{
    const float Width = 860, Inside = Width - 96, RewardSize = 110, RewardGap = 16;

    Label regionTitle = null!, regionDesc = null!;
    LoadedImage regionBanner = null!;
    StackLayout rewardContainer = null!;
    Button film = null!, end = null!;
    RegionData? shown;

    /// <summary>Where the player was going when the region introduced itself.</summary>
    NavigationLayerData? next;

    [Screen(ScreenType.INTRO_REGION_POPUP)]
    static SceneObject Template() => Ui.For<RegionPopup>(popup =>
    {
        var frame = Ui.Popup("", Width, Ui.Column(30,
            Ui.Layers(popup.regionBanner = LoadedImage.Cover()).Clipped(24).Size(Inside, 330),
            popup.regionDesc = Ui.Paragraph("", Style.Label).Aligned(Align.Centre),
            popup.rewardContainer = Ui.Row(RewardGap).Aligned(Align.Centre),
            Ui.Row(24, popup.film = Ui.Button("REGION_FILM", Look.Second, popup.ShowFilm, "sign-play", 100).Width(230),
                popup.end = Ui.Button("REGION_FILM_END", Look.Second, popup.ShowEnd, "sign-play", 100).Width(270), Ui.Button("REGION_ENTER", Look.Go, popup.Enter, height: 100).Wide())));
        popup.regionTitle = ConfirmPopup.Ribbon(frame).Title;
        return frame;
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        if (navigationData is not RegionIntroLayerData { regionData: { } region } asked) return;
        (shown, next) = (region, asked.next);
        film.Object.IsActive = region.IntroCinematic is not null && IsReached(region);
        end.Object.IsActive = RegionFilm.EndOf(region) is not null;
        regionTitle.Says(region.NameLocaKey);
        regionDesc.Says(region.regionDescLoca);
        regionBanner.LoadIcon(region.GetRegionBannerReference());
        var rewards = region.LootDisplay.Select(loot => loot.lootData).OfType<SimpleLootData>().ToArray();
        rewardContainer.Object.IsActive = rewards.Length > 0;
        foreach (var loot in rewards)
        {
            var reward = UIReward.Tile(Math.Min(RewardSize, (Inside + RewardGap) / rewards.Length - RewardGap));
            rewardContainer.Object.Add(reward.Object);
            reward.Init(loot.itemData, loot.quantity);
        }
    }

    /// <summary>The next region already peeps out of the dust; its film waits for who comes there.</summary>
    static bool IsReached(RegionData region) => region.GetBattleDatas().FirstOrDefault() is not { } first || UserInfo.Get()!.GetBattleHistoryManager().IsUnlocked(first);

    /// <summary>Once, before the first battle there. False when the player has been told.</summary>
    public static bool Introduce(RegionData region, NavigationLayerData? next = null)
    {
        if (region.IntroWatched()) return false;
        TutorialManager.GetInstance()!.SaveState(region.AssetName);
        User.GetInstance()!.SaveLocally();
        PopupManager.OpenPopup(new RegionIntroLayerData(region, next));
        return true;
    }

    void Enter()
    {
        Close();
        if (next is not null) MenuLoader.GetInstance()!.OpenMenu(next);
    }

    void ShowFilm()
    {
        CloseForFilm();
        RegionFilm.Play(shown!, next);
    }

    void ShowEnd()
    {
        CloseForFilm();
        SceneFieldManager.GetInstance()!.StartCinematic(new CinematicConfig(RegionFilm.EndOf(shown!)!));
    }

    /// <summary>The map is built anew after a film; it opens on the region that the player was looking at.</summary>
    void CloseForFilm()
    {
        Close();
        var scenes = SceneFieldManager.GetInstance()!;
        if (scenes.CurrentNavigationData is not { screenType: ScreenType.STORY_MAP }) return;
        scenes.ForceRemoveNavigationData();
        scenes.AddHistory(new MenuMapLayerData(shown!.internalId, ScreenType.STORY_MAP));
    }
}
