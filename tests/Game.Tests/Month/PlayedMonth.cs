namespace TinAndThread.Tests;

/// <summary>
/// Somebody who comes each evening, with the game's own services, prices and fights. He raises those who set the tune of the music box, lets the best
/// others dance, climbs the castle, fights by Auto, and leaves a battle that beat him twice until he has grown.
/// </summary>
sealed partial class PlayedMonth
{
    /// <summary>Minutes.</summary>
    const float AtHome = 2, FirstTalks = 5, StoryBattle = 2.4f, ThreeDigs = 3, Rooms = 4, OneVisit = 5, ShortEvening = 30;
    const int RoomsAnEvening = 3, MostDefeats = 2;

    /// <summary>More power than that makes another try worthwhile.</summary>
    const float Grown = 1.02f;

    PlayedGame game;
    readonly List<BattleData> story;
    readonly int minutes;
    readonly bool watchesCards;
    readonly Random luck;
    int day;

    /// <summary>Battles won when the evening began: what opens tonight is visited tomorrow.</summary>
    int wonBefore;

    public enum Breaks { None, Moment, Restart }

    public Breaks Break { get; init; }
    public int Seed { get; }
    public MonthDiary Diary { get; } = new();

    static GameDataManager Data => GameDataManager.Current!;
    UserInfo Player => game.Player;
    DateTime Now => game.World.Clock.UtcNow;
    int Done => story.Count(IsWon);

    /// <param name="minutes">An evening.</param>
    /// <param name="watchesCards">Each card of a sponsor that is worth it.</param>
    public PlayedMonth(int seed, int minutes, bool watchesCards, Preferences? preferences = null, TimeSpan later = default)
    {
        (Seed, this.minutes, this.watchesCards, luck) = (seed, minutes, watchesCards, new Random(seed));
        game = Begin(preferences, later, data: null);
        BattleLib.RandomHelper.SetSeed(seed);
        FtueNetworkHelper.CompleteFtue(static _ => { });
        SaveState.Current.finishedSequences.Add("FTUE");
        Win(Data.GetBattleDataList().Values.Single(static battle => battle.AssetName == "first-night"));
        if (!Player.GetUnitManager().HasUnit(1)) Player.GetUnitManager().CreateUnitConfig(Data.GetPlayableUnitDataList()[1]);
        story = [.. Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.SelectMany(static region => region.GetBattleDatas()).OfType<BattleData>()];
    }

    static PlayedGame Begin(Preferences? preferences, TimeSpan later, GameDataManager? data)
    {
        var game = PlayedGame.Begin(preferences, later, data);
        game.World.Scenes.Keep(new SceneObject("Sponsors", new AdsManager { adsMediator = AdsMediator.ENGINE_ADS }));
        ScheduleManager.GetInstance()!.StartUpdateSchedule();
        return game;
    }

    /// <summary>Between two things he does.</summary>
    void Breathe()
    {
        if (Break == Breaks.None) return;
        var seed = BattleLib.RandomHelper.GetNext();
        if (Break == Breaks.Restart) game = Begin(game.Preferences, Now - PlayedGame.Start, Data);
        else game.Wait(TimeSpan.Zero);
        BattleLib.RandomHelper.SetSeed(seed);
    }

    public PlayedMonth Play(int evenings)
    {
        for (var evening = 0; evening < evenings; evening++)
        {
            Evening();
            game.Wait(Now.Date.AddDays(1).AddHours(10) - Now);
        }
        // He has met all his toys, listened to all who had something to tell, seen the films and read his letters.
        UserHelper.EndWelcome(UserHelper.GetToysToWelcome());
        foreach (var talk in Data.TutorialSequenceListData.GetSequences().Where(static talk => talk.requiredBattle == 0 || UserInfo.Get()!.GetBattleHistoryManager().IsBattleFinished(talk.requiredBattle)))
            SaveState.Current.finishedSequences.Add(talk.sequenceName);
        foreach (var region in Data.GetRegionList(BattleModeEnum.NORMAL)!.regionList.Where(static region => region.GetBattleDatas().Any(IsWon)))
        {
            region.SaveIntroCinematic();
            SaveState.Current.finishedSequences.Add(region.AssetName);
        }
        game.User.GetInbox().LoadNotifications();
        // Without screens there are no texts that could name him.
        Player.SetName("Robin");
        game.User.SaveLocally();
        return this;
    }

    void Evening()
    {
        day++;
        ScheduleManager.GetInstance()!.UpdateSchedule();
        Player.EnergyRefill.Refresh();
        visited.Clear();
        wonBefore = Done;
        Diary.Begin(Holds(CurrencyEnum.GOLD), Holds(CurrencyEnum.NECTAR));
        Diary.Flow("chest at home", static () => PlayedGame.Succeeds(IdleModeNetworkHelper.CollectRewards));
        Collect();
        Grow();
        var left = minutes - (day == 1 ? FirstTalks : AtHome) - Dig() - ClimbCastle(minutes > ShortEvening ? 2 * RoomsAnEvening : RoomsAnEvening);
        // A change first on every second evening.
        if (day % 2 == 0) left -= Visit();
        var stop = GoOn(left);
        Collect();
        Spend();
        Diary.End(Done, Best(), LeftBehind * Anchors().Min(static toy => toy.RealLevel), StoryPower.MadeFor(Math.Min(story.Count, Done + 1)), Needed().Any(), Lacks(), stop);
    }

    /// <summary>The story until it has beaten him twice, then whatever else there is.</summary>
    /// <returns>What kept him from the next battle.</returns>
    string GoOn(float left)
    {
        var (hasRested, isOutOfKeys, beaten, strongest) = (minutes < ShortEvening, false, 0, 0L);
        while (left >= StoryBattle)
        {
            Grow();
            var power = UnitStatsHelpers.ComputePlayerTeamPower(Best());
            if (beaten >= MostDefeats && power > strongest * Grown) beaten = 1;
            if (Done < story.Count && beaten < MostDefeats)
            {
                var battle = story[Done];
                if (Fight(battle, "story") is { } isWon)
                {
                    Diary.Met.Add(new(battle, power / StoryPower.MadeFor(NumberOf(battle)), isWon));
                    left -= StoryBattle;
                    (beaten, strongest) = isWon ? (0, 0) : (beaten + 1, power);
                    continue;
                }
                if (!hasRested)
                {
                    hasRested = true;
                    Rest();
                    continue;
                }
                (isOutOfKeys, beaten) = (true, MostDefeats);
            }
            var took = Visit();
            if (took == 0 && Done > 0 && Fight(story[Done - 1], "old battles") is not null) took = StoryBattle;
            if (took == 0) break;
            left -= took;
        }
        return Done == story.Count ? "the end" : isOutOfKeys ? "keys" : beaten < MostDefeats ? "time" : "foes";
    }

    /// <summary>An hour a day isn't one hour: keys come back between afternoon and evening.</summary>
    void Rest()
    {
        game.Wait(TimeSpan.FromHours(6));
        Player.EnergyRefill.Refresh();
        Collect();
    }

    static long Holds(CurrencyEnum currency) => UserInfo.Get()!.GetCurrencyManager().GetCurrency(currency);
}
