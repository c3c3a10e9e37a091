/*
 * Checks what gives a battle field its depth: the camera, the places of units, their size by
 * distance and the layers of the background. Small scenes are placed in a bare world, stepped by
 * Run, and their transforms are read afterwards. The test for the edges is different: it builds a
 * whole place in a host of its own and looks at the pixels drawn.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Tests;

public class BattleFieldTests
{
    readonly World world = new();

    /// <summary>
    /// Steps the world in slices of 0.05 seconds. The sum is a float, so rounding may add a step.
    /// </summary>
    void Run(float seconds)
    {
        for (var time = 0f; time < seconds; time += 0.05f) world.Step(0.05);
    }

    /// <summary>However it was moved and shaken meanwhile.</summary>
    [Fact]
    public void TheCameraComesBackToWhereItRests()
    {
        var field = BattleFields.Bare();
        world.Scenes.Place(field.Object);
        var player = BattleCameras.Player.Place(field.Object);
        var placement = field.GetCameraPlacement();
        player.Init(placement, field.CenterPoint, Easing.InOut, 0.5f);
        // Taken after Init, as that is the rest to which everything below has to lead back.
        var (rest, height) = (player.Transform.WorldPosition, player.GetCamera().Height);
        player.OnNewUnitTurn(rest + new Vector2(40, 0));
        Run(1);
        player.StartFocus(rest + new Vector2(300, 100), zoom: 2, time: 0.5f);
        player.StartShake();
        Run(1);
        // A zoom of 2 halves the height the camera sees. The shake is over by now and must not
        // have moved the position.
        Assert.Equal((rest + new Vector2(300, 100), height / 2), (player.Transform.WorldPosition, player.GetCamera().Height));
        player.EndFocus(0.2f);
        Run(1);
        // With no unit on turn, the 40 to the side from the first turn must be undone as well.
        player.OnNewUnitTurn(null);
        Run(1);
        Assert.Equal((rest, height), (player.Transform.WorldPosition, player.GetCamera().Height));
        Assert.Equal(0, player.GetCamera().Shake.Length(), 3);
    }

    [Theory, InlineData(1024, 768), InlineData(1280, 800), InlineData(1280, 720), InlineData(1600, 720)]
    public void NoEdgeOfAPlaceIsSeenFromNearby(int width, int height)
    {
        using var host = new HeadlessHost(GameWorld.Create(), width, height);
        var place = host.World.Assets.GetTemplate(Scenes.TemplateId("grounds/meadows"))!.Build();
        host.World.Scenes.Place(place);
        var field = place.Get<BattleSceneManager>()!;
        var player = BattleCameras.Player.Place(place);
        // The background becomes magenta, so that any spot the place doesn't cover shows up in the
        // picture.
        var placement = field.GetCameraPlacement();
        (placement.Background, placement.IsEnabled) = (SKColors.Magenta, false);
        player.Init(placement, field.CenterPoint, Easing.InOut, 0.5f);
        player.ComeNearer(1.25f);
        host.Run(5);
        using var picture = SKBitmap.FromImage(host.Picture());
        // Looks at six pixels, the left, middle and right of the top and bottom rows; for 1024 by
        // 768 these are x 0, 512 and 1023 at y 0 and 767.
        Assert.DoesNotContain(SKColors.Magenta, new[] { 0, height - 1 }.SelectMany(y => new[] { 0, width / 2, width - 1 }.Select(x => picture.GetPixel(x, y))));
    }

    /// <summary>A new team may come while the cut-in of the blow that felled the last one ends.</summary>
    [Fact]
    public void APlaceIsAsDeepAsBeforeTheCutIn()
    {
        var place = new BattleUnitSlot();
        var slot = new SlotSelecter { battleUnitSlot = place };
        world.Scenes.Place(new SceneObject("Place", new Transform { Y = 700 }, place));
        slot.ShiftZValue(UltimateSkillCinematicController.Z_SHIFT);
        // The place moves from 700 to 800 between the shift and its undoing. Its depth is minus
        // its Y, so it must end at -800, neither at the old -700 nor off by the shift.
        place.Place(new Vector2(0, 800));
        slot.ShiftZValue(-UltimateSkillCinematicController.Z_SHIFT);
        Assert.Equal(-800, place.Transform.Z);
    }

    /// <summary>What else changes its size is kept.</summary>
    [Fact]
    public void WhoStandsFurtherBackIsSmaller()
    {
        SceneObject Marker(float y, float scale) => new("Marker", new Transform { Y = y, Scale = new(scale) });
        SceneObject unit = new("Unit", new Transform { Y = 50 }), far = Marker(0, 0.5f), near = Marker(100, 1);
        var scaler = new BattleUnitScaler { farPoint = far, nearPoint = near };
        world.Scenes.Place(new SceneObject("Field", scaler) { far, near, unit });
        scaler.AddElement(unit.Transform);
        Run(0.2f);
        // Halfway between the markers, 50 of 100, gives the middle of 0.5 and 1.
        Assert.Equal(0.75f, unit.Transform.ScaleX);
        unit.Transform.Scale *= 2;
        // Beyond the far marker the size stays at 0.5 and shrinks no further. Times the doubling
        // from outside that makes 1.
        unit.Transform.Y = -30;
        Run(0.2f);
        Assert.Equal(1, unit.Transform.ScaleX, 3);
        scaler.RemoveElement(unit.Transform);
        // Once let go, the unit keeps only the doubling: the factor for distance is taken out
        // again.
        Assert.Equal(2, unit.Transform.ScaleX, 3);
    }

    [Fact]
    public void LayersGoAgainstTheCameraByTheirPartOfTheWay()
    {
        SceneObject camera = new("Camera", new Camera()), hill = new("Hill"), sky = new("Sky");
        var parallax = new Parallax { layers = [new() { layer = hill.Transform, displacementCoeff = new(0.5f) }, new() { layer = sky.Transform, displacementCoeff = default }] };
        world.Scenes.Place(new SceneObject("Field", parallax) { camera, hill, sky });
        // One run with the camera at its start, so that the way of 20 is measured from there. The
        // hill goes half of it in the other direction, and the sky with a part of zero stays.
        Run(0.1f);
        camera.Transform.X = 20;
        Run(0.1f);
        Assert.Equal((-10, 0), (hill.Transform.X, sky.Transform.X));
    }
}
