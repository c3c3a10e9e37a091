namespace TinAndThread;

/// <summary>A row of a mission screen that may have something to collect.</summary>
public interface IAutoCollectable
{
    bool CanCollect { get; }

    /// <summary>The mission's id, or the place of a chest.</summary>
    int Id { get; }
    bool ShowResultScreen { get; }
    bool ObjectActive { get; }
}

/// <summary>Which rows a tap collects.</summary>
public abstract class CollectRequest : BaseRequest
{
    public int missionListId = -1;
    public List<int> Ids { get; } = [];
    public abstract void SetClaimed();
}

public sealed class MissionCollectRequest : CollectRequest
{
    public override void SetClaimed() => UserInfo.Get()?.GetMissionsStatusManager().SetMissionsClaimed(missionListId, Ids);
}

public sealed class ChestCollectRequest : CollectRequest
{
    public override void SetClaimed() => UserInfo.Get()?.GetMissionsStatusManager().SetChestClaimed(missionListId, Ids);
}

public sealed class CollectInfos<TRow, TRequest> where TRow : IAutoCollectable where TRequest : CollectRequest, new()
{
    public List<TRow> collectable;
    public TRequest request;
    public bool resultScreen;

    /// <summary>A list that collects by itself takes every row that is ready, else only the tapped one.</summary>
    public CollectInfos(bool autoCollect, MissionListData.ResultType resultType, IEnumerable<TRow> toCheck, TRow clicked, int missionListId)
    {
        collectable = autoCollect ? [.. toCheck.Where(row => row.CanCollect && row.ObjectActive)] : [clicked];
        resultScreen = resultType == MissionListData.ResultType.SCREEN
            || resultType == MissionListData.ResultType.SCREEN_BY_MISSION && collectable.Exists(row => row.ShowResultScreen);
        request = new TRequest { missionListId = missionListId };
        request.Ids.AddRange(collectable.Select(row => row.Id).Distinct());
    }
}
