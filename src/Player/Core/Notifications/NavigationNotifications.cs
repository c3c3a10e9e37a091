namespace TinAndThread;

public sealed class MenuLoadedNotification(SceneType sceneType, ScreenType screenType) : Notification(Type.MENU_LOADED)
{
    public SceneType sceneType = sceneType;
    public ScreenType screenType = screenType;

    public override bool IsEquals(object? obj) => false;
}

public sealed class AdditiveSceneNotification(SceneField scene, AdditiveSceneNotification.Status status) : Notification(Type.ADDITIVE_SCENE_LOADED)
{
    public SceneField scene = scene;
    public Status status = status;

    public enum Status { LOADED, UNLOADED }
}

public sealed class ScreenInterruptionNotification(ScreenInterruptionType interruptionType) : Notification(Type.SCREEN_INTERRUPTION)
{
    public ScreenInterruptionType interruptionType = interruptionType;
}
