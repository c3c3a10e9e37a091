/*
 * Offers the swap of the turn and fades in or out as its conditions change. Three things decide,
 * whether it is offered, whether it is hidden and whether there is a unit; each setter changes one
 * and calls Refresh, which compares the outcome with what is on the screen.
 */
namespace TinAndThread;

/// <summary>Hands the turn to the next unit of the side, and shows who that is.</summary>
public sealed class SwapButton : UiBehaviour
{
    const float Face = 102, ComeTime = 0.2f;

    LoadedImage unitImage = null!;
    CanvasGroup group = null!;
    UnitData? unitData;
    Tween? motion;
    /// <summary>
    /// resetValue is the lasting wish from ForceHidden, to which TmpReset returns. After
    /// ForceHidden(true) and TmpHidden(false) the button may show, until TmpReset hides it again.
    /// </summary>
    bool resetValue, isHidden, isOffered;

    public bool IsShown => isOffered && !isHidden && unitData is not null;

    public static SwapButton Make(Action clicked) => Ui.For<SwapButton>(swap =>
    {
        swap.unitImage = LoadedImage.Icon(Face, Face);
        var face = Ui.Layers(Ui.Colour(Palette.Felt).Fill(), swap.unitImage).Size(Face, Face).Clipped(Face / 2);
        var button = Ui.Touchable(clicked, Ui.Piece(Look.Way.Round!.Normal).Fill(), face.In(4), Ui.Icon("mark-refresh", 50).At(Align.BottomRight, 10, 8)).Size(Face + 8, Face + 8);
        swap.group = button.Group();
        (swap.group.Opacity, swap.group.BlocksInput) = (0, false);
        return button;
    });

    /// <summary>None: there is nobody to hand the turn to.</summary>
    public void SetUnit(AbstractUnitConfig? unit)
    {
        unitData = unit?.GetUnitData();
        // Without a unit the old face stays, so that it can fade out with the button.
        if (unitData is not null) unitImage.LoadIconWithoutUnloadLast(unitData.HudIcon);
        Refresh();
    }

    public void Show() => Offer(true);
    public void Hide() => Offer(false);

    /// <summary>Hides it whatever is offered.</summary>
    public void ForceHidden(bool hidden) => TmpHidden(resetValue = hidden);

    public void TmpHidden(bool hidden)
    {
        isHidden = hidden;
        Refresh();
    }

    public void TmpReset() => TmpHidden(resetValue);

    void Offer(bool now)
    {
        isOffered = now;
        Refresh();
    }

    void Refresh()
    {
        // BlocksInput doubles as the memory of the last outcome, so it must start false like the
        // opacity of 0 in Make. An unchanged outcome leaves a running fade alone.
        if (group.BlocksInput == IsShown) return;
        group.BlocksInput = IsShown;
        motion?.Kill();
        motion = Tween.Value(group.Opacity, IsShown ? 1 : 0, ComeTime, opacity => group.Opacity = opacity).Unscaled().Of(Object);
    }
}
