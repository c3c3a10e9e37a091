using System.Collections;

namespace TinAndThread;

/// <summary>The film with which a region begins: once by itself, before the first battle there, and again whenever the player asks for it.</summary>
public static class RegionFilm
{
    /// <summary>To the page on which a fight is prepared. Who has not been in its region yet sees the film first, and is told where he is.</summary>
    public static void GoTo(BattleData battle, NavigationLayerData preparation)
    {
        var region = GameDataManager.Current!.GetRegistryRegionData().GetRegistryPairWithId(battle.regionDataId)?.dataObject as RegionData;
        if (region?.CinematicIsWatched() == false) Play(region, preparation);
        else Enter(region, preparation);
    }

    /// <summary>Whoever leaves it in the middle finds it in the region's introduction.</summary>
    /// <param name="next">The menu to open when the player is back.</param>
    public static void Play(RegionData region, NavigationLayerData? next = null)
    {
        if (region.IntroCinematic is not { } film) return;
        region.SaveIntroCinematic();
        User.GetInstance()!.SaveLocally();
        var scenes = SceneFieldManager.GetInstance()!;
        var config = new CinematicConfig(film);
        if (next is not null) config.callback += () => scenes.StartRoutine(OpenWhenBack(region, next));
        scenes.StartCinematic(config);
    }

    /// <summary>The film after the region's last battle, for who has won it.</summary>
    public static CinematicData? EndOf(RegionData region) => UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(region.EndBattleId) == true
        ? GameDataManager.Current?.PostBattleEventData.GetSequences().Find(data => data.battleId == region.EndBattleId)?.postBattleEvents.Find(static part => part.cinematicData is not null)?.cinematicData : null;

    static IEnumerator OpenWhenBack(RegionData region, NavigationLayerData next)
    {
        while (SceneFieldManager.IsMenuWaitingToBeReadyAndActionUnlocked()) yield return null;
        Enter(region, next);
    }

    static void Enter(RegionData? region, NavigationLayerData next)
    {
        if (region is null || !RegionPopup.Introduce(region, next)) MenuLoader.GetInstance()!.OpenMenu(next);
    }
}
