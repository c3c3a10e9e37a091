namespace TinAndThread;

public partial class AchievementShortcutData : IShortcutData
{
    public int missionId = -1;
    public MissionListData missionList = null!;

    public override ShortcutEnum ShortcutType => ShortcutEnum.Achievement;
}
