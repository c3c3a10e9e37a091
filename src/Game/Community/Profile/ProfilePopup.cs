/*
 * Fills the profile popup for the player himself or for somebody else. Data without playerData
 * means the own profile, and Init branches on that into ShowMine or ShowOther. Both end in
 * ShowUnits, but they read progress differently: the own from the battle history, the other's from
 * the public data he comes with. Renaming and choosing a picture happen in popups of their own;
 * the new name comes back as a notification, and closing the own profile uploads the public one.
 */
namespace TinAndThread;

/// <summary>Who a player is: name, level, what is won and collected, and the toys that fight most. Its owner can change name and picture.</summary>
public sealed partial class ProfilePopup : BasePopup
{
    Label uiName = null!, uiID = null!, lvl = null!, totalPower = null!;
    PlayerPicture icon = null!;
    ProfileXP xp = null!;
    UIFavoriteUnits team = null!;
    ProgressText storyProgress = null!, heroesCount = null!;
    SceneObject[] mineOnly = [];
    StackLayout modes = null!, modesOfOthers = null!;
    PlayerProfileGuild guildPart = null!;
    bool isSelf;

    static GameDataManager Records => GameDataManager.Current!;

    /// <summary>A profile that is open already comes to the front.</summary>
    public static void Open(ProfilePopupData entry)
    {
        var id = entry.playerData?.GetAccountUid();
        // For the own profile both ids are null and therefore equal, so it too is found again.
        // Without a MenuManager the comparison with true fails and the popup is opened.
        if (MenuManager.GetInstance()?.BringToFront<ProfilePopup>(popup => ((ProfilePopupData)popup.Data).playerData?.GetAccountUid() == id) != true) PopupManager.OpenPopup(entry);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var other = ((ProfilePopupData)navigationData).playerData;
        // Has to be set before ShowMine or ShowOther, because ShowModes reads it.
        isSelf = other is null;
        foreach (var part in mineOnly) part.IsActive = isSelf;
        if (other is null) ShowMine(UserInfo.Get()!);
        else
        {
            ShowOther(other);
            // Only for others; ShowMine hides the guild block instead.
            guildPart.Init(other, ((ProfilePopupData)navigationData).guildData);
        }
    }

    public void SetStats(string name, string id, string level)
    {
        (uiName.Text, uiID.Text) = (name, id);
        lvl.Says("HEADER_LEVEL", level);
    }

    public void InitCollections(IReadOnlyList<PlayableUnitConfig> unitList, GameDataManager gameDataManager, bool forceUnknown)
    {
        totalPower.Text = forceUnknown ? ProgressUtils.Unknown : TextProvider.BigNumbers(unitList.GetPower());
        // An unknown player has -1 passed in place of a count, while the total is still worked out
        // from the list.
        heroesCount.Set(forceUnknown ? -1 : unitList.Count, CountUnitNotHide(gameDataManager, unitList));
    }

    /// <summary>A toy that lists hide counts only once it is owned.</summary>
    public static int CountUnitNotHide(GameDataManager gameDataManager, IReadOnlyList<PlayableUnitConfig> unitList) =>
        gameDataManager.GetPlayableUnitDataList().Values.Count(static unit => !unit.hideInUnitList) + unitList.Count(static unit => unit.unitData is { hideInUnitList: true });

    public void OnCopyId()
    {
        World.Current.CopyText?.Invoke(uiID.Text);
        PopupManager.NotifyUserLoca("ACCOUNT_ID_COPIED");
    }

    public void OnRenameButton() => PopupManager.OpenPopup(new ProfileRenameNavigationLayerData());

    public void OnEditIconButton()
    {
        if (isSelf) PopupManager.BasicOpenPopup(ScreenType.PROFILE_PICTURE_POPUP);
    }

    public override void Close()
    {
        // Renaming and picture choice only mark the data as changed and save it locally, so this
        // is where the own profile goes out. Looking at somebody else uploads nothing.
        if (isSelf) UserGeneratedContentHelper.UploadPublicProfile();
        base.Close();
    }

    void ShowMine(UserInfo player)
    {
        icon.LoadMine();
        SetStats(player.GetName(), UserHelper.GetAccountUid(), $"{player.GetLevel()}");
        // The rename popup opens above this one, so the name has to follow while the profile stays
        // open.
        this.Hears<RenameNotification>([Notification.Type.PROFILE_RENAME], renamed => uiName.Text = renamed.newName);
        var level = Records.GetJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL)?.Get(player.GetLevel());
        // A level without data, or one that asks for no experience to go on, has no next step to
        // show and takes the plain Init.
        if (level is { upgrade.upgradePlayerXP: > 0 }) xp.Init(player.GetCurrencyManager().GetCurrency(CurrencyEnum.PLAYER_XP), level.upgrade.upgradePlayerXP, level.upgrade.rewards);
        else xp.Init();
        var story = Records.GetRegionList(BattleModeEnum.NORMAL);
        storyProgress.Set(player.GetBattleHistoryManager().GetLastBeatenBattleIndex(story), BattleHistoryManager.GetTotalBattleNumber(story));
        ShowModes((_, regions) => player.GetBattleHistoryManager().GetLastBeatenBattleIndex(regions));
        guildPart.Object.IsActive = false;
        ShowUnits(player.GetUnitManager().GetUnitList(), isUnknown: false);
    }

    void ShowOther(IPlayerData player)
    {
        // A level of -1 marks a player whose details are unknown; level, power and number of toys
        // then show as unknown.
        var isUnknown = player.GetLevel() == -1;
        icon.LoadPlayerPicture(player.GetPictureId());
        SetStats(player.GetFriendlyName(), player.GetAccountUid(), isUnknown ? ProgressUtils.Unknown : $"{player.GetLevel()}");
        xp.Init();
        var story = Records.GetRegionList(BattleModeEnum.NORMAL);
        storyProgress.Set(story is null ? 0 : Reached(BattleModeEnum.NORMAL, story), BattleHistoryManager.GetTotalBattleNumber(story));
        ShowModes(Reached);
        ShowUnits(player.GetUnitList(), isUnknown);

        // The progress list is read by the number of the mode, so its order has to match
        // BattleModeEnum. If no battle is found under the entry, the result is 0.
        int Reached(BattleModeEnum mode, RegionListData regions) =>
            Records.GetBattleDataList().GetValueOrDefault(player.GetProgress().ElementAtOrDefault((int)mode)) is { } last ? regions.GetBattleIndex(last) : 0;
    }

    void ShowUnits(IReadOnlyList<PlayableUnitConfig> units, bool isUnknown)
    {
        // Being unknown affects only the totals; the favourite toys are drawn from whatever list
        // came along.
        InitCollections(units, Records, isUnknown);
        team.Init(units);
    }
}
