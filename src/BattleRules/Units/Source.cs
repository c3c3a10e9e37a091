namespace BattleLib;

/// <summary>Whose stat feeds the dynamic part of an effect's value.</summary>
public enum Source
{
    Sender = 0,
    Target = 1,
}
