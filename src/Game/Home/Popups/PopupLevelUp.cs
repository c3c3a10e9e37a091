/*
 * Celebrates a rise that may span several levels. The navigation data gathers the rewards in its
 * constructor, before the popup is opened, and Init then writes the levels, starts the jingle and
 * tracks the loot. Close ends the jingle, has the level rewards received and tells the listeners
 * that the popup is gone.
 */
namespace TinAndThread;

/// <summary>The player has a new level, and gets the rewards of every level passed.</summary>
public sealed class PopupLevelUp : PopupResultRewards
{
    public MenuSound levelupJingle = new() { clip = new("music/grown") };
    /// <summary>
    /// Both are set while the template is built, levelNumber by Star, so Init may fill them without
    /// a check.
    /// </summary>
    Label levelText = null!, levelNumber = null!;

    [Screen(ScreenType.LEVEL_UP_POPUP)]
    static PopupLevelUp Template() => Ui.For<PopupLevelUp>(popup => Ui.Layers(
        Ui.Glow(new(0x96ffd27a)).Size(1720, 1160).At(Align.Centre, 0, -210),
        Ui.Make(new LightRays(), []).Size(2600, 2600).At(Align.Centre, 0, -210),
        Ui.Make(new Confetti(), []).Fill(),
        ResultToy.Cheering(LeadingToy.Look, -640, 90),
        ResultToy.Cheering(LeadingToy.Friend, 640, 90),
        ResultFrame.Make("LEVEL_UP", "orange", Ui.Column(30,
            popup.levelText = Ui.Text("", Style.Note.Sized(32)).Aligned(Align.Centre),
            popup.Rewards(),
            Ui.Button("GREAT", Look.Go, popup.Close, height: 96)), popup.Star())).Fill());

    /// <summary>The new level, in the star that experience is counted in.</summary>
    SceneObject Star() => Ui.Layers(
        Ui.Picture("ui/star-full", 110, 110).At(Align.Left, 0, 30),
        Ui.Picture("ui/star-full", 110, 110).At(Align.Right, 0, 30),
        Ui.Icon("currency-xp", 330).At(Align.Centre),
        (levelNumber = Ui.Text("", Style.Reward.Sized(110))).At(Align.Centre, 0, 14)).Size(560, 330).At(Align.Top, 0, -330);

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var data = (NavigationData)navigationData;
        levelText.Says("LEVEL_UP_SUMMARY", $"{data.oldLevel}", $"{data.newLevel}");
        levelNumber.Text = $"{data.newLevel}";
        SoundManager.GetInstance()?.PlayJingle(levelupJingle);
        TrackingManager.TrackTransactionPlayerUp("PlayerUp_Transaction", data.allLoots, data.newLevel);
    }

    /// <summary>
    /// The rewards are received before LEVELUP_POPUP_CLOSE goes out, so whoever hears it comes
    /// after that call. The player and both managers may be missing; then their step is left out.
    /// </summary>
    public override void Close()
    {
        base.Close();
        SoundManager.GetInstance()?.StopJingle();
        UserInfo.Get()?.ForceReceiveSource(ReceivableSourceEnum.PLAYER_LEVEL_REWARD);
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.LEVELUP_POPUP_CLOSE), forced: true);
    }

    public sealed class NavigationData : ResultRewardsData
    {
        public readonly int oldLevel, newLevel;

        public NavigationData(int oldLevel, int newLevel) : base(SceneType.MENU, ScreenType.LEVEL_UP_POPUP)
        {
            (this.oldLevel, this.newLevel) = (oldLevel, newLevel);
            var (items, levels) = (GameDataManager.Current!.GetItemDataList(), GameDataManager.Current.GetJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL));
            // A level's entry holds what is earned by leaving it, so the old level counts and the
            // new one doesn't: from 4 to 6 the entries of 4 and 5 are read. With equal levels
            // nothing is added.
            for (var level = oldLevel; level < newLevel; level++)
            {
                if (levels?.Get(level) is not { } passed)
                {
                    // A gap in the data costs only that level's rewards in the list; the levels
                    // after it are still added.
                    Log.Error($"Could not find player level data for level:{level}");
                    continue;
                }
                foreach (var reward in passed.upgrade.rewards) AddLoot(items, reward.costId, reward.quantity, shownLoots, allDict);
            }
            // Sorted once, after the last level, so the rewards of all levels passed stand in one
            // common order.
            shownLoots.Sort(new LongRewardComparer());
        }
    }
}
