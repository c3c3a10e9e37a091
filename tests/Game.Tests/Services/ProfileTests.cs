/*
 * Checks the public profiles of players: the own one as it follows the account, those of others as
 * they are read from saved JSON, the online state, and the text form of a guild's icon. The
 * helpers are static and work on the running game, so the `game` field begins one before each test
 * body, even where the test never mentions it. Changes are made through the game's own managers,
 * and the profile is then read back from UserGeneratedContentHelper.
 */
using TinAndThread.UGC;

namespace TinAndThread.Tests;

public class ProfileTests
{
    readonly PlayedGame game = PlayedGame.Begin();

    [Fact]
    public void ThePlayersOwnProfileFollowsWhatChanged()
    {
        UserGeneratedContentHelper.SetDirty(UGCDataDirty.Level);
        UserGeneratedContentHelper.RefreshMine();
        // Held for the whole test: the asserts at the end read this same object, so an upload has
        // to update it in place.
        var mine = UserGeneratedContentHelper.userData!;
        Assert.Equal((game.Player.GetName(), game.Player.GetUnitManager().GetUnitList().Count), (mine.friendlyName, mine.units.Count));
        var (level, battle) = (mine.level, GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList[0].GetBattleDatas()[0]!);
        game.Player.SetLevel(level + 3);
        BattleSettlement.Win(new BattleLaunchConfig(battle, [], 0, () => false, null), turns: 4, units: [1], alive: [1]);
        var toys = GameDataManager.Current!.GetPlayableUnitDataList();
        // A toy not yet owned, so that finding it in the profile later proves the addition.
        var added = toys.Values.First(toy => !game.Player.GetUnitManager().HasUnit(toy.internalId));
        game.Player.GetUnitManager().AddPlayerUnits([new() { id = added.internalId, level = 1, starLevel = 1 }], toys);
        // Nothing is marked dirty by the test after the level, the battle and the new toy; the
        // upload has to notice all three.
        UserGeneratedContentHelper.UploadPublicProfile();
        Assert.Equal((level + 3, battle.internalId), (mine.level, mine.progress[(int)BattleModeEnum.NORMAL]));
        Assert.Contains(mine.units, toy => toy.id == added.internalId);
    }

    /// <summary>Of every version, without what is too old or can't be read.</summary>
    [Fact]
    public void OthersProfilesAreReadAgain()
    {
        var later = TickSpan.Now + TimeSpan.TicksPerHour;
        var unit = GameDataManager.Current!.GetPlayableUnitDataList().Keys.First();
        // Only the first two entries may survive. The third has a `ttl` long past, the fourth a
        // level that is no number, and the fifth neither version nor `ttl`. One bad entry must not
        // cost the others.
        UserHelper.SetUGCData($$"""
        [{"version":1,"accountUserid":"old","unitList":[{{unit}},{{unit}},999999],"progress":[4],"ttl":{{later}}},
         {"version":2,"accountUserid":"new","friendlyName":"Mira","units":[{"id":{{unit}},"star":2,"lvl":9,"tier":1,"equippedSlots":[1,null]},{"id":{{unit}},"star":3,"lvl":4,"tier":1,"equippedSlots":[2]}],"ttl":{{later}}},
         {"version":2,"accountUserid":"over","ttl":5}, {"version":2,"accountUserid":"torn","level":"many"}, {"accountUserid":"bare"}]
        """);
        // The second round repeats Reset and Init, so whatever the first reading left saved must
        // give the same profiles.
        for (var start = 0; start < 2; start++)
        {
            UserGeneratedContentHelper.Reset();
            UserGeneratedContentHelper.Init();
            Assert.Equal(["old", "new"], UserGeneratedContentHelper.ugcDatas.Select(profile => profile.accountUserid));
            var mira = UserGeneratedContentHelper.GetSavedPublicProfile("new")!;
            // The same toy listed twice becomes one with the best of both: star 3 from the second
            // entry, level 9 from the first.
            Assert.Equal((3, 9, 2), (mira.units.Single().star, mira.units.Single().lvl, mira.units.Single().equippedSlots.Count));
            // The older version lists bare ids: the repeated one becomes a single toy with one
            // star, and the unknown 999999 is dropped.
            Assert.Equal((1, 4), (UserGeneratedContentHelper.GetSavedPublicProfile("old")!.GetUnitList().Single().star, UserGeneratedContentHelper.GetSavedPublicProfile("old")!.progress[0]));
        }
        // The profiles were good for one hour. After two, the lookup itself must refuse them,
        // without another Init.
        game.Wait(TimeSpan.FromHours(2));
        Assert.Null(UserGeneratedContentHelper.GetSavedPublicProfile("new"));
    }

    /// <summary>
    /// The hour is open at its end: 30 minutes is online, exactly 60 is not. A time five minutes
    /// ahead counts as away, and so does anyone whose flag is false.
    /// </summary>
    [Theory]
    [InlineData(30, true, OnlineTimeHelper.OnlineTimeState.ONLINE)]
    [InlineData(30, false, OnlineTimeHelper.OnlineTimeState.AFK)]
    [InlineData(60, true, OnlineTimeHelper.OnlineTimeState.AFK)]
    [InlineData(-5, true, OnlineTimeHelper.OnlineTimeState.AFK)]
    public void WhoWasHereWithinTheHourIsOnline(int minutesAgo, bool online, OnlineTimeHelper.OnlineTimeState state)
    {
        Assert.Equal(state, OnlineTimeHelper.GetTimeGone(TimeSyncManager.GetCurrentServerTimeAsUTCDateTime().AddMinutes(-minutesAgo), online).State);
        // A date that was never set gives NONE, whatever the flag says.
        Assert.Equal(OnlineTimeHelper.OnlineTimeState.NONE, OnlineTimeHelper.GetTimeGone(default, online).State);
    }

    [Fact]
    public void AGuildsIconTravelsAsText()
    {
        var icon = new GuildInfo.Icon { color = new(1, 0.5f, 0), bg = 3, front = 7 };
        // Half of 255 is 127.5, which is rounded up to 128, or 80 in hex.
        Assert.Equal("""{"bg":3,"front":7,"color":"#FF8000"}""", icon.Serialize());
        var read = Newtonsoft.Json.JsonConvert.DeserializeObject<GuildInfo>(Newtonsoft.Json.JsonConvert.SerializeObject(new GuildInfo { icon = icon }))!.icon;
        // Green comes back as 128/255, about 0.502 and not 0.5, so it is taken from what was read.
        // The millionth added to red must not count as a change.
        Assert.Equal((3, 7, false), (read.bg, read.front, read.HasChanged(new() { color = new(1.000001f, read.color.Green, 0), bg = 3, front = 7 })));
    }
}
