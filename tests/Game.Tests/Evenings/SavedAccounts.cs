namespace TinAndThread.Tests;

/// <summary>Accounts of players who have come for some evenings already, made once for all who go on with them.</summary>
static class SavedAccounts
{
    /// <summary>So many evenings lie behind them; the longer ones take a while to play.</summary>
    static readonly int[] ages = [0, 3, 0, 3, 10, 32, 10, 32];
    static readonly Dictionary<int, Lazy<string?>> accounts = ages.Distinct().ToDictionary(static evenings => evenings, static evenings => new Lazy<string?>(() => Make(evenings)));

    /// <returns>The time at which the account goes on.</returns>
    public static DateTime CopyTo(string folder, int seed)
    {
        var evenings = ages[(seed - 1) % ages.Length];
        if (accounts[evenings].Value is { } saved)
            foreach (var file in Directory.GetFiles(saved)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        return PlayedGame.Start.AddDays(evenings);
    }

    static string? Make(int evenings)
    {
        if (evenings == 0) return null;
        var folder = Directory.CreateTempSubdirectory("account");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Delete(recursive: true);
        var preferences = new Preferences(Path.Combine(folder.FullName, "preferences.json"));
        new PlayedMonth(7, 20, watchesCards: false, preferences).Play(evenings);
        preferences.Flush();
        return folder.FullName;
    }
}
