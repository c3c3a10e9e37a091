/*
 * Holds what the game reports about battles and money, and the notifications it has planned,
 * against its own state. The game calls the IAnalytics methods while he plays. They only collect,
 * and CheckReports later compares the sum for each currency with the change of the purse since the
 * last check. ForgetReports drops that baseline after changes of money that the check should pass
 * over. CheckCalls needs none of this: it reads the stored notifications before and after having
 * them planned again.
 */
using Newtonsoft.Json.Linq;

namespace TinAndThread.Tests;

/// <summary>What leaves the game tells the truth: reports of money, and calls that come while he is away.</summary>
sealed partial class RandomPlayer : IAnalytics
{
    static readonly CurrencyEnum[] money = [CurrencyEnum.GOLD, CurrencyEnum.HARD, CurrencyEnum.NECTAR, CurrencyEnum.UNIT_LEVELING];

    readonly List<(string Currency, int Amount, string Reason)> reported = [];
    /// <summary>
    /// ForgetReports keeps these, so a fault noted before a restart still fails the next check.
    /// </summary>
    readonly List<string> faultyReports = [];
    /// <summary>
    /// In the order of money. Empty means no baseline: the next check compares no currency and only
    /// takes one.
    /// </summary>
    long[] purse = [];
    string? begun;

    static long[] Purse => [.. money.Select(static currency => UserInfo.Get()!.GetCurrencyManager().GetCurrency(currency))];

    void IAnalytics.GameStarted(string mode, string stage, string loop)
    {
        // Even then begun moves on, so an end is compared with the latest start.
        if (begun is not null) faultyReports.Add($"{mode} {stage} has begun within {begun}");
        begun = $"{mode} {stage}";
    }

    void IAnalytics.GameFinished(bool levelComplete, float score, string mode, string stage, string loop)
    {
        if (begun != $"{mode} {stage}") faultyReports.Add($"{mode} {stage} has ended, begun was {begun ?? "nothing"}");
        begun = null;
    }

    void IAnalytics.CurrencyGiven(string currency, int amount, string itemType, string itemId) => reported.Add((currency, amount, itemId));
    /// <summary>
    /// Negative, so that a plain sum nets both kinds: 20 given and 50 taken make -30.
    /// </summary>
    void IAnalytics.CurrencyTaken(string currency, int amount, string itemType, string itemId) => reported.Add((currency, -amount, itemId));
    void IAnalytics.Upgraded(string? category, string name, int level) { }
    void IAnalytics.CustomEvent(string name) { }

    /// <summary>
    /// A battle cut off by a restart reports no end, so begun has to go as well.
    /// </summary>
    void ForgetReports()
    {
        reported.Clear();
        (purse, begun) = ([], null);
    }

    /// <summary>Battles that began have ended, and what came and went is what the purse has gained.</summary>
    void CheckReports()
    {
        if (begun is not null) faultyReports.Add($"{begun} has never ended");
        Assert.True(faultyReports.Count == 0, string.Join('\n', faultyReports));
        var now = Purse;
        for (var i = 0; i < purse.Length; i++)
        {
            // Reports write the names without underscores: UNIT_LEVELING is looked for as
            // UNITLEVELING.
            var name = $"{money[i]}".Replace("_", "");
            var told = reported.Where(report => report.Currency == name).ToArray();
            Assert.True(now[i] - purse[i] == told.Sum(static report => (long)report.Amount),
                $"{money[i]} went from {purse[i]} to {now[i]}, reported: {string.Join(", ", told.Select(static report => $"{report.Amount} {report.Reason}"))}");
        }
        reported.Clear();
        purse = now;
    }

    /// <summary>They are what they would be if they were planned only now.</summary>
    void CheckCalls()
    {
        // This has to be read before the four updates, which may replace what is stored.
        var planned = Calls();
        var manager = LocalNotificationsManager.GetInstance()!;
        manager.UpdateIdleNotification();
        manager.UpdateFreeGachaNotification();
        manager.UpdateMissionNotification();
        manager.UpdateResetCastleNotification();
        var now = Calls();
        Assert.True(planned.SequenceEqual(now), $"Calls were planned for {string.Join(", ", planned)}, but should come {string.Join(", ", now)}");
    }

    /// <summary>To the minute. Those that miss him come later with every page that he opens.</summary>
    (int Id, string Time)[] Calls() =>
    [
        .. JArray.Parse(host.World.Preferences.GetText("scheduledNotifications", "[]"))
            .Select(static call => (Id: (int)call["Id"]!, Time: $"{(DateTime)call["FireTime"]! + TimeSpan.FromSeconds(30):MM-dd HH:mm}"))
            .Where(static call => call.Id < LocalNotificationIds.NOT_CONNECTED_ID).OrderBy(static call => call.Id),
    ];
}
