namespace TinAndThread;

/// <summary>The scene that battles are opened in: the runner, and the screens that may lie over a battle.</summary>
public static class BattleScenes
{
    [Template("scenes/battle")]
    static SceneObject Battle()
    {
        var scene = NavigationScenes.Screens("Battle");
        scene.Add(new SceneObject("Runner", new BattleRunner { humanControllerTemplate = static () => new HumanManualController { hudPrefab = Hud.Prefab } }));
        return scene;
    }
}
