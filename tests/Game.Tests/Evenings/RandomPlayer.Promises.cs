using Newtonsoft.Json.Linq;
using System.Text.RegularExpressions;

namespace TinAndThread.Tests;

/// <summary>What always holds, whatever the player has done.</summary>
sealed partial class RandomPlayer
{
    const int LongestStandstill = 60, LongestJingle = 15;

    /// <summary>Worked out anew by the clock, or where the player goes next.</summary>
    static readonly string[] passing =
    [
        "savedAt", "energyCountedUntil", "startTime", "past", "letterBox", "idleManager", "teamManager", "shopUnlockRecordList", "accountMinigameManager",
        "accountMissionsManager", "accountDailyLoginManager", "accountEventManager", "accountCastleManager", $"{(int)ItemType.EVENT}", $"{(int)ItemType.MODE}",
    ];

    [GeneratedRegex(@"\d+:\d\d(:\d\d)?|\d+ ?(d|h|min|s)\b( \d+ ?(h|min|s)\b)?")]
    private static partial Regex Countdown { get; }

    [GeneratedRegex(@"(?<![\d:])(00:)?00:0\d\b")]
    private static partial Regex LastSeconds { get; }

    [GeneratedRegex(@"\b[A-Z0-9]+(_[A-Z0-9]+)+\b|\{\d\}")]
    private static partial Regex Unfinished { get; }

    void CheckPromises()
    {
        CheckErrors();
        CheckWayOn();
        CheckAmounts();
        CheckTexts();
        CheckMusic();
        if (IsAtRestOnPage) CheckCounters();
        if (IsAtHome) CheckReports();
        if (IsAtHome) CheckCalls();
        if (IsAtRestOnPage && IsLasting(Scenes.CurrentMenu!) && random.Next(8) == 0) CheckPage();
        if (random.Next(12) == 0) CheckSaved();
        CheckErrors();
    }

    void CheckErrors() => Assert.True(!host.World.Log.Errors.Any(), string.Join('\n', host.World.Log.Errors));

    /// <summary>Films and toys who do their turn leave nothing to tap, but not for long.</summary>
    void CheckWayOn()
    {
        for (var waited = 0; waited < LongestStandstill; waited++)
        {
            if (host.World.HasQuit || host.FindControl(random) is not null) return;
            Wait(1);
        }
        Assert.Fail("The game stands still.");
    }

    static void CheckAmounts()
    {
        if (User.GetInstance()?.IsAccountLoaded() != true) return;
        var player = UserInfo.Get()!;
        Assert.All(Enum.GetValues<CurrencyEnum>(), currency => Assert.True(player.GetCurrencyManager().GetCurrency(currency) >= 0, $"{currency} is {player.GetCurrencyManager().GetCurrency(currency)}"));
        Assert.All(player.GetInventoryManager().itemInventories.Values.SelectMany(static inventory => inventory.content), static stack => Assert.True(stack.quantity >= 0, $"{stack.ItemData?.AssetName} is {stack.quantity}"));
    }

    /// <summary>Nobody reads the name of a text, or a place that waits for a number.</summary>
    void CheckTexts() => Assert.All(host.Texts(), static text => Assert.DoesNotMatch(Unfinished, text));

    /// <summary>It is the page's own, and nothing muffles it any more once popups and digs are over.</summary>
    void CheckMusic()
    {
        for (var waited = 0; ; waited++)
        {
            if (Popup is not null || Side?.IsBusyElsewhere == true || !SceneFieldManager.IsAtRest || SoundManager.GetInstance()!.CurrentMusic is not { } music) return;
            var heard = $"{music.AssetName} {host.World.Sound.Mixer?.Snapshot}";
            var expected = $"{ExpectedMusic ?? music.AssetName} {(music.snapshotConfigName != "" ? music.snapshotConfigName : "Normal")}";
            if (heard == expected) return;
            Assert.True(waited < LongestJingle, $"One hears {heard} in place of {expected}.");
            Wait(1);
        }
    }

    static string? ExpectedMusic => Scenes.CurrentSceneType == SceneType.MENU && Scenes.CurrentMenu.OrNull() is { } menu and not MenuSpecialEvent ? StaticGameConfigData.Current?.musicConfigs[(int)menu.musicConfig]?.id : null;

    /// <summary>What a new level brings shows when it is celebrated.</summary>
    void CheckCounters()
    {
        host.RunSeconds(2);
        if (!IsAtRestOnPage || LevelUpPopupManager.GetInstance()!.IsWaiting) return;
        foreach (var counter in host.World.Scenes.All<CurrencyComponent>().Where(static counter => counter.IsRunning))
        {
            var shown = string.Concat(counter.count.text.PlainText.TakeWhile(static letter => letter != '/').Where(char.IsDigit));
            Assert.True(shown == $"{UserInfo.Get()!.GetCurrencyManager().GetCurrency(counter.currency)}", $"{counter.currency} shows {shown}, but is {UserInfo.Get()!.GetCurrencyManager().GetCurrency(counter.currency)}");
        }
    }

    /// <summary>
    /// Not a welcome or a row of chests that he has opened, nor where letters come in, nor a guard that isn't posted yet, nor the cups that a new one brings,
    /// nor where he, a link or his last fight has chosen something, nor where what is over stays in sight until he looks elsewhere.
    /// </summary>
    bool IsLasting(BaseMenu page) => ScreenTemplates.ComesBack(page.Data) && page is not (MenuNewUnit or MenuMultiGacha or MenuPvpEvent or RulesRewardsMenu or MenuStory or MenuInbox or DefenseEditTeam)
        && page.Data is not (MenuMapLayerData or MenuSeasonPass.NavigationData { eventData: PvpEventData }) && !arranged.Contains(page) && !Texts().Contains(TextProvider.GetText("SHOP_ITEM_EXPIRED"));

    /// <summary>It shows the same when it is built anew, as after a battle.</summary>
    void CheckPage()
    {
        // What a countdown ends would change between two looks.
        for (var waited = 0; waited < 12 && host.Texts().Any(LastSeconds.IsMatch); waited++) host.RunSeconds(1);
        host.RunSeconds(2);
        if (!IsAtRestOnPage) return;
        var before = Texts();
        var place = Place;
        Scenes.StartRoutine(Scenes.ReconstructScene(SceneType.MENU, keeploadingScreen: false));
        Tell("sees the page built anew");
        Wait(0.5f);
        host.AwaitScreen();
        host.RunSeconds(2);
        if (!IsAtRestOnPage || place != Place) return;
        var after = Texts();
        var (lost, found) = (new List<string>(before), new List<string>(after));
        foreach (var text in before) if (found.Remove(text)) lost.Remove(text);
        Assert.True(lost.Count + found.Count == 0, $"Shown: {string.Join(" | ", lost)}\nBuilt anew: {string.Join(" | ", found)}");
    }

    /// <summary>An explanation, a notice, an invitation, a word about something that has been seen now, or a place among others who play on.</summary>
    static bool IsPassing(Label label) => label.Key is "MUSIC_BOX_INVITATION" || label.Key?.EndsWith("_NEW", StringComparison.Ordinal) == true || label.Key?.StartsWith("WINDOW_", StringComparison.Ordinal) == true
        || label.Object.GetInParents<UIToolTip>() is not null || label.Object.GetInParents<UiNotification>() is not null || label.Object.Get<EventRankWidget>() is not null;

    List<string> Texts() => [.. host.World.Scenes.All<Label>().Where(static label => label.IsRunning && label.Text.Length > 0 && !IsPassing(label)).Select(static label => Countdown.Replace(label.PlainText, "TIME"))];

    /// <summary>Whoever closes the game now finds all that he has when he opens it again.</summary>
    void CheckSaved()
    {
        if (Scenes.CurrentSceneType != SceneType.MENU || !FtueManager.GetInstance()!.isComplete) return;
        var before = State();
        var copy = folder.CreateSubdirectory("copy").FullName;
        foreach (var file in folder.GetFiles()) file.CopyTo(Path.Combine(copy, file.Name), overwrite: true);
        PlayedGame.Begin(new Preferences(Path.Combine(copy, "preferences.json")), host.World.Clock.UtcNow - PlayedGame.Start, GameDataManager.Current);
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        World.Current.Step(HeadlessHost.FrameTime);
        var after = State();
        host.World.Enter();
        var differences = new List<string>();
        Compare(before, after, "", differences);
        Assert.True(differences.Count == 0, $"Loaded again, it differs:\n{string.Join('\n', differences)}");
    }

    static JToken State()
    {
        var player = new AccountPlayer();
        UserInfo.Get()!.UpdateAccountPlayer(player);
        player.tutorialState = SaveState.Current;
        var state = JObject.Parse(AccountJson.Write(new Account { player = player }))["player"]!;
        // Whoever earns dust begins each run without any.
        state.SelectToken($"currencies[{(int)CurrencyEnum.MAGIC_DUST}]")?.Remove();
        // Lists that begin on the same evening may bring their stamps in any order.
        foreach (var held in state.SelectTokens("inventoryManager.itemInventories.*.content").OfType<JArray>()) held.ReplaceAll(held.OrderBy(static item => (int?)item["itemId"]).ToArray());
        foreach (var name in passing)
            foreach (var part in state.SelectTokens($"$..['{name}']").ToArray()) part.Parent!.Remove();
        return state;
    }

    static void Compare(JToken? before, JToken? after, string path, List<string> differences)
    {
        if (JToken.DeepEquals(before, after)) return;
        if (before is JObject one && after is JObject other)
            foreach (var name in one.Properties().Concat(other.Properties()).Select(static property => property.Name).Distinct()) Compare(one[name], other[name], $"{path}/{name}", differences);
        else if (before is JArray { Count: var count } first && after is JArray second && second.Count == count)
            for (var i = 0; i < count; i++) Compare(first[i], second[i], $"{path}/{i}", differences);
        else differences.Add($"{path}: {before?.ToString(Newtonsoft.Json.Formatting.None)} -> {after?.ToString(Newtonsoft.Json.Formatting.None)}");
    }
}
