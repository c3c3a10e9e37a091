namespace TinAndThread;

/// <summary>The game mode of a battle.</summary>
public enum BattleModeEnum { NORMAL, MIRROR, MAGIC_BEAN, CASTLE, FARMING, SPECIAL, FACTION_TOWER, PVP_ARENA }
