namespace TinAndThread;

/// <summary>All pages of an event stand where it is fought out.</summary>
static class EventPlace
{
    public static Room Of(EventData data) => GroundOf(data) is { } ground ? Room.Ground(ground) : Room.Of("world/home-shelf");

    static SceneReference? GroundOf(EventData data) => data switch
    {
        SpecialEventData fair => fair.difficulties.FirstOrDefault()?.region.GetBattleDatas().FirstOrDefault()?.SceneAssetRef,
        PvpEventData arena => arena.Region.GetBattleDatas().FirstOrDefault()?.SceneAssetRef,
        HeroEventData castle => castle.castleData.floorDatas.FirstOrDefault()?.variousCastleBattles.FirstOrDefault()?.battleSceneRef,
        _ => null,
    };
}
