namespace TinAndThread;

/// <summary>The end of a battle: a victory with its rewards, or what is left of a defeat.</summary>
public sealed partial class BattleResultScreen : BasePopup
{
    public UiVictory uiVictory = null!;
    public UiDefeat uiDefeat = null!;
    NavigationData battleResultData = null!;
    bool continueRegistered, doubleLootAwarded;

    /// <summary>It may still be giving up, or striking the last foe.</summary>
    readonly HastyFinger finger = new();

    /// <summary>The buttons that take something from the player.</summary>
    public List<Button> costly = [];

    /// <summary>A tap that was meant for the last foe hurries nothing.</summary>
    protected override float SettlingTime => 1;

    [Screen(ScreenType.BATTLE_RESULT)]
    static BattleResultScreen Template() => Ui.For<BattleResultScreen>(screen => Ui.Layers(
        screen.uiVictory = UiVictory.Make(screen),
        screen.uiDefeat = UiDefeat.Make(screen)).Fill());

    public override void Init(NavigationLayerData navigationData)
    {
        audioFilterName = "Quiet";
        base.Init(navigationData);
        finger.Surprise();
        battleResultData = (NavigationData)navigationData;
        var victory = battleResultData.result == NavigationData.Result.VICTORY;
        (uiVictory.Object.IsActive, uiDefeat.Object.IsActive) = (victory, !victory);
        if (victory) uiVictory.Init(battleResultData);
        else uiDefeat.Init(battleResultData, this);
    }

    /// <summary>The tap was meant for what lay there before.</summary>
    public bool IsTappedBlindly => costly.Exists(finger.IsOn);

    protected override void OnFrame() => costly.ForEach(finger.Fade);

    /// <summary>Hurries the rewards first, then shows the new rank if there is one, then leaves.</summary>
    public void OnContinue()
    {
        if (uiVictory.IsOnRankScreen()) uiVictory.ShowRank();
        else if (!uiVictory.CanClose() || continueRegistered) uiVictory.Skip();
        else
        {
            continueRegistered = true;
            Leave();
            battleResultData.battleConfig.InvokeOnBattleWonCallback();
        }
    }

    /// <summary>Who has opened the way further sees it, also when the battle began at home.</summary>
    void Leave()
    {
        if (SceneFieldManager.GetInstance() is not { } scenes) return;
        if (battleResultData.opensTheWay && scenes.NavigationHistories.LastOrDefault(entry => entry is { sceneType: SceneType.MENU, isMenu: true })?.screenType == ScreenType.HOME)
            scenes.ForceBackScene(new(SceneType.MENU, ScreenType.STORY_MAP), goBackInHistoryIfAlreadyPresent: false);
        else scenes.NavigationGoBack();
    }

    public override void OnReturnButton()
    {
        if (uiVictory.Object.IsActive) OnContinue();
        else uiDefeat.OnButtonMap();
    }

    /// <summary>It hurries the rewards. What is offered after a defeat stays.</summary>
    public override void OnTapBeside()
    {
        if (uiVictory.Object.IsActive && IsSettled) OnContinue();
    }

    /// <summary>Once for each battle, whether the player watches the ad to its end or not.</summary>
    public void OnDoubleLoot()
    {
        if (doubleLootAwarded || !battleResultData.OffersDouble || IsTappedBlindly) return;
        doubleLootAwarded = true;
        EveningCard.Show(GameDataManager.Current!.reviveAds, GameDataManager.Current.doubleLootOffer, isWatched =>
        {
            if (isWatched) AwardDoubleLoot();
            else if (uiVictory.Object.IsActive) uiVictory.WithdrawDouble();
            else uiDefeat.doubleLoot.IsActive = false;
        });
    }

    void AwardDoubleLoot()
    {
        var (battle, eventData) = (battleResultData.battleConfig.battle, battleResultData.battleConfig.eventData);
        BattleNetworkHelper.DoubleLoot(battle, ShareOfLoot(battle), result =>
        {
            if (result?.GetResponse<EndBattleResponse>() is not { } response) return;
            new MissionTransactionData("Battle_Transaction", $"stage_{battle.internalId}", battle.mode.ToString(), response, eventData).RecordEvent();
            if (!this.Exists()) return;
            if (uiVictory.Object.IsActive) uiVictory.OnDoubleLootEarned(response);
            else uiDefeat.OnDoubleLootEarned(response);
        });
    }

    float ShareOfLoot(BattleData battle) =>
        battleResultData.lastWave < 0 ? 1 : Math.Min(1, (float)battleResultData.lastWave / Math.Max(1, battle.StageCount));
}
