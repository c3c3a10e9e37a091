namespace TinAndThread;

/// <summary>The small icon of a unit, as in teams and among foes. Held, it says what the toy can do.</summary>
public partial class UnitMiniItem : UIUnit, IToolTipHandler
{
    public enum State { BASIC, LOCKED, DEAD, SELECTED, HIDDEN }

    public Updater? updater;

    /// <summary>By <see cref="State"/>.</summary>
    public MultiStateUI.State[] states = [new(), new(), new(), new(), new()];

    /// <summary>A unit that nobody owns, such as a foe.</summary>
    public void Init(PlayableUnitData unitData, Action? onClick)
    {
        InitBase(null, unitData, onClick);
        ChangeState(State.BASIC);
    }

    public void Init(PlayableUnitConfig? unitConfig, bool selected, Action? onClick)
    {
        InitBase(unitConfig, unitConfig?.unitData, onClick);
        if (unitConfig is null)
        {
            ChangeState(State.HIDDEN);
            return;
        }
        updater?.Init(unitConfig);
        ChangeState(unitConfig.startingHpPercentage == 0 ? State.DEAD : selected ? State.SELECTED : unitConfig.Locked ? State.LOCKED : State.BASIC);
    }

    PictureReference? IToolTipHandler.Icon => data?.Medallion;
    Picture? IToolTipHandler.IconSprite => null;
    string? IToolTipHandler.NameKey => data?.nameLoca;
    string? IToolTipHandler.DescKey => data?.GiftKey;
    Camera? IToolTipHandler.RefCamera => null;
    Transform? IToolTipHandler.IconTransform => Transform;

    /// <summary>Foes are not to be had, so nothing is written about them.</summary>
    bool IToolTipHandler.ToolTipCondition => data is { hideInUnitList: false };
    UIToolTip? IToolTipHandler.ToolTip => MenuManager.GetInstance()?.RewardDetail;
    bool IToolTipHandler.HasOutline => false;
    Rarity IToolTipHandler.Rarity => data?.rarity ?? Rarity.COMMON;

    public void ChangeState(State state) => multiState?.ChangeState(states[(int)state]);
    public void UpdateSelected(bool selected) => ChangeState(selected ? State.SELECTED : State.BASIC);
    public U? GetUpdater<U>() where U : Updater => updater as U;

    public override void Show(bool fade)
    {
        if (opacity is not null) opacity.Object.IsActive = true;
        base.Show(fade);
    }

    public void Hide()
    {
        if (opacity is not null) opacity.Object.IsActive = false;
    }

    protected override void OnDestroyed() => updater?.OnDestroy();
}
