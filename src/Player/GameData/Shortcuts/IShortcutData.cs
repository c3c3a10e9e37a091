namespace TinAndThread;

public enum ShortcutEnum { Achievement, Battle, Shop, Section, Event }

/// <summary>A way to obtain something, and to where it is.</summary>
public abstract class IShortcutData : DataAsset
{
    /// <summary>-1 is none.</summary>
    public int requireBattleId = -1;

    /// <summary>Left out of the list until that battle is won.</summary>
    public bool battleMustBeCompleted = true;

    public abstract ShortcutEnum ShortcutType { get; }
    public int GetRequireBattleId() => requireBattleId;
    public bool BattleMustBeCompleted => battleMustBeCompleted;
}
