/*
 * Checks what UserHelper keeps in the preferences: scrambled texts, mission counters, event
 * difficulties and what a logout leaves. The static helper works on the preferences of the world
 * created last, so the constructor only has to create one around its own. That lets a test write
 * through the helper and look at the raw stored text.
 */
namespace TinAndThread.Tests;

public class PreferenceTests
{
    readonly Preferences preferences = new();

    public PreferenceTests() => _ = new World(preferences: preferences);

    [Fact]
    public void TextsAreStoredScrambledAndReadBack()
    {
        const string text = "Brass buttons: ключ 🧵 {\"a\":1}";
        UserHelper.SetUserKeyValue("key", text);
        Assert.Equal(text, UserHelper.GetUserKeyStringValue("key"));
        Assert.DoesNotContain("Brass", preferences.GetText("key"));
        preferences.Set("key", "no base64!");
        Assert.Equal("", UserHelper.GetUserKeyStringValue("key"));
        Assert.Matches("^[A-Za-z0-9]{16}$", UserHelper.HASH_KEY);
        // The key has 16 characters, so character 17 meets its first one again: 'a' is 97, and 97
        // xor 3 is 98, 'b'.
        Assert.Equal("b", UserHelper.XorString(new string('\0', 16) + "a", "\u0003" + new string('x', 15))[16..]);
    }

    [Fact]
    public void FollowedLinksAreCounted()
    {
        // The ids 7, 77 and 777 begin alike, so a lookup that only compared the start of an entry
        // would mix up their counts.
        for (var i = 0; i < 3; i++) UserHelper.SetGenericMissionDone(7);
        UserHelper.SetGenericMissionDone(77);
        Assert.Equal((3, 1, 0), (UserHelper.GetGenericMissionDone(7), UserHelper.GetGenericMissionDone(77), UserHelper.GetGenericMissionDone(777)));
        Assert.Equal("7;3|77;1", UserHelper.GetUserKeyStringValue(UserHelper.GENERIC_MISSION));
    }

    [Fact]
    public void SeenDifficultiesBelongToOneRun()
    {
        Assert.Equal((-1, -1), UserHelper.GetEventDifficulty(5));
        UserHelper.SetEventDifficulty(5, runId: 1, difficulty: 2);
        UserHelper.SetEventDifficultySeen(5, runId: 1, difficulty: 2);
        Assert.Equal((2, 1), UserHelper.GetEventDifficulty(5));
        // Both calls above leave their mark: a difficulty seen twice is listed twice. Another
        // run's id starts the list afresh, and clearing empties it but keeps the run's id.
        Assert.Equal([2, 2], UserHelper.GetEventDifficultySeen(5).Difficulties);
        UserHelper.SetEventDifficultySeen(5, runId: 3, difficulty: 0);
        Assert.Equal([0], UserHelper.GetEventDifficultySeen(5).Difficulties);
        UserHelper.ClearEventDifficultySeen(5);
        Assert.Equal((0, 3), (UserHelper.GetEventDifficultySeen(5).Difficulties.Count, UserHelper.GetEventDifficultySeen(5).RunId));
    }

    [Fact]
    public void ALogoutKeepsSettingsAndWhatBelongsToTheAccountsId()
    {
        UserHelper.SetAccountId("12");
        UserHelper.SetBattleSaveScreen(false);
        UserHelper.SetBattleIDAnim([4, 5]);
        UserHelper.FinishFtue(true);
        UserHelper.Reset(false);
        Assert.False(UserHelper.GetBattleSaveScreen());
        Assert.False(UserHelper.IsFtueFinished());
        Assert.Empty(UserHelper.GetBattleIDAnim());
        UserHelper.SetAccountId("12");
        Assert.Equal([4, 5], UserHelper.GetBattleIDAnim());
    }
}
