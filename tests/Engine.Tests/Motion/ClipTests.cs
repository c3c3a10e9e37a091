/*
 * Steps clips by hand on a small scene object and checks the values they set and the events they
 * tell. Player binds a ClipPlayer to the toy and writes events and endings into one list, so their
 * order can be compared. No host runs here: time passes only through Step.
 */
using Newtonsoft.Json.Linq;

namespace Engine.Tests;

public class ClipTests
{
    static readonly Clip hop = Clip.Read("hop", JObject.Parse("""
        { "len": 1, "keys": { "y": [[0.5, -40, "lin"], [1, 0]], "hat.r": [[0, 10], [1, 20]], "nothing": [[0, 1]] },
          "events": [[0, "start"], [0.5, "sound", "boing"], [1, "end"]] }
        """));

    readonly SceneObject toy = new("Toy") { new SceneObject("hat") };
    readonly List<string> heard = [];

    ClipPlayer Player()
    {
        var player = new ClipPlayer(new ObjectChannels(toy));
        player.Happened += happened => heard.Add(happened.Name + happened.Detail);
        player.Ended += _ => heard.Add("over");
        return player;
    }

    [Fact]
    public void StartsFromWhereTheTargetIsAndMovesWhatItHas()
    {
        toy.Transform.Y = 20;
        var player = Player();
        player.Play(hop);
        player.Step(0.25f);
        // Without a key at 0 the move starts from the toy's own 20, and 0.25 is halfway to -40 at
        // 0.5: 20 - 60 / 2 = -10.
        Assert.Equal(-10, toy.Transform.Y, 3);
        Assert.Equal(12.5f, toy.Find("hat")!.Transform.Rotation, 3);
        player.Step(5);
        Assert.Equal((0, 20), (toy.Transform.Y, toy.Find("hat")!.Transform.Rotation));
    }

    [Fact]
    public void TellsEachEventOnceHoweverLongTheSteps()
    {
        var player = Player();
        player.Play(hop);
        Assert.Empty(heard);
        for (var i = 0; i < 3; i++) player.Step(0.3f);
        Assert.Equal(["start", "soundboing"], heard);
        player.Step(9);
        player.Step(9);
        Assert.Equal(["start", "soundboing", "end", "over"], heard);
    }

    [Fact]
    public void ALoopTellsItsEventsInEveryRound()
    {
        var player = Player();
        player.Play(new Clip("beat", 0.5f, loops: true) { Events = [new ClipEvent(0.25f, "beat")] });
        for (var i = 0; i < 20; i++) player.Step(0.1f);
        // Twenty steps of 0.1 make 2 seconds, four rounds of 0.5, and no "over" among them.
        Assert.Equal(4, heard.Count);
    }
}
