namespace TinAndThread;

/// <summary>A popup over a menu that presents something. Higher priorities come first.</summary>
public class PromoPopupData : DataAsset
{
    public enum PromoType { Shop, Unit }

    /// <summary>The time it was last seen is stored under it.</summary>
    public string id = "";
    public ScreenType screen = ScreenType.HOME;
    public int prio;

    /// <summary>Minutes between two showings; negative shows it once.</summary>
    public int cd = -1;
    public List<HeaderParam> headers = [];
    public PopupCondition.ICondition condition = new PopupCondition.LevelCondition();

    public virtual int Prio => prio;
    public virtual PromoType Type => PromoType.Shop;

    /// <summary>How much it counts toward the limit of one sequence.</summary>
    public virtual int DisplayedInc => 1;
    public virtual List<UiShopItemReference> GetAssets() => [];
    public virtual void OnSeen() { }
    public virtual bool IsAvailable() => true;

    public virtual bool IsOnCD()
    {
        var seen = PromoPopupManager.GetInstance()?.GetPopupTime(id) ?? -1;
        return seen >= 1 && (cd < 0 || TimeSyncManager.GetCurrentServerTime() - seen < CD);
    }

    /// <summary>The schedule of its condition, if it has one.</summary>
    public ScheduleEvent? GetScheduler() => condition switch
    {
        PopupCondition.ScheduledCondition scheduled => scheduled.GetScheduleEvent(),
        PopupCondition.CombinedCondition all => all.GetCondition<PopupCondition.ScheduledCondition>()?.GetScheduleEvent(),
        _ => null,
    };

    public string ID => id;
    public ScreenType Screen => screen;
    public long CD => cd * 60_000L;
    public List<HeaderParam> Headers => headers;

    protected override void OnLoaded()
    {
        if (id == "") id = AssetName;
    }
}
