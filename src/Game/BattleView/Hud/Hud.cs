using BattleLib;

namespace TinAndThread;

/// <summary>Everything that lies over a battle for the human side. It drives the side's controller, and shows what happens to the units.</summary>
public sealed partial class Hud : Component, IBattleHud
{
    public HudLifeBarConfig lifeBarConfig = new();
    public Func<HudUnitBar>? playerLifeBarPrefab = HudUnitBar.MakePlayer;

    /// <summary>By <see cref="EnemyTypeEnum"/>.</summary>
    public Func<HudUnitBar>?[] opponentLifeBarPrefabs = [HudUnitBar.MakeOpponent, HudUnitBar.MakeBoss];

    /// <summary>Where the bar of a boss stands; without it the bar floats over him.</summary>
    public SceneObject? bossLifeBarPosition;
    public CanvasGroup lifeBarParent = null!;
    public HudPlayerTurnElement playerTurnIndicator = null!, opponentTurnIndicator = null!;
    public HudPlayerActionbutton[] actionButton = [];
    public HudPlayerActionbutton passiveButton = null!, ultimateButton = null!;
    public SwapButton? swapButton;
    public Label? nameBattleText, roundNumberText;

    /// <summary>Marks the enemy that auto battle attacks.</summary>
    public UiBehaviour autoTarget = null!;
    public HudAuraWidget? allyAuraWidget, opponentAuraWidget;
    public HUDBlessingList? blessingList;
    public ActingUnitPanel actingUnit = null!;
    public HudWaveCount? waveCount;
    HudDustCount? dust;

    /// <summary>The gauges show from the start what they gain.</summary>
    public bool ultimateLifebarFxOnAwake = true;

    const float AfterBar = 18;

    readonly Dictionary<Unit, HudUnitBar> unitToUnitBarMap = [];
    readonly Dictionary<SlotSelecter, HudActionIcon> unitToActionIconMap = [];
    SceneObject fieldNode = null!;
    IHudControllerInterface controller = null!;
    Unit? autoTargetUnit;

    /// <summary>Where what was gathered flies to, in pixels.</summary>
    public System.Numerics.Vector2? DustPlace => dust?.Rect.ToWorld(new(40, dust.Rect.Height / 2));
    public Camera? Camera => controller?.GetPlayerCamera()?.GetCamera();
    public IHudControllerInterface GetController() => controller;
    public HudUnitBar? GetBar(Unit unit) => unitToUnitBarMap.GetValueOrDefault(unit);
    static BattleRunner Runner => BattleRunner.instance!;

    public void Init(IHudControllerInterface humanController)
    {
        controller = humanController;
        Runner.OnUnitCreatedEvent += RegisterUnit;
        Runner.OnUnitDestroyedEvent += UnregisterUnit;
        Runner.OnSlotCreatedEvent += RegisterSlot;
        Runner.OnNewTurnEvent += OnNewTurnEvent;
        foreach (var slot in humanController.GetController().GetSlotSelecters()) RegisterSlot(slot);
        if (nameBattleText is not null) nameBattleText.Text = Runner.GetNameBattle();
        StartAtSavedSpeed();
        waveCount?.Init(Runner);
        Clean();
    }

    public void Restart()
    {
        ClearTexts();
        ClearArrows();
        Runner.SetBattleTimeScale(defaultSpeed);
        ApplySpeed();
        // Whatever forbade it says so again in its time.
        preventAutoButtonPressForBattle = false;
        Clean();
    }

    public void RegisterUnit(Unit unit)
    {
        if (unitToUnitBarMap.TryGetValue(unit, out var known))
        {
            known.Init(this, unit, lifeBarConfig, !IsPlaced(unit), ultimateLifebarFxOnAwake);
            return;
        }
        var isOwn = unit.GetController() == controller.GetController();
        if ((isOwn ? playerLifeBarPrefab : opponentLifeBarPrefabs[(int)TypeOf(unit)]) is { } template)
        {
            var bar = (IsPlaced(unit) ? bossLifeBarPosition! : lifeBarParent.Object).Add(template());
            unitToUnitBarMap[unit] = bar;
            bar.Init(this, unit, lifeBarConfig, !IsPlaced(unit), ultimateLifebarFxOnAwake);
            bar.AppearAfterUnit();
        }
        FollowEvents(unit);
    }

    public void UnregisterUnit(Unit unit)
    {
        if (unitToUnitBarMap.Remove(unit, out var bar) && bar.Exists()) bar.Object.Destroy();
    }

    public void RegisterSlot(SlotSelecter slotSelecter)
    {
        var icon = unitToActionIconMap[slotSelecter] = fieldNode.Add(HudActionIcon.Make());
        icon.Init(this, slotSelecter);
    }

    /// <summary>Until the next turn.</summary>
    public void HideLifeBars() => FadeLifeBars(0);

    public void OnNewTurnEvent(PlayerController playerController)
    {
        roundNumberText?.Says("TURN_NUMBER", $"{Runner.GetNumberTurn()}");
        var isOwn = playerController == controller.GetController();
        (isOwn ? opponentTurnIndicator : playerTurnIndicator).Stop();
        (isOwn ? playerTurnIndicator : opponentTurnIndicator).Play();
        if (lifeBarParent.Opacity < 1) FadeLifeBars(1);
    }

    void FadeLifeBars(float wanted) => Tween.Value(lifeBarParent.Opacity, wanted, 0.3f, opacity => lifeBarParent.Opacity = opacity).Of(Object);

    // The player's turn

    public IHudActionButton? GetActionButton(SkillType skillType) => Array.Find(actionButton, button => button.GetSkillType() == skillType);
    public IHudActionButton GetPassiveButton() => passiveButton;
    public IHudActionButton GetUltimateButton() => ultimateButton;

    public void SetActionIcon(Unit unit, SkillType selectedAction)
    {
        if (unit.battleLibUnit.GetSkillFromType(selectedAction) is not { } skill) return;
        // One lesson at a time: the first battle is about whom to tap.
        if (Runner.GetBattleConfig().isTutorialStep) return;
        foreach (var icon in unitToActionIconMap.Values) icon.SetCurrentSelectedUnit(unit, selectedAction, skill.GetSkillTargetSideNoDefault());
    }

    public void RemoveActionIcons()
    {
        foreach (var icon in unitToActionIconMap.Values) icon.HideActionIcon();
    }

    public void DisplayAutoTargetOnUnit(SlotSelecter? slot)
    {
        autoTargetUnit = slot?.unitOnSpot.OrNull();
        FollowAutoTarget();
    }

    /// <summary>The unit whose turn it is on this side; none between turns.</summary>
    public void SetSelectorOnUnit(Unit? unit)
    {
        actingUnit.Show(unit);
        if (unit is null) return;
        ActivateAllTutorialArrows();
        // The player chooses by them, too: whom to drain, and who is about to strike.
        foreach (var bar in unitToUnitBarMap.Values) bar.GetUltimateSkillBar()?.AgreeWithRules();
    }

    public void SetNextUnit(Unit? unit) => swapButton?.SetUnit(unit?.GetUnitConfig());
    public void HideSwapButton() => swapButton?.Hide();
    public void OnSwapButton(bool isNextUnit) => controller.SkipCurrentUnit(isNextUnit);

    public void ShowSwapButton()
    {
        if (controller.GetController().GetAliveUnitsCount() >= 2) swapButton?.Show();
    }

    // Ultimates, auras and blessings

    /// <param name="unit">None: the whole side gains it.</param>
    public void AddUltimateSkillEnergy(float energy, Unit? unit)
    {
        foreach (var (owner, bar) in unitToUnitBarMap)
            if (unit is null ? owner.GetController() == controller.GetController() : owner == unit) bar.GetUltimateSkillBar()?.AddEnergy(energy, unit);
        ultimateButton.CheckUltimateReady();
    }

    /// <summary>With what is on its way; -1 without a gauge.</summary>
    public float GetUltimateSkillEnergy(Unit unit) => GetBar(unit)?.GetUltimateSkillBar()?.GetEnergy() ?? -1;

    public void SetActivityUltimateFx(bool activity)
    {
        foreach (var bar in unitToUnitBarMap.Values) bar.SetActivityUltimateFx(activity);
    }

    public void SetUnitAllowedToLaunchUltimate(Unit? unit)
    {
        controller.SetUnitAllowedToLaunchUltimate(unit);
        foreach (var (owner, bar) in unitToUnitBarMap)
            if (owner.GetController() == controller.GetController()) bar.GetUltimateSkillBar()?.SetCanUseUltimate(unit is null || owner == unit);
    }

    public void AddBlessing(BlessingData blessingData) => blessingList?.AddBlessing(blessingData);

    public void SetupAuraWidgets(IReadOnlyList<PlayableUnitConfig?> units, IReadOnlyList<BattleData.Enemy?> enemies, BattleModeEnum gameMode)
    {
        ClassEnum[] allies = [.. units.Select(static unit => unit?.unitData?.classMask ?? 0)];
        ClassEnum[] others = [.. enemies.Select(static enemy => enemy?.unitData).OfType<UnitData>().Select(static data => data.classMask)];
        allyAuraWidget?.Init(allies, 0, gameMode, others);
        opponentAuraWidget?.Init(others, 1, gameMode, allies);
    }

    public void ChangeStateDivineAura(DivineAuraState state)
    {
        opponentAuraWidget?.ChangeState(state);
        allyAuraWidget?.ChangeState(state);
    }

    protected override void OnLateFrame()
    {
        FollowAutoTarget();
        FollowArrows();
        MakeRoomForPopup();
    }

    /// <summary>A popup has a ribbon of its own where the turn stands, and the choice of blessings a purse in place of the buttons, also below a question.</summary>
    void MakeRoomForPopup()
    {
        var popups = MenuManager.GetInstance()?.CurrentSceneHistory.Popups ?? [];
        var isChoosing = popups.Any(static popup => popup is CastleBlessingChoosePopup);
        turnBanners.Fade(popups.Count == 0);
        corner.Fade(!isChoosing);
        dust?.Group().Fade(!isChoosing);
    }

    /// <summary>At the end of his life bar it covers nobody's face, neither his nor that of whoever stands behind him. It goes with him, and with the bars.</summary>
    void FollowAutoTarget()
    {
        var bar = autoTargetUnit.Exists() && !autoTargetUnit.IsVisuallyDead() ? GetBar(autoTargetUnit)?.Rect : null;
        autoTarget.Object.IsActive = bar is not null;
        autoTarget.Group().Opacity = lifeBarParent.Opacity;
        if (bar is not null) autoTarget.Rect.WorldPosition = bar.ToWorld(new(bar.Width + AfterBar, bar.Height / 2));
    }

    /// <summary>As before the first turn.</summary>
    void Clean()
    {
        blessingList?.Clear();
        // What is for everybody is given to both sides, and was chosen once.
        var sides = Runner.GetBattleConfig().blessingToAdds ?? [];
        foreach (var blessing in sides.SelectMany((side, i) => i == 0 ? side : side.Except(sides[0]))) AddBlessing(blessing);
        DisplayAutoTargetOnUnit(null);
        SetSelectorOnUnit(null);
        playerTurnIndicator.Stop();
        opponentTurnIndicator.Stop();
        lifeBarParent.Opacity = 0;
        autoButton.SetAutoMode(AutoModeButton.AutoState.MANUAL);
        if (roundNumberText is not null) roundNumberText.Text = "";
    }

    bool IsPlaced(Unit unit) => bossLifeBarPosition is not null && unit.GetController() != controller.GetController() && TypeOf(unit) == EnemyTypeEnum.BOSS;
    static EnemyTypeEnum TypeOf(Unit unit) => (unit.GetUnitConfig() as MobUnitConfig)?.ennemyType ?? EnemyTypeEnum.NORMAL;
}
