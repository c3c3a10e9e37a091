/*
 * Shows one place of the music box and switches it between its states. Make builds the parts once;
 * each Set stores the state, the toy, the tap action and the end-of-rest callback together, then
 * has Show turn on what that state needs. The menu decides which state applies and hands in the
 * actions, while the slot passes on taps and tells when a rest is over. A repeat each second keeps
 * the countdown moving.
 */
namespace TinAndThread;

/// <summary>A place in the front of the music box, with a spring that lifts whoever stands on it.</summary>
public sealed class LinkedLvlSlot : Component
{
    /// <summary>
    /// The order matters: the number of a state is its index in niches and signs, so a new state
    /// needs an entry at the same position in both.
    /// </summary>
    public enum State { BASIC, LOCKED, CD, USED, CAN_BUY }

    public const float Width = 248, Height = 276;
    const float SpringY = 172, LiftTime = 0.5f;

    static readonly string[] niches = ["free", "lock", "rest", "used", "buy"];
    /// <summary>
    /// USED has an empty entry, which Show takes as no sign at all, as the toy stands there.
    /// </summary>
    static readonly string[] signs = ["sign-plus", "sign-lock", "mark-clock", "", "sign-lock"];

    public required CostButton cost;
    Image niche = null!, sign = null!;
    LayerLayout stand = null!;
    Label ownLevel = null!, sharedLevel = null!, timer = null!;
    SceneObject levels = null!, rest = null!;
    Action onClick = static () => { };
    Action? onCDEnd;
    /// <summary>
    /// Server time at which the rest ends; read only while Current is CD.
    /// </summary>
    long restsUntil;

    public int ID { get; private set; }
    public PlayableUnitConfig? UnitConfig { get; private set; }
    public State Current { get; private set; }

    public static LinkedLvlSlot Make(int id)
    {
        // Declared ahead so that the tap handlers can capture it; they run after the return has
        // assigned it.
        LinkedLvlSlot slot = null!;
        var cost = CostButton.Make(null, Look.Second, () => slot.Click(), () => slot.Click(), height: 68).Width(226).At(Align.Bottom, 0, 4);
        Label own = Ui.Text("", Style.Label.Sized(25) with { Colour = new(0xffb9a5db) }), shared = Ui.Text("", Style.Label.Sized(32) with { Colour = Palette.Gold }), timer = Ui.Text("", Style.Label.Sized(25));
        var (niche, sign, stand) = (Ui.Picture("world/music-niche-free", Width, Height).Fill(), Ui.Make(new Image(), []).Size(92, 92).At(Align.Top, 0, 62), Ui.Layers().Size(Width, SpringY).At(Align.Top));
        var levels = Ui.Piece(Kit.Pill, Ui.Row(8, own, Ui.Icon("sign-play", 24), shared).Aligned(Align.Centre).Pad(16, 0, 16, 4)).Size(172, 54).At(Align.Bottom, 0, -4);
        var rest = Ui.Piece(Kit.Pill, timer.Aligned(Align.Centre).In((16, 0, 16, 4))).Size(172, 54).At(Align.Bottom, 0, -10);
        return slot = Ui.Touchable(() => slot.Click(), niche, sign, stand, levels, rest, cost).Size(Width, Height).With(new LinkedLvlSlot
        {
            ID = id, cost = cost, niche = niche, sign = sign, stand = stand, ownLevel = own, sharedLevel = shared, timer = timer, levels = levels.Object, rest = rest.Object,
        });
    }

    public void Click() => onClick();

    /// <summary>
    /// For states without toy or timer. Clearing onCDEnd keeps the callback of an earlier rest from
    /// firing in the new state.
    /// </summary>
    public void Set(State state, Action onClick)
    {
        (Current, UnitConfig, this.onClick, onCDEnd) = (state, null, onClick, null);
        Show();
    }

    /// <summary>Lifts the toy while its number counts up to the shared level.</summary>
    public void Set(PlayableUnitConfig unit, int level, Action onClick, bool isNew)
    {
        (Current, UnitConfig, this.onClick, onCDEnd) = (State.USED, unit, onClick, null);
        // Must come before the figure is added, since Show empties the stand.
        Show();
        var figure = Ui.Figure(unit.unitData!.prefabAssetReference!.id, 200, 158).At(Align.Bottom);
        stand.Object.Add(figure);
        ownLevel.Text = $"{unit.RealLevel}";
        sharedLevel.Text = $"{level}";
        if (!isNew) return;
        figure.Figure.Play("cheer");
        // Starts the toy 80 away from its place and counts from its own level to the shared one:
        // from 20 to 60, t = 0.5 gives 40. BackOut runs past 1 for a moment, which moves the toy
        // beyond its place, but the clamp keeps the number from passing the shared level.
        Tween.Start(LiftTime, t =>
        {
            figure.Rect.Shift = new(0, 80 * (1 - t));
            sharedLevel.Text = $"{unit.RealLevel + (int)((level - unit.RealLevel) * Math.Clamp(t, 0, 1))}";
        }).Ease(Easing.BackOut).Of(figure.Object);
    }

    /// <param name="end">On the server's clock.</param>
    public void Set(long end, Action onClick, Action onCDEnd)
    {
        (Current, UnitConfig, this.onClick, this.onCDEnd, restsUntil) = (State.CD, null, onClick, onCDEnd, end);
        Show();
        // Fills in the time at once instead of up to a second later. If the end has already
        // passed, the callback runs from here.
        RefreshTimer();
    }

    protected override void OnStarted() => Repeat(1, 1, RefreshTimer);

    void RefreshTimer()
    {
        if (Current != State.CD) return;
        var left = restsUntil - TimeSyncManager.GetCurrentServerTime();
        timer.Text = TimeSyncManager.GetTimeString(left, upRounded: true) ?? "";
        // The menu's callback puts the slot into BASIC, so the next tick returns early and it
        // doesn't fire twice.
        if (left <= 0) onCDEnd?.Invoke();
    }

    void Show()
    {
        // Goes through a copy, as destroying a toy may change the list of children.
        foreach (var toy in stand.Object.Children.ToArray()) toy.Destroy();
        niche.Picture = Pictures.Get("world/music-niche-" + niches[(int)Current]);
        var icon = signs[(int)Current];
        sign.Object.IsActive = icon != "";
        if (icon != "") sign.Picture = Pictures.Get("ui/icon-" + icon);
        levels.IsActive = Current == State.USED;
        rest.IsActive = Current == State.CD;
        cost.Object.IsActive = Current == State.CAN_BUY;
    }
}
