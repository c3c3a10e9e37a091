/*
 * Shows one toy as a small card, unselected and without a tap action, with its battle count below;
 * Card builds the parts, and Init has to follow to fill them.
 */
namespace TinAndThread;

/// <summary>A toy and how often it fought.</summary>
public sealed class FavoriteUnit : Component
{
    UnitMiniItem unit = null!;
    Label count = null!;

    public static FavoriteUnit Card() => Ui.For<FavoriteUnit>(card => Ui.Column(10,
        card.unit = UnitMiniItem.Card(),
        card.count = Ui.Text("", Style.Note.Sized(24)).Aligned(Align.Centre).Shrinks(16)).Width(166));

    public void Init(PlayableUnitConfig config)
    {
        unit.Init(config, selected: false, onClick: null);
        count.Says("BATTLES_FOUGHT", TextProvider.BigNumbers(config.battleCount));
    }
}
