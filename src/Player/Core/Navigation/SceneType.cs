namespace TinAndThread;

public enum SceneType { NOTHING, SPLASH, MENU, BATTLE, CINEMATIC, MINIGAME, DLC }
