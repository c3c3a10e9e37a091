namespace TinAndThread;

/// <summary>The part of a scene that starts what the scene was opened for: a battle, a cinematic, a minigame.</summary>
public interface ISceneStage<in T>
{
    void Launch(T content);
}

/// <summary>The part of a scene without menus that answers the back key when no popup does.</summary>
public interface IBackTarget
{
    void OnReturnButton();
}
