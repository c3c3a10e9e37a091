namespace TinAndThread;

/// <summary>One toy, owned or not: what it can do, and everything that makes it grow.</summary>
public sealed partial class UnitDetail : TabMenu<Tab>
{
    public enum UnitUnlockState { LOCKED, CAN_UNLOCK, UNLOCKED }

    public Tab defaultSelected = null!, gearTab = null!;
    public SceneObject arrowsContainer = null!;
    public Label unitFirstName = null!, unitDescName = null!, rarityText = null!, gift = null!;
    public ModifiedStat unitPowerText = null!, magazineSizeText = null!, reloadtimeText = null!, fireRateText = null!;

    /// <summary>Shown only to toys with one of these traits.</summary>
    public readonly List<(TraitEnum Trait, SceneObject Element)> traitConditionalElements = [];
    public StatRow hp = null!, attack = null!, critRate = null!, critDamage = null!;
    public ClassTraitList classList = null!, traitList = null!;
    public Image rarityBtn = null!;
    public UnitViewerImage unitViewer = null!;

    /// <summary>Of a toy that has a place of its own; the others stand at the window.</summary>
    public LoadedImage background = null!;
    SceneObject material = null!;
    PictureReference? shownMaterial;

    /// <summary>For effects before and behind the toy.</summary>
    public SceneObject frontUnitViewer = null!, backgroundUnitViewer = null!;
    public UnitLevelUp levelBlock = null!;
    public UnitGearsDetails gearsBlock = null!;
    public MultiStateUI multiState = null!;

    /// <summary>By <see cref="UnitUnlockState"/>.</summary>
    public MultiStateUI.State[] states = [new(), new(), new()];
    PlayableUnitConfig? unitConfig;
    PlayableUnitData unitData = null!;

    public int StarLevel => unitConfig?.star ?? -1;
    public int UnitLevel => unitConfig?.GetLevel() ?? -1;
    public PlayableUnitData UnitData => unitData;
    public PlayableUnitConfig? Config => unitConfig;
    public SceneObject FrontViewer => frontUnitViewer;
    public SceneObject BackgroundViewer => backgroundUnitViewer;

    static UserInfo Player => UserInfo.Get()!;

    public override bool IsReadyForDisplay => unitViewer.IsVisualLoaded();

    /// <summary>Under the toy rather than on its level.</summary>
    public override float NoticeShift => -(SheetWidth + 32) / 2;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var wishes = (UnitDetailMenuData)navigationData;
        customUnitList = wishes.customUnitList;
        unitData = wishes.unitData ?? wishes.unitConfig!.unitData!;
        // It may have woken up since the page was first opened.
        unitConfig = wishes.unitConfig ?? Player.GetUnitManager().GetUnitConfig(unitData);
        evolutionBlock.Init(this);
        levelBlock.Init(this);
        gearsBlock.Init(this);
        unitViewer.Init(unitData, unitConfig, unitData.unitDetailScaleModifier);
        arrowsContainer.IsActive = customUnitList is not { Count: < 2 };
        ShowSkills();
        UpdateUI();
    }

    public void UpdateUI()
    {
        // It may have come home while another page lay over this one.
        unitConfig ??= Player.GetUnitManager().GetUnitConfig(unitData);
        var data = GameDataManager.Current!;
        var rarity = data.GetRarity(unitData.rarity);
        rarityText.Key = rarity.NameKey;
        rarityBtn.Colour = rarity.color;
        rarityBtn.Object.Parent!.IsActive = rarity.NameKey != "";
        background.LoadIcon(unitData.unitDetailBackground);
        SetBackgroundMaterial(unitData.unitMaterialBackground);
        unitFirstName.Says(unitData.nameLoca);
        unitDescName.Says(unitData.descriptionLoca);
        gift.Says(unitData.GiftKey);
        classList.Set(unitData, traitLimit: 1, classLimit: 0);
        traitList.Set(unitData, traitLimit: 0, classLimit: 1);
        RefreshSkills();
        ShowStats(UnitStatValues.Of(unitData, unitConfig));
        var status = new UnitItemUtils(unitData, unitConfig);
        evolutionBlock.UpdateUI(status);
        levelBlock.UpdateUI(UnitLevel, status, unitConfig);
        gearsBlock.UpdateUI(unitData, unitConfig);
        unitViewer.ForceGreyout(unitConfig is null);
        foreach (var (trait, element) in traitConditionalElements) element.IsActive = (unitData.traitMask & trait) != 0;
        gearTab.title.Says(unitData.IsGunshipWeapon ? "UNIT_TAB_SHOOTING" : "UNIT_TAB_GEAR");
        gearTab.Object.IsActive = unitData.IsGunshipWeapon || unitData.gearSet is not null;
        if (!gearTab.Object.IsActive && selected == gearTab) OnSelect(defaultSelected);
        headerInstance?.IncrementCurrencies();
        ChangeState(unitConfig is not null ? UnitUnlockState.UNLOCKED : status.UnlockAvailable ? UnitUnlockState.CAN_UNLOCK : UnitUnlockState.LOCKED);
    }

    void SetBackgroundMaterial(PictureReference? pattern)
    {
        if (pattern == shownMaterial) return;
        shownMaterial = pattern;
        foreach (var old in material.Children.ToArray()) old.DestroyNow();
        if (pattern is not null)
            material.Add(Ui.Make(new AutoUVScrolling { targetImage = Pictures.Get(pattern.id), horizontalScrolling = true, horizontalScrollSpeed = 0.04f }, []).Fill().Object);
    }

    public void ChangeState(UnitUnlockState state) => multiState.ChangeState(states[(int)state]);

    void ShowStats(UnitStatValues now)
    {
        var look = now.IsLinked ? ModifiedStat.Type.LINKED_LVL : ModifiedStat.Type.BASIC;
        Set(unitPowerText, TextProvider.BigNumbers(now.Power));
        Set(magazineSizeText, now.MagazineSize == 0 ? "∞" : TextProvider.BigNumbers(now.MagazineSize));
        Set(reloadtimeText, now.MagazineSize == 0 ? "-" : now.ReloadTime.ToString("F1", TextProvider.NumberFormat));
        Set(fireRateText, TextProvider.BigNumbers(now.FireRate));
        var next = unitConfig is { IsLinkedLvl: false } unit && unit.IsNotMaxLevel() ? now.Level + 1 : now.Level;
        Show(hp, now.Health, unitData.ComputeHealth);
        Show(attack, now.Attack, unitData.ComputeAttack);
        Show(critRate, now.CritRate, unitData.ComputeCritRate, TextProvider.GetText("UNIT_PERCENT"));
        Show(critDamage, now.CritDamage, unitData.ComputeCritDamage, TextProvider.GetText("UNIT_PERCENT"));

        void Set(ModifiedStat stat, string value)
        {
            stat.SetState(look);
            stat.Text = value;
        }

        // What gear adds stays the same from level to level.
        void Show(StatRow row, int value, Func<int, int, int> at, string unit = "{0}")
        {
            var gear = value - at(now.Level, now.Star);
            row.Show(value, at(next, now.Star) + gear, at(GameConstants.maxUnitLevel, GameConstants.maxStarLevel) + gear, look, unit);
        }
    }

    public void RegisterLevelUpEndedDelegate(Action action) => levelBlock.RegisterLevelUpEndedDelegate(action);
    public void UnregisterLevelUpEndedDelegate(Action action) => levelBlock.UnregisterLevelUpEndedDelegate(action);
    public void SetLevelUpCeil(int ceil) => levelBlock.LevelUpCeil = ceil;
    public bool HasPendingOrRunningLevelUp() => levelBlock.HasPendingOrRunning;
    public void NotifyLevelUpError() => levelBlock.NotifyLevelError();

    protected override void OnStarted()
    {
        this.Hears([Notification.Type.UNIT_CONFIG_UPDATE, Notification.Type.UNIT_INVENTORY_UPDATE], OnUnitChanged);
        OnSelect(defaultSelected);
    }

    protected override void OnEnabled()
    {
        LookAlongTheShelf();
        if (unitData is not null) UpdateUI();
        base.OnEnabled();
    }

    void OnUnitChanged()
    {
        GameDataManager.Current!.InvalidateSortedPlayableUnitDataListOrder();
        UpdateUI();
    }
}
