/*
 * Checks when the film of a region plays, where the player stands after it, and whether the film
 * records name things that exist. The tests set progress directly through the managers, then go on
 * by taps or by opening a menu or popup, and wait for IsFilmOn before they skip or leave a film.
 * Regions are taken by their place in the normal region list, which starts at 0, while their
 * internalId starts at 1. Two tests start a cinematic made up on the spot, and the last one walks
 * through the records without playing them.
 */
namespace TinAndThread.Tests;

public sealed class FilmTests : AtHome
{
    /// <summary>
    /// In the order of the regions: the film at index 2 belongs to Regions[2]. The length also
    /// serves to find the last region with a film, at index 5.
    /// </summary>
    static readonly string[] films = ["clean-ring", "happily-ever", "salt", "light-medium-sorry", "back-on-sunday", "my-hat"];

    public FilmTests()
    {
        FtueManager.GetInstance()!.isComplete = true;
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Take(3)) Player.GetUnitManager().CreateUnitConfig(toy);
    }

    /// <summary>
    /// Both halves are needed: the scene may already be the cinematic one while the fade is still
    /// moving, and a test should not act in the middle of that.
    /// </summary>
    static bool IsFilmOn => Scenes.CurrentSceneType == SceneType.CINEMATIC && Scenes.fading.IsInStandBy();
    static List<RegionData> Regions => GameDataManager.Current!.GetRegionList(BattleModeEnum.NORMAL)!.regionList;

    [Fact]
    public void ARegionBeginsWithItsFilmOnceAndTheFilmLeadsToTheTeam()
    {
        host.Tap("BATTLE");
        host.Until(() => IsFilmOn, "the film");
        host.Tap("SKIP");
        host.Tap("REGION_ENTER");
        host.Until(() => host.CanTap("TEAM_START") && Scenes.fading.IsInStandBy(), "the team");
        host.Press(Engine.Key.Back);
        host.Until(() => host.CanTap("MAP"), "the home page");
        // SKIP is not tapped this time. If the film came again, the wait for TEAM_START would run
        // out.
        host.Tap("BATTLE");
        host.Until(() => host.CanTap("TEAM_START"), "the team at once");
    }

    [Fact]
    public void TheMapShowsTheFilmOfANewRegionAndTellsAboutItAfterwards()
    {
        // Winning all battles of the first region opens the second, whose film is then due on the
        // map.
        foreach (var battle in Regions[0].GetBattleDatas()) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        host.Tap("MAP");
        host.Until(() => IsFilmOn, "the film");
        host.Press(Engine.Key.Back);
        host.Tap("REGION_ENTER");
        // The map must stand at Regions[1], whose internalId is 2. Its film counts as watched
        // although it was left with the back key.
        Assert.Equal(2, Scenes.GetCurrentMenu<MenuStory>()!.MapUI.CurrentRegionData!.internalId);
        Assert.True(Regions[1].CinematicIsWatched());
    }

    /// <summary>The map offers the first battle there while it still tells how the last one ended.</summary>
    [Fact]
    public void TheFilmComesFirstForWhoHurriesIntoANewRegion()
    {
        foreach (var battle in Regions[0].GetBattleDatas()) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        host.Tap("MAP");
        host.Tap("BATTLE");
        host.Until(() => IsFilmOn, "the film");
        host.Tap("SKIP");
        host.Tap("REGION_ENTER");
        host.Until(() => host.CanTap("TEAM_START") && Scenes.fading.IsInStandBy(), "the team");
        // The name on the page proves that the team is chosen for the first battle of the new
        // region and not for the one just finished.
        Assert.True(host.Shows(Regions[1].GetBattleDatas()[0]!.GetNameLoca()));
    }

    [Fact]
    public void WhoHasWonTheLastBattleCanSeeTheEndAgain()
    {
        foreach (var battle in Regions.SelectMany(static region => region.GetBattleDatas())) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        PopupManager.OpenPopup(new RegionIntroLayerData(Regions[0]));
        host.RunSeconds(0.5f);
        // Even with all battles won, the first region does not offer the end; only the popup of
        // the last region with a film is expected to.
        Assert.False(host.CanTap("REGION_FILM_END"));
        MenuManager.GetInstance()!.ActivePopup!.Close();
        PopupManager.OpenPopup(new RegionIntroLayerData(Regions[films.Length - 1]));
        host.RunSeconds(0.5f);
        host.Tap("REGION_FILM_END");
        // IsFilmOn would hold for the region's own film too, so the words on the screen tell which
        // one is playing.
        host.Until(() => IsFilmOn && host.Shows(TextProvider.GetText("FILM_ROOM_1")), "the gift in the rain");
        host.Tap("SKIP");
        host.Until(() => Scenes.GetCurrentMenu<Homepage>() is not null && SceneFieldManager.IsAtRest, "the home page");
    }

    [Fact]
    public void WhoSeesTheFilmOfAnOldRegionAgainComesBackToThatRegion()
    {
        // Three regions are won, so the player has moved on well past Regions[0]. Coming back to
        // it can then only be due to the film that was chosen.
        foreach (var battle in Regions.Take(3).SelectMany(static region => region.GetBattleDatas())) Player.GetBattleHistoryManager().FinishBattle(battle!, 3, []);
        // With all films marked as watched, the map opens without playing one of its own first.
        foreach (var region in Regions) region.SaveIntroCinematic();
        MenuLoader.GetInstance()!.OpenMenu(new MenuMapLayerData(Regions[0].internalId, ScreenType.STORY_MAP));
        AwaitMap();
        PopupManager.OpenPopup(new RegionIntroLayerData(Regions[0]));
        host.RunSeconds(0.5f);
        host.Tap("REGION_FILM");
        host.Until(() => IsFilmOn, "the film");
        host.Tap("SKIP");
        AwaitMap();
        Assert.Equal(Regions[0], Scenes.GetCurrentMenu<MenuStory>()!.MapUI.CurrentRegionData);
        host.Press(Engine.Key.Back);
        host.Until(() => Scenes.GetCurrentMenu<Homepage>() is not null && SceneFieldManager.IsAtRest, "the home page");

        // The menu exists before it can be used, so this also waits until it is ready, its actions
        // are unlocked and the change of scene is over.
        void AwaitMap() => host.Until(static () => Scenes.GetCurrentMenu<MenuStory>() is { IsReadyForDisplay: true, AreActionsLocked: false } && SceneFieldManager.IsAtRest, "the map");
    }

    [Fact]
    public void ARegionThatIsStillClosedKeepsItsFilmForLater()
    {
        PopupManager.OpenPopup(new RegionIntroLayerData(Regions[0]));
        host.RunSeconds(0.5f);
        Assert.True(host.CanTap("REGION_FILM"));
        host.Press(Engine.Key.Back);
        host.RunSeconds(0.5f);
        // No battle has been won here, so the second region is closed, and the popup that offered
        // the film of the first must hide this one.
        PopupManager.OpenPopup(new RegionIntroLayerData(Regions[1]));
        host.RunSeconds(0.5f);
        Assert.False(host.CanTap("REGION_FILM"));
    }

    [Fact]
    public void AFilmPlaysToItsEndAndSaysAllItsWords()
    {
        Assert.Equal(films, Regions.Take(films.Length).Select(region => region.IntroCinematic!.AssetName));
        var film = Regions[2].IntroCinematic!;
        Scenes.StartCinematic(new CinematicConfig(film));
        host.Until(() => IsFilmOn, "the film");
        var heard = new HashSet<string>();
        // The condition does two jobs: at each check it adds the labels now on screen to heard,
        // and it ends the wait only at home. Words that have gone again by then are still
        // remembered.
        host.Until(() =>
        {
            heard.UnionWith(host.Labels().Select(label => label.PlainText));
            return Scenes.GetCurrentMenu<Homepage>() is not null && SceneFieldManager.IsAtRest;
        }, "the home page");
        // Cues without words are left out, and the keys of the others become the texts that a
        // player would read, to match the plain text of the labels.
        var words = film.cinematicActions[0].film!.shots.SelectMany(shot => shot.cues).Where(cue => cue.words != "").Select(cue => TextProvider.GetText(cue.words));
        Assert.All(words, word => Assert.Contains(word, heard));
    }

    [Fact]
    public void AFilmWithoutShotsIsOverAtOnce()
    {
        var isOver = false;
        // With no shot to play, the callback must still come, or whoever waits for the film would
        // wait for good.
        Scenes.StartCinematic(new CinematicConfig(new() { cinematicActions = [new() { cinematicType = CinematicActionType.TIMELINE, autoStart = true, film = new() }] }) { callback = () => isOver = true });
        host.Until(() => isOver, "its end", 300);
        Settle();
    }

    [Fact]
    public void APlayMayBeGivenOnAGroundOfTheBattles()
    {
        // The delay of 2 keeps the cinematic open long enough to take its picture.
        Scenes.StartCinematic(new CinematicConfig(new() { sceneBackground = new("grounds/kitchen/dawn"), cinematicActions = [new() { cinematicType = CinematicActionType.DELAY, delayTime = 2 }] }));
        host.Until(() => IsFilmOn, "the ground");
        using var seen = SkiaSharp.SKBitmap.FromImage(host.Picture());
        // Samples the middle of a 1920 by 1080 picture. More than twice the red of the night light
        // means that the ground is really drawn there and not just the dark.
        Assert.True(seen.GetPixel(960, 540).Red > 2 * FilmLight.Night.Red);
    }

    /// <summary>Whoever is called by a wrong name is left out, and the film goes on without him.</summary>
    [Fact]
    public void FilmsCallNobodyInVain()
    {
        // Gives the player the toys he still lacks, so that none is missing from a stage merely
        // because he does not own it. The filter passes over those from the constructor.
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(toy => !Player.GetUnitManager().HasUnit(toy.internalId))) Player.GetUnitManager().CreateUnitConfig(toy);
        // The query builds one line of text for each wrong name, so a failure tells the film, the
        // shot and the name at once.
        Assert.Empty(
            from film in GameContent.ReadRecords(host.World.Content).All<FilmData>()
            from shot in film.shots.Index()
            let stage = new FilmSet(shot.Item)
            from cue in shot.Item.cues
            from name in CalledInVain(stage, cue)
            select $"{film}: shots[{shot.Index}]: there is no \"{name}\"");
    }

    /// <summary>
    /// Yields the names in a cue that lead nowhere. Names in who are split at spaces, and an empty
    /// who yields none; an empty play is passed over, as are the moods "" and "none". A mood is
    /// checked only for actors that have a look, and one look without that pose is enough to report
    /// it.
    /// </summary>
    static IEnumerable<string> CalledInVain(FilmSet stage, FilmCue cue)
    {
        foreach (var name in cue.who.Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(name => stage.Find(name).Count == 0)) yield return name;
        if (cue.play != "" && MotionLibrary.Find(cue.play) is null) yield return cue.play;
        if (cue.mood is not ("" or "none") && stage.Find(cue.who).Any(actor => actor.Look is { } look && !FigureLibrary.Current.GetLook(look).HasPose(cue.mood))) yield return cue.mood;
    }
}
