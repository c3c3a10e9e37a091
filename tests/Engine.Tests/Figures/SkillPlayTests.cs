/*
 * Plays skills between three toys and checks their hits, their end and what they leave behind. The
 * constructor places a camera, an actor on the left and two targets on the right. Start attaches
 * listeners that write hits and the end into heard, so order and number can be compared after the
 * host or the world has run on.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class SkillPlayTests
{
    readonly HeadlessHost host = new();
    readonly Figure actor, first, second;
    readonly List<string> heard = [];

    public SkillPlayTests()
    {
        host.World.Scenes.Place(new SceneObject("Camera", new Transform { X = 640, Y = 360 }, new Camera()));
        (actor, first, second) = (Stand("volt-robot", 300), Stand("dust-bunny", 800), Stand("moth", 1000));
    }

    Figure Stand(string look, float x)
    {
        // Toys right of 500 face left, so the targets look towards the actor at 300.
        var figure = new Figure(look) { FacesLeft = x > 500 };
        host.World.Scenes.Place(new SceneObject(look, new Transform { X = x, Y = 500 }, figure));
        return figure;
    }

    SkillPlay Start(string skill)
    {
        var play = SkillPlay.Start(skill, actor, [first, second]);
        // Attached once SkillPlay.Start has returned, so the tests rely on hits coming in later
        // frames.
        play.Happened += (happening, subject) => { if (happening.Name == "hit") heard.Add(subject?.Object.Name ?? "nobody"); };
        play.Completed += () => heard.Add("over");
        return play;
    }

    [Fact]
    public void HitsEachTargetOnceThenEndsOnceAndLeavesTheCameraAlone()
    {
        Start("chain");
        Assert.Empty(heard);
        host.RunSeconds(4);
        Assert.Equal(["dust-bunny", "moth", "over"], heard);
        // The skill may move the camera while it runs but must bring shake and zoom back to rest.
        Assert.Equal((Vector2.Zero, 1f), (Camera.Main!.Shake, Camera.Main.Zoom));
        // The play is looked up by the skill's name and must have removed its own object.
        Assert.Null(host.World.Scenes.Find("chain"));
        Assert.Empty(host.World.Log.Errors);
    }

    [Fact]
    public void EndsWhenTheActorIsTakenAwayMeanwhile()
    {
        Start("rocket");
        host.Run(5);
        // The skill loses its actor after five frames; it must still report its end once, without
        // a hit.
        actor.Object.Destroy();
        host.Run(5);
        Assert.Equal(["over"], heard);
    }

    [Fact]
    public void EverySkillAndMotionComesToItsEndAtAnyFrameLength()
    {
        var ended = 0;
        foreach (var name in SkillClip.Names)
        {
            SkillPlay.Start(name, actor, [first]).Completed += () => ended++;
            // Twenty long and forty short steps give each skill 2.52 seconds, in uneven frames
            // that may leap over several moments of its clip.
            for (var i = 0; i < 60; i++) host.World.Step(i % 3 == 0 ? 0.1 : 0.013);
        }
        Assert.Equal(SkillClip.Names.Count(), ended);
        Assert.Empty(host.World.Log.Errors);
    }

    /// <summary>Snow lies under whoever stands in the ice.</summary>
    [Fact]
    public void IceIsSeenOnlyRoundWhomTheSkillFreezes()
    {
        // Moved away from the first target, so that ice round the second does not reach under the
        // spared one.
        second.Transform.X = 1200;
        SkillPlay.Start("freeze", actor, [first, second], spared: [first]);
        host.RunSeconds(0.9f);
        using var picture = SKBitmap.FromImage(host.Picture());
        Assert.Equal((false, true), (StandsInSnow(first), StandsInSnow(second)));

        bool StandsInSnow(Figure figure)
        {
            // Looks ten units below the figure's position, where the ground shows; a green value
            // above 200 is taken for snow.
            var under = Camera.Main!.ToScreen(figure.Transform.WorldPosition + new Vector2(0, 10));
            return picture.GetPixel((int)under.X, (int)under.Y).Green > 200;
        }
    }
}
