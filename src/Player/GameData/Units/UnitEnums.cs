namespace TinAndThread;

/// <summary>The classes of units. A unit may hold several.</summary>
[Flags]
public enum ClassEnum { Water = 1, Fire = 2, Nature = 4, Wind = 8, Earth = 16, Electric = 32, Darkness = 64, Light = 128 }

[Flags]
public enum TraitEnum
{
    Gunship_Main = 1, Gunship_Secondary = 2, Assault = 4, Artificer = 8, Medic = 16, Sniper = 32, Shotgun = 64, Rocket_Launcher = 128,
    Sub_Machinegun = 256,
}

public enum UnitDataType { MOB, PLAYABLE }
