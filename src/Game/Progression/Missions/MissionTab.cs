/*
 * Builds a bookmark with a count at its corner and fills it from one mission list. Init comes
 * first, since selecting, unselecting and counting read the list that it stores. UpdateBadge asks
 * the status manager anew at each call, so the count is as old as the last call.
 */
namespace TinAndThread;

/// <summary>Leads to a mission list, and tells how much can be collected there.</summary>
public sealed class MissionTab : Tab
{
    const float Border = 22;

    public required Badge badge;

    public MissionListData MissionList { get; private set; } = null!;

    /// <summary>How far down its missions were left.</summary>
    public float Scrolled { get; set; }

    public static MissionTab Make()
    {
        var badge = Badge.Count(new Badge()).At(Align.TopLeft, -10, -12);
        var tab = Bookmark((button, title) => new MissionTab { button = button, title = title, badge = badge });
        tab.Object.Add(badge.Object);
        return tab;
    }

    public void Init(MissionListData missionList)
    {
        MissionList = missionList;
        // A list with only an active picture starts with that one, and ShowIcon keeps it when the
        // tab is unselected.
        Init(missionList.listName, missionList.inactiveIconSprite ?? missionList.activeIconSprite);
        // One ground serves both states; such a tab shows its selection by other means.
        if (GroundOf(missionList) is { } own) bgSelected = bgdUnselected = own;
        UpdateBadge();
    }

    public override void Select()
    {
        base.Select();
        ShowIcon(MissionList.activeIconSprite);
    }

    public override void Unselect()
    {
        base.Unselect();
        ShowIcon(MissionList.inactiveIconSprite);
    }

    /// <summary>Some lists bring their own.</summary>
    public static Piece? GroundOf(MissionListData missionList) => missionList.customButtonBg is { } own ? new(own.id, Border) : null;

    void ShowIcon(PictureReference? sprite)
    {
        if (sprite is not null) icon?.LoadIcon(sprite);
    }

    public override void UpdateBadge()
    {
        var status = UserInfo.Get()!.GetMissionsStatusManager();
        // Missions and chests are added up: 3 missions and 1 chest give 4.
        badge.UpdateText(status.GetNumberOfClaimableMissions(MissionList.internalId) + status.GetNumberOfReadyChests(MissionList.internalId));
    }
}
