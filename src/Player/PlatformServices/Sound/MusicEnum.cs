namespace TinAndThread;

public enum MusicEnum { NONE, MAIN_MENU, SUB_MENU, BATTLE_DEFAULT, CASTLE, BEAN, GACHA, NEW_UNIT }
