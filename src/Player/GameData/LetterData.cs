namespace TinAndThread;

/// <summary>A letter that somebody in the house writes by himself, when its time has come.</summary>
public sealed class LetterData : DataAsset
{
    public InboxNotificationData message = new();
    public List<Loot> loots = [];

    /// <summary>Written once, so many evenings after this battle was won; without a battle after the first visit.</summary>
    public BattleData? battle;
    public int evenings = 1;

    /// <summary>Written once the player stood on top of one of them.</summary>
    public List<RegionData> climbs = [];

    /// <summary>Written whenever the player comes back after so many days, instead of once.</summary>
    public int daysAway;

    protected override void OnLoaded()
    {
        TextKeys.Complete(this, ref message.title);
        TextKeys.Complete(this, ref message.content, "_TEXT");
    }
}
