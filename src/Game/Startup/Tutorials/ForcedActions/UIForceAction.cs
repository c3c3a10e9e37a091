using System.Numerics;

namespace TinAndThread;

/// <summary>A tutorial lets the player press one button of the menus.</summary>
public sealed class UIForceAction(TutorialForceActionStepData step) : ForcedAction(
    new ForceActionConfig(step.displayDelayInSeconds, step.additionnalHighlights, step.showCharacter, step.showTextBox, step.text, step.safeArea), World.Current.Scenes.Find)
{
    Button? shown;
    SceneObject? pointer;
    int? lastLevel;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;

    protected override string WhyMissing => step switch
    {
        TutorialForceShopItemStepData { shopData: null } => $"No Shop Data set in Tutorial Step Data: {step.stepName}",
        TutorialForceShopItemStepData when Scenes.GetCurrentMenu<MenuShop>() is null => "Shop Item Tutorial Step can only be used in the Shop screen.",
        TutorialForceUnitItemStepData { unitData: null } => "Playable Unit Data missing in Tutorial configuration",
        TutorialForceUnitItemStepData when Scenes.CurrentMenu.OrNull() is not IUnitList => "Unit Item Tutorial Step can only be used on Edit Team and Unit List.",
        TutorialForceButtonStepData { buttonName: "" } and not TutorialForceLevelUpStepData => $"No button name set in FTUE Step Data {step.stepName}",
        _ => $"The step {step.stepName} finds no button that the player could press.",
    };

    protected override bool IsScreenReady => !SceneFieldManager.IsSceneLoading && !Scenes.IsFadingInOrActive && Scenes.CurrentMenu.OrNull() is { IsReadyForDisplay: true, AreActionsLocked: false };

    protected override bool IsAnywhere => step.clickAnywhere;
    protected override bool MayBeAbsent => step.skipIfAbsent;

    /// <summary>Nobody can press a button that went away, and nobody need do what is done.</summary>
    protected override bool IsDone => shown is not null && !IsVisible(shown) || Level >= TargetLevel
        || step is TutorialForceShopItemStepData { shopData: { } offer } && AskedOffer == offer
        || step is TutorialForceUnitItemStepData { skipIfAbsent: true, unitData: { } toy } && (shown is null || World.Current.Input.Fingers.Count == 0) && IsInTeam(toy);

    /// <summary>Tapped or pulled there; another tap would send it away.</summary>
    static bool IsInTeam(PlayableUnitData toy) =>
        Scenes.GetCurrentMenu<EditTeam>() is { } team && UserInfo.Get()?.GetUnitManager().GetUnitConfig(toy) is { } unit && team.teamViewer.GetUnitViewer(unit) is not null;

    /// <summary>The player is being asked whether he wants it.</summary>
    static ShopData? AskedOffer => MenuManager.GetInstance()?.ActivePopup is PopupShopConfirmation { Data: ShopLayerData asked } ? asked.shopData : null;

    int? Level => step is TutorialForceLevelUpStepData { unitData: { } toy } ? UserInfo.Get()?.GetUnitManager().GetUnitConfig(toy)?.GetLevel() : null;
    int TargetLevel => (step as TutorialForceLevelUpStepData)?.targetLevel ?? int.MaxValue;

    /// <summary>Several levels are several presses, as long as each brings one: nobody can pay without honey.</summary>
    protected override bool EndsWithPress()
    {
        if (step is not TutorialForceLevelUpStepData { buttonName: "level-up" } || Level == lastLevel) return true;
        lastLevel = Level;
        return Level >= TargetLevel;
    }

    /// <summary>Until the button is there, nothing else may be pressed either.</summary>
    protected override void OnCreated() => PopupManager.BlockInputs(true);

    public override void Remove()
    {
        PopupManager.BlockInputs(false);
        if (pointer.Exists()) pointer.Destroy();
        if (step is TutorialForceLevelUpStepData { unlockLevelUpAfterStep: true }) Scenes.GetCurrentMenu<UnitDetail>()?.SetLevelUpCeil(int.MaxValue);
        base.Remove();
    }

    protected override Button? FindTarget() => Target is { } button && IsVisible(button) ? button : null;

    static bool IsVisible(Button button) => button.Exists() && button.Object.IsActiveInTree;

    Button? Target => step switch
    {
        TutorialForceLevelUpStepData { buttonName: "", unitData: var unit } => CardOf(unit),
        TutorialForceButtonCustomLevelUpStepData { secondArrowButtonName: not "" and var second, firstUnit: { } one, secondUnit: { } other } when PowerOf(one) < PowerOf(other) => Find(second)?.GetInChildren<Button>(),
        TutorialForceButtonStepData { buttonName: var name } => Find(name)?.GetInChildren<Button>(),
        TutorialForceUnitItemStepData { unitData: { } unit } => CardOf(unit),
        TutorialForceShopItemStepData { shopData: { } offer } => OfferIn(Scenes.GetCurrentMenu<MenuShop>(), offer),
        _ => step.GetParams("ButtonName") is { stringData: var name } ? Find(name)?.GetInChildren<Button>() : null,
    };

    /// <summary>Toys that aren't owned are not compared.</summary>
    static int? PowerOf(PlayableUnitData toy) => UserInfo.Get()?.GetUnitManager().GetUnitConfig(toy)?.GetPower();

    /// <summary>Brings it into view. A question about another offer is in the way.</summary>
    static Button? OfferIn(MenuShop? shop, ShopData offer)
    {
        if (AskedOffer is not null) MenuManager.GetInstance()!.ActivePopup!.Close();
        return shop?.Show(offer)?.Object.GetInChildren<Button>();
    }

    static Button? CardOf(PlayableUnitData unit) => (Scenes.CurrentMenu.OrNull() as IUnitList)?.GetUnitButton(unit);

    protected override ForceActionLayerBase MakeLayer()
    {
        var layer = Object.Add(FtueForceActionLayer.Make());
        layer.SetParts(step.customCharacterReference, step.customTextBoxReference, step.safeArea);
        layer.Init(new ForceActionConfig(0, null, step.showCharacter, step.showTextBox, step.text, step.safeArea));
        return layer;
    }

    protected override void OnDisplayed(Button target)
    {
        (shown, lastLevel) = (target, Level);
        PopupManager.BlockInputs(false);
        if (step is TutorialForceLevelUpStepData) Scenes.GetCurrentMenu<UnitDetail>()?.SetLevelUpCeil(TargetLevel);
        if (!step.showArrow || step.clickAnywhere) return;
        if (step.arrowDelayInSeconds > 0) After(step.arrowDelayInSeconds, () => PointAt(target));
        else PointAt(target);
    }

    void PointAt(Button target)
    {
        pointer = target.Object.Add(TutorialPointer.Make());
        var rect = (RectTransform)pointer.Transform;
        rect.SetAnchors(new Vector2(0.5f, 0), new Vector2(0.5f, 0));
        rect.Position = step.offsetPosition;
    }
}
