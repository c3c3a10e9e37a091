namespace TinAndThread;

/// <summary>Presents a unit, once in a run of the game.</summary>
public sealed partial class UnitPromoPopupData : PromoPopupData
{
    public PlayableUnitData unit = null!;
    public string desc = "";

    public override int Prio => prio + 1000;
    public override PromoType Type => PromoType.Unit;
    public override int DisplayedInc => 0;
}
