/*
 * Lets a skill, the start of a turn and a shake act on one player camera at once, and checks that
 * zoom and shake return to rest. The world is stepped by hand at 60 frames a second for four
 * seconds, long enough for the effects to run out.
 */
using System.Numerics;

namespace TinAndThread.Tests;

public class CameraTests
{
    /// <summary>A turn leans in while a blow zooms and both shake: the picture rests as it was before.</summary>
    [Fact]
    public void NothingIsLeftOfWhatSeveralDoToTheCamera()
    {
        var world = new World();
        var battle = new SceneObject("Battle");
        world.Scenes.Place(battle);
        var player = BattleCameras.Player.Place(battle);
        var rest = new Camera();
        _ = new SceneObject("Rest", rest);
        player.Init(rest, new SceneObject("Centre"), Easing.InOut, 0.5f);
        Figure actor = new("nut-knight"), target = new("dust-bunny") { FacesLeft = true };
        world.Scenes.Place(new SceneObject("Actor", actor));
        world.Scenes.Place(new SceneObject("Target", new Transform { Position = new Vector2(300, 0) }, target));

        SkillPlay.Start("heavy", actor, [target]);
        var (nearest, widest) = (0f, 0f);
        for (var frame = 0; frame < 240; frame++)
        {
            // The turn begins at 0.4 seconds and the shake four frames later, so they overlap with
            // the heavy blow.
            if (frame == 24) player.OnPlayerTurnStart();
            if (frame == 28) player.StartShake();
            world.Step(1 / 60.0);
            (nearest, widest) = (Math.Max(nearest, player.GetCamera().Zoom), Math.Max(widest, player.GetCamera().Shake.Length()));
        }
        // The peaks prove that the camera really zoomed and shook; without them a camera that
        // never moved would pass the checks for rest.
        Assert.True(nearest > 1.05f && widest > 5);
        Assert.Equal(1, player.GetCamera().Zoom, 0.001f);
        Assert.Equal(0, player.GetCamera().Shake.Length(), 0.01f);
    }
}
