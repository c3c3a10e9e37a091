namespace TinAndThread;

/// <summary>
/// Raises a unit's level, again and again while its button is held. Each level is paid and saved at once; what it opened is shown when the button is let go.
/// </summary>
public sealed partial class UnitLevelUp : Component
{
    public enum LevelUpState { CAN_LEVEL_UP, CANT_LEVEL_UP, MAXED }

    /// <summary>One level gained: what the unit and the player had before.</summary>
    public readonly record struct LevelIncreasePurchase(int Level, long Nectar, long Gold);

    /// <summary>A press ends at each of these steps: nobody who holds the button a moment too long has spent everything.</summary>
    const int LevelsOfAPress = 5;

    public required ModifiedStat unitLevelText;
    public required Label unitNextLevelText, starsRequiredText;
    public required ProgressBar levelBar;

    /// <summary>A shorter way than hundreds of spoons of honey.</summary>
    public required Button dance;
    public required RepeatButton levelUpButton;
    public required SceneObject levelUpButtonBadge, materials;
    public required UICostList costs;
    public MenuSound levelUpSound = new() { clip = new("interface/level-up") };
    public required MultiStateButton multiState;

    /// <summary>By <see cref="LevelUpState"/>.</summary>
    public MultiStateButton.ButtonState[] states = [new(), new(), new()];
    readonly List<LevelIncreasePurchase> levelIncreasePurchases = [];
    UnitDetail unitDetail = null!;
    bool preventNextErrorNotification;
    string levelUpErrorString = "";
    Action? onLevelUpEnded;

    /// <summary>The level goes no higher than this; for tutorials.</summary>
    public int LevelUpCeil { get; set; } = int.MaxValue;
    public bool HasPendingOrRunning => levelIncreasePurchases.Count > 0;

    static CurrencyManager Money => UserInfo.Get()!.GetCurrencyManager();

    public void Init(UnitDetail unitDetail)
    {
        this.unitDetail = unitDetail;
        levelUpButton.SetOnButtonActionCallback(repeat =>
        {
            OnLevelUp(repeat);
            if (HasPendingOrRunning && unitDetail.Config is { } unit) TakeBreath(unit, unit.GetLevel());
            // The finger lifts over the celebration, so no click ends this press.
            if (unitDetail.HasSkillUpSequence) preventNextErrorNotification = false;
        });
        levelUpButton.SetOnButtonReleasedCallback(OnEndLevelUp);
    }

    public void RegisterLevelUpEndedDelegate(Action action) => onLevelUpEnded += action;
    public void UnregisterLevelUpEndedDelegate(Action action) => onLevelUpEnded -= action;

    public void UpdateUI(int level, UnitItemUtils utils, PlayableUnitConfig? unitConfig)
    {
        levelUpErrorString = "";
        Object.IsActive = unitConfig is not null;
        if (unitConfig is null)
        {
            ChangeState(LevelUpState.CANT_LEVEL_UP);
            return;
        }
        unitLevelText.SetState(unitConfig.IsLinkedLvl ? ModifiedStat.Type.LINKED_LVL : ModifiedStat.Type.BASIC);
        unitLevelText.text!.Says("UNIT_DETAIL_LEVEL", $"{level}");
        var most = UnitStatsHelpers.GetHighestLevel(unitConfig.star);
        var isGrown = utils.MaxedOut || level >= GameConstants.maxUnitLevel;
        // The box's level knows no limit.
        unitNextLevelText.Object.IsActive = levelBar.Object.IsActive = !unitConfig.IsLinkedLvl;
        unitNextLevelText.Text = $"/ {most}";
        levelBar.Value = (float)level / most;
        dance.Object.IsActive = MusicBoxInvitation.IsFor(unitConfig);
        var isOpen = unitConfig.IsNotMaxLevel() && !unitConfig.IsLinkedLvl;
        materials.IsActive = isOpen;
        starsRequiredText.Object.IsActive = !isOpen && !isGrown && !unitConfig.IsLinkedLvl;
        if (isOpen) ShowPrice(unitConfig);
        else if (unitConfig.IsLinkedLvl) Refuse(LevelUpState.CANT_LEVEL_UP, "LINKED_LVL_BLOCK_LVL_UP");
        else if (isGrown) Refuse(LevelUpState.MAXED, "MATERIALS_ERROR_MAXED_OUT");
        else
        {
            Refuse(LevelUpState.CANT_LEVEL_UP, "MATERIALS_ERROR_STARS_REQUIRED", $"{unitConfig.star + 1}");
            starsRequiredText.Says("MATERIALS_ERROR_STARS_REQUIRED", $"{unitConfig.star + 1}");
        }
    }

    void ShowPrice(PlayableUnitConfig unit)
    {
        List<Cost> price = [.. from cost in unit.GetLevelingCosts() ?? []
                               let item = GameDataManager.Current!.GetItemDataList().GetValueOrDefault(cost.costId)
                               where item is not null
                               select new Cost(item, cost.quantity)];
        costs.Show(price);
        if (unit.HasEnoughResources()) ChangeState(LevelUpState.CAN_LEVEL_UP);
        else if (WhatIsMissing(unit) is { } known) Refuse(LevelUpState.CANT_LEVEL_UP, known);
        else Refuse(LevelUpState.CANT_LEVEL_UP, "NOT_ENOUGH_ITEM", TextProvider.GetText(Cost.GetLacking(price, 1).Item?.nameLoca ?? ""));
    }

    /// <summary>Each fifth level ends a press, and so does a new skill, so that nobody spends all he has by holding on. A new skill speaks for itself.</summary>
    void TakeBreath(PlayableUnitConfig unit, int level)
    {
        var learnsSomething = unitDetail.LearntAt(level).Any();
        if (!learnsSomething && level % LevelsOfAPress != 0) return;
        var wasHeldOn = levelIncreasePurchases.Count > 1;
        levelUpButton.Interrupt();
        if (wasHeldOn && !learnsSomething && unit.HasEnoughResources()) PopupManager.NotifyUserLoca("UNIT_LEVEL_BREATH", $"{level}");
    }

    /// <summary>None when it is neither buttons nor honey.</summary>
    static string? WhatIsMissing(PlayableUnitConfig unit)
    {
        var hasButtons = Money.GetCurrency(CurrencyEnum.GOLD) >= unit.GetLevelingCost(CurrencyEnum.GOLD);
        var hasHoney = Money.GetCurrency(CurrencyEnum.NECTAR) >= unit.GetLevelingCost(CurrencyEnum.NECTAR);
        return hasButtons && hasHoney ? null : hasButtons ? "MATERIALS_ERROR_HONEY" : hasHoney ? "MATERIALS_ERROR_BUTTONS" : "MATERIALS_ERROR_INSUFFICIENT";
    }

    void Refuse(LevelUpState state, string why, params string[] inputs)
    {
        levelUpErrorString = TextProvider.GetText(why, inputs);
        ChangeState(state);
    }

    /// <summary>A press that reaches its last level ends there; only then does the button explain itself.</summary>
    void ChangeState(LevelUpState state)
    {
        if (state != LevelUpState.CAN_LEVEL_UP) levelUpButton.Interrupt();
        levelUpButton.Object.IsActive = state == LevelUpState.CAN_LEVEL_UP;
        multiState.ChangeState(states[(int)state]);
        UpdateLevelUpButtonStatus();
    }

    void UpdateLevelUpButtonStatus() => levelUpButtonBadge.IsActive =
        unitDetail.Config is { IsLinkedLvl: false } unit && unit.CanIncreaseLevelWithCurrentResources() && unit.GetLevel() < LevelUpCeil;

    public void OnLevelUp(bool repeat)
    {
        if (unitDetail.Config is not { } unit || unit.GetLevel() >= LevelUpCeil) return;
        var before = new LevelIncreasePurchase(unit.GetLevel(), Money.GetCurrency(CurrencyEnum.NECTAR), Money.GetCurrency(CurrencyEnum.GOLD));
        var (health, attack) = (unit.GetHealth(), unit.GetAttack());
        NetworkResult? answer = null;
        UnitNetworkHelper.LevelUpUnit(new UnitLevelUpRequest(unit.unitData!.internalId, before.Level + 1), result => answer = result);
        if (answer is not { error: null })
        {
            Log.Error("Inconsistant Level up action");
            if (levelUpErrorString != "") PopupManager.NotifyUser(levelUpErrorString);
            return;
        }
        SoundManager.GetInstance()?.PlayMenuSound(levelUpSound);
        LevelUpFx(unit.GetHealth() - health, unit.GetAttack() - attack);
        levelIncreasePurchases.Add(before);
        NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(unit.unitData!.internalId, Notification.Type.UNIT_CONFIG_UPDATE), forced: true);
        // The press that spent the last of it needs no lecture.
        preventNextErrorNotification |= !unit.HasEnoughResources();
    }

    public void OnEndLevelUp()
    {
        if (!HasPendingOrRunning || unitDetail.Config is not { } unit) return;
        var gained = levelIncreasePurchases.ToArray();
        levelIncreasePurchases.Clear();
        unitDetail.DisplaySkillUpSequence(gained[0].Level + 1, gained[0].Level + gained.Length);
        onLevelUpEnded?.Invoke();
        Track(unit, gained[0]);
        NotificationManager.GetInstance()?.Notify(new UnitConfigUpdateNotification(unit.unitData!.internalId, Notification.Type.UNIT_LEVEL), forced: true);
        UpdateLevelUpButtonStatus();
    }

    static void Track(PlayableUnitConfig unit, LevelIncreasePurchase before)
    {
        var response = new UnitLevelUpResponse
        {
            unit = new AccountPlayerUnit { id = unit.unitData!.internalId, level = unit.GetLevel(), starLevel = unit.star },
            paid = [.. Paid(CurrencyEnum.NECTAR, before.Nectar), .. Paid(CurrencyEnum.GOLD, before.Gold)],
        };
        TrackingManager.TrackTransactionWithUnitLevelUp("UnitLevelUp_Transaction", response);
        TrackingManager.TrackUnitLevelUp(unit);
    }

    /// <summary>In the whole press.</summary>
    static IEnumerable<Cost> Paid(CurrencyEnum currency, long before)
    {
        var paid = before - Money.GetCurrency(currency);
        if (paid > 0) yield return new Cost(GameDataManager.Current!.GetCurrencyItemData(currency)!, (int)paid);
    }

    /// <summary>Says why the level cannot be raised.</summary>
    public void NotifyLevelError()
    {
        if (!preventNextErrorNotification && levelUpErrorString != "") PopupManager.NotifyUser(levelUpErrorString);
        preventNextErrorNotification = false;
    }

    /// <summary>A press that another screen cuts short is kept as well.</summary>
    protected override void OnDisabled() => OnEndLevelUp();
}
