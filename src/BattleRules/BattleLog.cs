namespace BattleLib;

/// <summary>Where the rules report what is wrong with their data. Whoever runs a battle may listen, per thread.</summary>
public static class BattleLog
{
    [ThreadStatic] static Action<string>? onWarning;

    public static Action<string>? OnWarning
    {
        get => onWarning;
        set => onWarning = value;
    }

    public static void Warn(string message) => onWarning?.Invoke(message);
}
