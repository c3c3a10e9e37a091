/*
 * Tests small scene components one at a time: a component is put into a headless scene, receives
 * frames, keys or collisions, and is judged by what it changes. Place wraps it in an object of its
 * own and returns it; tests that need parents or neighbours build their own tree.
 */
using SkiaSharp;

namespace TinAndThread.Tests;

public sealed class SceneScriptTests
{
    readonly HeadlessHost host = new(GameWorld.Create());

    T Place<T>(T component) where T : Component
    {
        host.World.Scenes.Place(new SceneObject("thing", component));
        return component;
    }

    [Fact]
    public void AnImageThatLeavesItsColourGroupTurnsWhiteOnce()
    {
        Image first = new(), second = new();
        host.World.Scenes.Place(new SceneObject("images", new RectTransform()) { new SceneObject("a", new RectTransform(), first), new SceneObject("b", new RectTransform(), second) });
        var assigner = Place(new ImageColorAssigner { primaryColorGroup = new() { color = SKColors.Red, images = [first, second] }, secondaryColorGroup = new(), tertiaryColorGroup = new() });
        Assert.Equal(SKColors.Red, second.Colour);
        // An image taken out of its group turns white at the next Apply. The blue set afterwards
        // survives another Apply, so the assigner lets go of it after that one time.
        assigner.primaryColorGroup!.images.Remove(second);
        assigner.Apply();
        Assert.Equal((SKColors.Red, SKColors.White), (first.Colour, second.Colour));
        second.Colour = SKColors.Blue;
        assigner.Apply();
        Assert.Equal(SKColors.Blue, second.Colour);
    }

    [Fact]
    public void PauseAlwaysReturnsToNormalSpeed()
    {
        Place(new PauseManager());
        // Starts at double speed to show that the second press sets 1 and doesn't bring back the
        // 2.
        host.World.Clock.Scale = 2;
        host.Press(Key.P);
        Assert.Equal(0, host.World.Clock.Scale);
        host.Press(Key.P);
        Assert.Equal(1, host.World.Clock.Scale);
    }

    /// <summary>
    /// The turns add up to 55 degrees. On a plain parent the effect must turn 55 back, on a
    /// mirrored one 55 the other way, because mirroring reverses the sense of its own rotation. In
    /// both cases its up must come out as (0, 1).
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AnEffectStaysUprightOnTurnedAndMirroredParents(float scaleX)
    {
        var effect = new SceneObject("effect", new NoRotationFX());
        var parent = new SceneObject("parent", new Transform { Rotation = 30, ScaleX = scaleX }) { effect };
        host.World.Scenes.Place(new SceneObject("root", new Transform { Rotation = 25 }) { parent });
        host.Run(2);
        var up = System.Numerics.Vector2.TransformNormal(System.Numerics.Vector2.UnitY, effect.Transform.World);
        Assert.Equal(0, up.X, 0.001);
        Assert.Equal(1, up.Y, 0.001);
    }

    [Fact]
    public void NumberKeysRaiseTheirEvents()
    {
        Place(new TenShooterGameEvents());
        var heard = new List<string>();
        GameEventChannel.Listen<NamedGameEvent>(raised => heard.Add(raised.eventName));
        host.Press(Key.D0);
        host.Press(Key.D7);
        Assert.Equal(["Event0", "Event7"], heard);
    }

    [Fact]
    public void OnlyProjectilesLeaveTheParachuteOpen()
    {
        var chute = new SceneObject("chute");
        var drop = Place(new AirDrop { chute = chute });
        drop.OnTriggerEntered(new SceneObject("bullet") { Layer = "Projectile" });
        Assert.True(chute.IsActive);
        // An object without the projectile layer, such as the floor, closes the parachute.
        drop.OnTriggerEntered(new SceneObject("floor"));
        Assert.False(chute.IsActive);
    }

    [Fact]
    public void VoicesSpeakAfterTheirDelayAndRespectTheLimits()
    {
        PlatformServices.Place();
        // Equal bounds make the random delay exactly 0.1 seconds. At 0.08 all is quiet; by 0.98
        // there was time for more than two voices, yet two is where the limit holds them.
        Place(new RandomVoicePlayer { voiceClips = [new SoundReference("battle/roar")], minDelay = 0.1f, maxDelay = 0.1f });
        host.RunSeconds(0.08f);
        Assert.Equal(0, host.World.Sound.PlayingCount);
        host.RunSeconds(0.9f);
        Assert.Equal(2, host.World.Sound.PlayingCount);
    }
}
