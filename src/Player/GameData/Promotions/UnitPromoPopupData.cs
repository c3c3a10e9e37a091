namespace TinAndThread;

/// <summary>Presents a unit that the player doesn't have yet, once in a run of the game.</summary>
public sealed class UnitPromoPopupData : PromoPopupData
{
    public PlayableUnitData unit = null!;
    public string desc = "";

    public override void OnSeen() => PromoPopupManager.GetInstance()!.SetOneTimePopupSeen(this);
    public override bool IsAvailable() =>
        condition.IsValidated(id) && !IsOnCD() && PromoPopupManager.GetInstance()?.PopupSeen(this) != true && UserInfo.Get()?.GetUnitManager().HasUnit(unit.internalId) != true;

    public override int Prio => prio + 1000;
    public override PromoType Type => PromoType.Unit;

    /// <summary>To meet somebody is no offer.</summary>
    public override int DisplayedInc => 0;
}
