/*
 * Describes a login calendar as data: its names and look, the conditions that open it, and the
 * loot of each day. OnLoaded completes the names, and the getters then hand out the fields as they
 * stand. IsUnlocked is the one member that works something out anew at each call.
 */
namespace TinAndThread;

public enum DailyLoginSkin { DEFAULT, CHRISTMAS }

/// <summary>A calendar that rewards each day's first visit.</summary>
public sealed class DailyLoginData : RegistryDataObject
{
    public string dailyLoginName = "";
    public string trackingName = "";
    public DailyLoginPopupAssetReference? popupPrefabAsset;
    public DailyLoginSkin skin;

    /// <summary>Orders the popups when several calendars are due.</summary>
    public int popupPriority = 100;
    public List<DailyLoginDayData> days = [];
    public List<GlobalUnlockCondition> unlockConditions = [];

    /// <summary>The calendar never ends, so it shows no timer.</summary>
    public bool infinitScheduler;
    public PictureReference? icon;
    public PlayableUnitData? unit;
    public PictureReference? unitSprite;
    public float unitScale = 1;
    public float unitYOffset;

    public PlayableUnitData? Unit => unit;
    public PictureReference? UnitSprite => unitSprite;
    public float UnitScale => unitScale;
    public float UnitYOffset => unitYOffset;
    public bool InfinitScheduler => infinitScheduler;
    public PictureReference? Icon => icon;
    /// <summary>
    /// With no conditions TrueForAll gives true, so such a calendar is open at once; otherwise one
    /// locked condition keeps it shut.
    /// </summary>
    public bool IsUnlocked() => unlockConditions.TrueForAll(condition => !condition.ConditionIsLocked());
    public string GetTrackingName() => trackingName;

    protected override void OnLoaded()
    {
        TextKeys.Complete(this, ref dailyLoginName);
        // A name that was set is kept; only an empty one becomes AssetName.
        if (trackingName == "") trackingName = AssetName;
    }
}

public sealed class DailyLoginDayData
{
    public int id;
    public List<Loot> loots = [];
}
