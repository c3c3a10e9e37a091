/*
 * Plays the sand-digging minigame in a headless host, with real levels and with small ones built
 * in code. Begin places the game, loads a level, fills the cup with marbles and starts the round;
 * a SandDigger then digs, or a test cuts the sand or adds marbles directly. Skip says that the
 * player has had enough, and the round is over once the callback set in Begin has been called.
 * Chance is seeded through RandomHelper, since scores are compared with fixed bounds.
 */
using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread.Tests;

/// <summary>
/// Positions are in table units: x is 0 in the middle, and y falls below 0 on the way down. The
/// strokes in Digs start near -0.3, under the cup, and many end near -5.2.
/// </summary>
public class SandTableTests
{
    /// <summary>The idea of each level, the short way that misses it, and the mistake.</summary>
    public static readonly TheoryData<string, string, string, string> Digs = new()
    {
        { "01-dig-a-way", "0,-0.3 1.6,-0.9 1.7,-1.7 0.5,-2.3 0,-2.5 ; 0,-4.1 0,-5.2", "0,-0.3 1.9,-0.8 1.9,-5.2", "0,-4 0,-5.2" },
        { "02-wake-the-sleepers", "0,-0.4 -1.7,-0.8 ; -1.6,-1.9 0.6,-2.7 1.5,-2.8 ; 1.3,-3.9 0.2,-4.4 0,-5.2", "0,-0.4 -1.8,-0.8 ; -1.6,-2.3 0,-3.5 0,-5.2", "0,-0.3 0,-5.2" },
        { "03-make-four-of-one", "0,-0.3 -1.2,-0.8 -2.3,-1.5 -2.4,-2.6 -1.2,-3.6 0,-4.3 0,-5.2", "0,-0.3 0,-5.2", "0,-0.3 2,-1 2.2,-5.2" },
        { "04-burst-the-big-one", "-2.3,-0.2 -1,-1.1 1,-2.1 1.4,-2.8 ; 1.4,-3.3 0.1,-4.2 0,-5.2 ; 0,-0.3 0,-1.2", "0,-0.3 0,-5.2", "-2.3,-0.2 -1.2,-2 0,-3.2 0,-5.2" },
        { "05-count-to-two", "0,-0.4 -1.8,-0.8 ; -1.6,-2.2 -1,-2.4 0,-2.6 ; 0,-4 0,-5.2", "0,-0.3 0,-2.6 ; 0,-4 0,-5.2", "0,-0.3 2,-0.9 3,-1.7" },
        { "06-ride-the-wheel", "0,-0.3 0,-1 ; 0.8,-1.7 2.1,-2.0 ; 2.4,-3.2 2.2,-4.0 0.5,-4.3 0,-5.2", "0,-0.3 0,-1 ; 0,-2.6 0,-5.2", "0,-0.3 0,-1 ; -0.8,-1.8 -2.4,-2.3 -2.4,-3.2 0,-4.4 0,-5.2" },
        { "07-trust-the-pipe", "0,-0.3 -1.4,-1.1 -2.6,-2.3 -2.6,-3 ; 2.4,-0.8 2.3,-1.3 ; 2.1,-2.9 0.3,-4.2 0,-5.2", "0,-0.3 -0.9,-1.2 -0.9,-3 0,-4.2 0,-5.2", "0,-0.3 0,-5.2" },
        { "08-swing-the-hammer", "0,-0.4 -1.8,-0.9 ; -1.6,-2.4 -0.3,-2.7 ; wait1.5 ; 2.3,-0.2 1.2,-1.4 0.3,-2.5", "0,-0.3 0,-2.7 ; wait1 ; 2.3,-0.2 1.2,-1.4 0.3,-2.5", "0,-0.3 0,-2.7" },
        { "09-mind-the-lid", "0,-0.4 1.9,-1.0 ; 1.9,-2.7 1.6,-3.7 0.2,-4.3 0,-5.2", "0,-0.3 -1.5,-1.2 -1.6,-2.8 0,-4.2 0,-5.2", "0,-0.3 0,-5.2 ; wait1 ; 0.6,-2 0.6,-5.2 ; -0.6,-2 -0.6,-5.2" },
        { "10-catch-the-gate", "0,-0.3 0,-2.2 ; wait1 ; 0,-3.6 0,-5.2", "0,-0.3 0,-5.2", "0,-0.3 2.2,-1 2.2,-5.2" },
        { "11-twice-round", "0,-0.4 -2.1,-0.7 ; -2.3,-2.3 -2.6,-3.6 ; 2.4,-0.8 2.4,-2 1.6,-2.3 ; 0.6,-3.7 0,-4.3 0,-5.2", "0,-0.3 -1.1,-1.2 -1.1,-2.5 0,-3.5 0,-5.2", "0,-0.3 0,-5.2" },
        { "12-the-whole-house", "0,-0.35 -1.6,-0.75 ; -1.1,-1.8 1.5,-2.1 2.7,-2.3 ; wait3 ; 2.6,-3.2 1.7,-3.3 ; 1.4,-4.0 0,-4.2 ; wait4 ; 0,-4.3 0,-5.2", "0,-0.3 0,-1.5 2.7,-2.2 2.6,-3.2 1.4,-4.2 0,-5.2", "0,-0.3 0,-1.5 ; 0,-3.1 0,-5.2" },
    };

    /// <summary>
    /// xUnit creates the class anew for each test case, so each begins with the same seed unless it
    /// sets its own.
    /// </summary>
    public SandTableTests() => RandomHelper.SetSeed(1);

    /// <summary>Whoever sees the idea gets more out of it, whatever his luck.</summary>
    [Theory, MemberData(nameof(Digs))]
    public void EveryLevelRewardsItsIdea(string level, string good, string lazy, string wrong)
    {
        var (best, middling, worst) = (Play(level, good), Play(level, lazy), Play(level, wrong));
        // With a best of 30, the lazy way must stay below 25 and the wrong one below 15. The floor
        // of 25 keeps a level from passing merely because its three ways all earn little.
        Assert.True(best > middling * 1.2f && best > worst * 2 && best >= 25, $"{level}: {best}, {middling}, {worst}");
    }

    /// <summary>The mean of six digs with ten marbles: with three, luck had a say.</summary>
    static float Play(string level, string way) => Enumerable.Range(1, 6).Average(seed =>
    {
        using var host = new HeadlessHost(GameWorld.Create());
        // Seeded before the level is loaded, so that chance at its start is repeated as well as
        // chance during play. The seeds 1 to 6 are the same for the three ways, which makes them
        // comparable.
        RandomHelper.SetSeed(seed);
        var (game, isOver) = Begin(level);
        host.RunSeconds(3);
        new SandDigger(host, game).Dig(way);
        // With an empty cup the player may think for ever: he says himself that he has had enough.
        for (var waited = 0; waited < 25 && !isOver(); waited++) host.RunSeconds(1);
        // Also reached when the round ended by itself during the wait, so Skip must do no harm to
        // a finished round.
        game.Skip();
        host.Until(isOver, "the round is over");
        return (float)game.Score;
    });

    /// <summary>
    /// Four threads play the same level, way and seeds at the same time. Their means must be
    /// exactly equal, so state that leaks from one table to another, such as a shared random
    /// generator, would show as a second score.
    /// </summary>
    [Fact]
    public void TablesThatRunSideBySideLeaveEachOtherAlone()
    {
        var scores = new float[4];
        // Each thread writes to a slot of its own, and the scores are read after the joins below,
        // when the threads have finished.
        Thread[] players = [.. scores.Select((_, i) => new Thread(() => scores[i] = Play("06", (string)Digs.First(static dig => ((string)dig[0]).StartsWith("06"))[1])))];
        foreach (var player in players) player.Start();
        foreach (var player in players) player.Join();
        Assert.Single(scores.Distinct());
    }

    /// <summary>The wheel throws one marble after the other, for a long time.</summary>
    [Fact]
    public void WhoeverHasHadEnoughWaitsAFewSecondsAndLosesNothing()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        RandomHelper.SetSeed(3);
        var (game, isOver) = Begin("06");
        host.RunSeconds(3);
        new SandDigger(host, game).Dig("0,-0.3 0,-1 ; 0.8,-1.7 2.1,-2.0 ; 2.4,-3.2 2.2,-4.0 0.5,-4.3 0,-5.2");
        // The last stroke has only just ended and the wheel is still throwing. Six seconds must be
        // enough for the round to close, and what comes into the cup by then must reach 40.
        game.Skip();
        host.RunSeconds(6);
        Assert.True(isOver() && game.Score >= 40, $"{game.Score}");
    }

    /// <summary>All his marbles still go round on the wheel. The first one off it wakes the others.</summary>
    [Theory, InlineData(2), InlineData(7)]
    public void WhoeverHasHadEnoughWithAnEmptyCupWaitsForTheFirstMarble(int seed)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        RandomHelper.SetSeed(seed);
        var (game, isOver) = Begin("06", 7);
        host.RunSeconds(3);
        new SandDigger(host, game).Dig("0,-0.3 0,-1 ; 0.8,-1.5 2.1,-1.8 ; 2.4,-3.2 2.2,-4.0 0.5,-4.3 0,-5.2");
        // Said right after digging, without a pause, so that the marbles are still on the wheel
        // and none has reached the cup yet.
        game.Skip();
        host.Until(isOver, "the round is over", 60 * 12);
        Assert.True(game.Score >= 20, $"{game.Score}");
    }

    /// <summary>Each marble becomes eight at most, and few foes leave few marbles.</summary>
    [Theory, InlineData(6), InlineData(8), InlineData(10)]
    public void ThreeStarsAreWithinReachWithFewMarbles(int marbles)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("03", marbles);
        // The last star needs at least six and less than eight times the marbles: with 6 of them
        // between 36 and 47, with 10 between 60 and 79. Both ends are allowed.
        Assert.InRange(game.Table.Stars[^1], marbles * 6, marbles * 8 - 1);
    }

    /// <summary>
    /// The level is found by a part of its name, "06" or "01-dig-a-way", which must fit exactly one
    /// level, or Single throws. IsOver reads the captured variable anew at each call, so it turns
    /// true as soon as the callback comes, even long after Begin has returned.
    /// </summary>
    static (SandGameManager Game, Func<bool> IsOver) Begin(string level, int marbles = 10)
    {
        var game = new Template<SandGameManager>("sand", SandGameManager.Template).Place();
        var isOver = false;
        // Set before the round starts, so that no end can be missed.
        game.SetGameplayEndedCallBack(() => isOver = true);
        game.LoadLevel(SandGameManager.AllLevels.Single(text => text.Name.Contains(level)));
        for (var i = 0; i < marbles; i++) game.SpawnItem();
        game.StartRound();
        return (game, () => isOver);
    }

    /// <summary>Whoever saves a level without a change changes nothing in its file.</summary>
    [Fact]
    public void LevelsAreWrittenAsTheyWereRead()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        // Write ends its lines with "\n", while the level file may have been checked out with
        // other line endings, so those are evened out first.
        foreach (var level in SandGameManager.AllLevels) Assert.Equal(level.Text.ReplaceLineEndings("\n"), Level.Read(level.Text).Write());
    }

    /// <summary>
    /// Each element carries its type and nothing else, neither position nor size, so the reader
    /// must get by with defaults. A kind that was dropped or not recognised would make the count
    /// differ or throw. A new kind of element belongs in this list.
    /// </summary>
    [Fact]
    public void ATableStandsThoughItsFileOnlyNamesWhatIsOnIt()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        string[] kinds = ["Circle", "Rectangle", "Balls", "BigBall", "RectangleBreaking", "Bomb", "BigPin", "RectangleDynamic", "FanKill", "Teleport", "LittlePinKill", "Swing", "Mill", "Sand", "SandCutCircle", "SandCutRectangle", "Multiplier"];
        var elements = string.Concat(kinds.Select(static kind => $"<BaseElLevel_XML xsi:type=\"ElLevel{kind}_XML\"/>"));
        var level = Ui.Make(new LevelsManager(), []).LoadLevel($"<Level xmlns:xsi=\"http://www.w3.org/2001/XMLSchema-instance\"><Size><x>7</x><y>7</y></Size><Elements>{elements}</Elements></Level>");
        Assert.Equal(kinds.Length, level.Elements.Count);
    }

    /// <summary>
    /// In turn: a document type with an entity, an element type that is no level element, a table 9
    /// wide, and text that isn't XML. The reader must refuse each of them before it touches the
    /// table, or the old level would be half gone.
    /// </summary>
    [Theory]
    [InlineData("<!DOCTYPE Level [<!ENTITY a \"a\">]><Level><Size><x>7</x><y>7</y></Size><Elements/></Level>")]
    [InlineData("<Level xmlns:xsi=\"http://www.w3.org/2001/XMLSchema-instance\"><Size><x>7</x><y>7</y></Size><Elements><BaseElLevel_XML xsi:type=\"System.String\"/></Elements></Level>")]
    [InlineData("<Level><Size><x>9</x><y>7</y></Size><Elements/></Level>")]
    [InlineData("Sand")]
    public void ALevelThatCannotBeReadLeavesTheTableAsItIs(string text)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("02");
        var balls = game.Table.Balls.Count;
        Assert.ThrowsAny<Exception>(() => game.Table.LoadLevel(text));
        // The table still has the marbles of level 02 and its one body of sand.
        Assert.Equal((balls, 1), (game.Table.Balls.Count, game.Table.Sands.Count()));
    }

    /// <summary>After a cut only what lies round it is painted anew, and nobody can tell.</summary>
    [Fact]
    public void NothingIsLeftToSeeOfWhatWasDugAway()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("08");
        host.RunSeconds(1);
        // Two strokes leave a thread of sand, two more a crumb of it, which vanishes also where nobody dug.
        foreach (var (from, to) in new (Vector2, Vector2)[] { (new(-3, -2), new(3, -2)), (new(-3, -2.815f), new(3, -2.815f)), (new(1, -2), new(1, -3)), (new(2.3f, -2), new(2.3f, -3)) })
        {
            // 0.4 is the reach to each side. The cut at -2 clears down to -2.4 and the one at
            // -2.815 up to -2.415, so a thread 0.015 high stays between them.
            game.Table.Cut(from, to, 0.4f);
            // Drawing after each cut makes it repaint its own surroundings. Without this the four
            // cuts would be painted in one go, and seams between them would go unseen.
            host.Picture().Dispose();
        }
        // Stops the world, so that the two pictures differ by how they were painted and not by
        // what moved in between.
        host.World.Clock.Scale = 0;
        using var dug = Look();
        // Drawing at another size and going back forces the whole table to be painted afresh, as
        // the standard for the picture built up cut by cut.
        host.World.Screen.Resize(1000, 600);
        host.Picture().Dispose();
        host.World.Screen.Resize(1280, 720);
        using var painted = Look();
        // Window coordinates grow downwards and table coordinates upwards, so the corner with the
        // higher y gives the smaller row.
        var (corner, end) = (game.Table.ToWindow(new(-3.4f, 0.9f)), game.Table.ToWindow(new(3.4f, -6.9f)));
        for (var y = (int)corner.Y; y < end.Y; y++)
            for (var x = (int)corner.X; x < end.X; x++)
            {
                // The corners of a cut may move by a hair with a later one.
                var (one, other) = (dug.GetPixel(x, y), painted.GetPixel(x, y));
                // The differences of the three channels are added up, 765 at most. Less than 150
                // lets a soft edge pass but not a remnant of sand on dark ground or the reverse.
                Assert.True(Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) < 150, $"{x}, {y}: {one}, {other}");
            }

        SKBitmap Look()
        {
            // With the clock at scale 0 this passes no time on the table. The bitmap holds its own
            // pixels, so the picture can be disposed here, while the caller disposes the bitmap.
            host.RunSeconds(0.5f);
            using var picture = host.Picture();
            return SKBitmap.FromImage(picture);
        }
    }

    /// <summary>On end, a block and a plank stop only what falls right on them, and a slanted pipe leads aside.</summary>
    [Fact]
    public void TurnedThingsStandWhereTheyAreSeen()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("01", marbles: 0);
        BaseElLevel[] things =
        [
            new ElLevelSand { Position = new(-2, -3), Rotate = 90, Point1 = new(1.4f, 0.2f) },
            new ElLevelRectangleBreaking { Position = new(0, -3), Rotate = 90, Width = 2.8f, BreakForce = 160 },
            new ElLevelTeleport { Position = new(1.8f, -1), Rotate = 45, PositionOut = new(0, -1.5f) },
        ];
        // The level goes through its text form, so the rotation has to survive writing and reading
        // too.
        game.LoadLevel(new TextAsset("turned", new Level { Size = new(7, 7), Elements = things }.Write()));
        game.StartRound();
        GameBall[] marbles = [.. new[] { -2, -1.2f, 0, 0.8f, 1.8f }.Select(static x => new GameBall(new(x, 0), 0.1f))];
        foreach (var marble in marbles) game.Table.Add(marble);
        host.RunSeconds(0.8f);
        var places = marbles.Select(static marble => marble.Body.Place).ToArray();
        // The block and the plank stand on end with their tops at -3 + 1.4 = -1.6, so the marbles
        // at x -2 and 0 stay above that. Those at -1.2 and 0.8 fall past them below -2.5; a block
        // lying flat would reach from -3.4 to -0.6 and catch the one at -1.2. The fifth starts at
        // 1.8 and is led off beyond 2.5 by the slant.
        Assert.True(places is [{ Y: > -1.6f }, { Y: < -2.5f }, { Y: > -1.6f }, { Y: < -2.5f }, { X: > 2.5f }], string.Join(" ", places));
    }

    /// <summary>A finger digs narrower than he is, and not quite where he lies.</summary>
    [Fact]
    public void ABigMarbleComesAlongWithTheFinger()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("04");
        host.RunSeconds(3);
        new SandDigger(host, game).Dig("-2.4,-0.6 -0.5,-1.4 1.4,-2.3");
        host.RunSeconds(5);
        // No big ball may be left: it has to have followed the finger down to where it bursts.
        Assert.DoesNotContain(game.Table.Balls, static ball => ball.IsBig);
    }

    /// <summary>On the frame, and further away, the finger digs nothing yet.</summary>
    [Theory, InlineData("-3.55,-3"), InlineData("-5,-3"), InlineData("-6.5,-2.9")]
    public void AStrokeMayBeginBesideTheSand(string beside)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("01");
        host.RunSeconds(1);
        var digger = new SandDigger(host, game);
        digger.Dig(beside + " -3.65,-2");
        // Cut tells whether it took any sand away. True means that the first stroke, which stayed
        // on the frame, left this spot full.
        Assert.True(game.Table.Cut(new(-3.3f, -3), new(-3.3f, -3), 0.1f), "the frame is not the sand");
        digger.Dig(beside + " -1.5,-3");
        // Now the opposite: the stroke from beside has entered the sand, and a cut along the same
        // line, narrower than the finger, finds nothing more to take.
        Assert.False(game.Table.Cut(new(-3.3f, -3), new(-1.5f, -3), 0.3f));
    }

    [Fact]
    public void WhereASmallTableEndsIsSeen()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("01", marbles: 0);
        // The spot at x 3 lies on a table 7 wide, which reaches to 3.5, but beside one 5 wide,
        // which ends at 2.5. The colours there must differ.
        Assert.NotEqual(Beside(new(7, 7)), Beside(new(5, 7)));

        SKColor Beside(Vector2 size)
        {
            game.LoadLevel(new TextAsset("small", new Level { Size = size, Elements = [] }.Write()));
            game.StartRound();
            host.RunSeconds(1);
            using var picture = SKBitmap.FromImage(host.Picture());
            var place = game.Table.ToWindow(new(3, -3));
            return picture.GetPixel((int)place.X, (int)place.Y);
        }
    }

    /// <summary>No marble of a heap beside the cup can come in any more, nor one that leans against it, so nobody waits for them.</summary>
    [Fact]
    public void WhatFellPastTheCupIsLost()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, isOver) = Begin("01", marbles: 0);
        game.LoadLevel(new TextAsset("empty", new Level { Size = new(7, 7), Elements = [] }.Write()));
        game.StartRound();
        game.Table.Add(new GameBall(new(-0.7f, game.Table.Floor + 0.1f), 0.1f));
        // Four rows of ten marbles, 0.2 apart, which is their diameter. i / 10 is a whole
        // division: marble 27 lies at x 1.4 + 7 * 0.2 = 2.8, and 0.4 above the lowest row.
        for (var i = 0; i < 40; i++) game.Table.Add(new GameBall(new(1.4f + i % 10 * 0.2f, game.Table.Floor + 0.1f + i / 10 * 0.2f), 0.1f));
        host.RunSeconds(6);
        // Nobody has called Skip, so the round must have seen by itself that no marble can still
        // score.
        Assert.True(isOver());
    }

    /// <summary>Whoever wrote the numbers the wrong way round meant the same.</summary>
    [Fact]
    public void AGateMayNameItsLargestNumberFirst()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("01", marbles: 0);
        var gate = new ElLevelMultiplier { Position = new(0, -2), Point1 = new(-1, 0), Point2 = new(1, 0.5f), MultiplierMin = 3, MultiplierMax = 1 };
        game.LoadLevel(new TextAsset("gate", new Level { Size = new(7, 7), Elements = [gate] }.Write()));
        game.Table.Add(new GameBall(new(0, -1), 0.1f));
        host.RunSeconds(0.7f);
        // The marble itself stays and between one and three join it, which makes 2 to 4. No round
        // is started after loading, so the table must let marbles fall without one.
        Assert.InRange(game.Table.Balls.Count, 2, 4);
    }

    /// <summary>Whoever aims at it as soon as the table stands there finds it where the level has put it.</summary>
    [Fact]
    public void AWanderingGateSetsOutFromItsPlace()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, _) = Begin("01", marbles: 0);
        var gate = new ElLevelMultiplier { Position = new(-2, -2), EndPosition = new(2, -2), Speed = 1, Point1 = new(-1, 0), Point2 = new(1, 0.5f), Multiplier = 2 };
        game.LoadLevel(new TextAsset("gate", new Level { Size = new(7, 7), Elements = [gate] }.Write()));
        game.Table.Add(new GameBall(new(-2, -1), 0.1f));
        host.RunSeconds(0.7f);
        // Around its place at -2 the gate spans x from -3 to -1 and is hit: one marble and two
        // more make three. Had it set out from the middle of its way, it would span -1 to 1, and
        // the marble would fall past it.
        Assert.Equal(3, game.Table.Balls.Count);
    }

    [Fact]
    public void WhoeverThinksLongIsNotHurried()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, isOver) = Begin("03");
        host.RunSeconds(60);
        // A full minute without digging must leave the round open; it ends by itself only after
        // the marbles have been let out.
        Assert.True(game.IsPlaying);
        new SandDigger(host, game).Dig("0,-0.3 0,-5.2");
        host.RunSeconds(20);
        Assert.True(isOver());
        Assert.Equal(game.Score, UserHelper.GetSandBest("SAND_MAKE_FOUR_OF_ONE"));
    }

    /// <summary>The marbles roll already when he says so, or wait for a bomb that ticks: they are in the cup before it is judged.</summary>
    [Theory, InlineData("01-dig-a-way", 0, 20), InlineData("01-dig-a-way", 1, 20), InlineData("05-count-to-two", 1.6f, 30), InlineData("06-ride-the-wheel", 0, 8, 3)]
    public void WhoeverHasHadEnoughKeepsWhatIsOnItsWay(string level, float later, int least, int way = 1)
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, isOver) = Begin(level);
        host.RunSeconds(3);
        // way is the column in Digs: 1 is the good way, 2 the lazy one, 3 the mistake. Single
        // compares the whole name, so the cases above must spell it as Digs does.
        new SandDigger(host, game).Dig((string)Digs.Single(dig => (string)dig[0] == level)[way]);
        host.RunSeconds(later);
        game.Skip();
        host.Until(isOver, "the round is over");
        Assert.True(game.Score >= least, $"{game.Score}");
        // The best score is kept under the level's name without its number: "05-count-to-two"
        // becomes SAND_COUNT_TO_TWO.
        Assert.Equal(game.Score, UserHelper.GetSandBest("SAND_" + level[3..].ToUpperInvariant().Replace('-', '_')));
    }

    [Fact]
    public void ARoundThatIsBrokenOffNeverEnds()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        var (game, isOver) = Begin("01");
        host.RunSeconds(4);
        game.Skip();
        host.RunSeconds(0.2f);
        // Loads a level while the skipped round is still waiting for its marbles. That round is
        // thereby broken off, and its callback must not come later, even after 20 seconds.
        game.LoadLevel();
        host.RunSeconds(20);
        Assert.False(isOver());
        // No round has been started since the load, so Skip has nothing to end and must not set
        // one going.
        game.Skip();
        Assert.False(game.IsPlaying);
        // A battle that begins anew brings marbles of its own. Whatever level comes, only a big one may roll there by himself.
        game.SpawnItem();
        game.LoadLevel();
        game.StartRound();
        host.RunSeconds(2);
        // The marble was added before the level was loaded. Two seconds into the round, each small
        // one must still be asleep.
        Assert.DoesNotContain(game.Table.Balls, static ball => ball is { Sleeping: false, IsBig: false });
        game.Skip();
        // The flag has been false up to here, so this also shows that breaking off one round
        // doesn't silence the end of the next.
        host.Until(isOver, "the round is over");
    }

    /// <summary>Its nailed ends stay for a while, and marbles may lie behind them.</summary>
    [Fact]
    public void WhatABrokenPlankHoldsBackStillCounts()
    {
        using var host = new HeadlessHost(GameWorld.Create());
        BattleLib.RandomHelper.SetSeed(5);
        var (game, isOver) = Begin("08", 10);
        host.RunSeconds(3);
        new SandDigger(host, game).Dig("0,-0.4 -1.8,-0.9 ; -1.6,-2.55 -0.3,-2.8 ; wait1.5 ; 2.3,-0.2 1.2,-1.4 0.3,-2.5");
        // Said right after the last stroke, so the judging falls into the time when the remains of
        // the plank may still hold marbles back. Writing those off would cost the score its 100.
        game.Skip();
        host.Until(isOver, "the round is over");
        Assert.True(game.Score > 100, $"{game.Score}");
    }
}
