/*
 * Checks the figures from their skeletons and palettes up to their motions on a stage. The first
 * tests ask FigureLibrary for looks and compare places, colours and sprites directly. Others paint
 * pictures and compare their pixels. The last ones place a Figure in a HeadlessHost, play motions
 * and follow it frame by frame.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class FigureTests
{
    /// <summary>The numbers come from the tool that builds the figures.</summary>
    [Theory]
    [InlineData("tin-soldier", "strike", "eyes", "eyes/bold", 1.130f, -0.074f, 0.079f, 1.064f, 0.298f, -175.348f)]
    [InlineData("tin-soldier", "strike", "weapon", "weapon/cork-rifle-fired", 1.024f, -0.101f, 0.108f, 0.965f, -21.438f, -69.965f)]
    [InlineData("crane-archer", "windup", "back", "back/paper-wings", 1.132f, -0.205f, 0.220f, 1.055f, -45.306f, -85.992f)]
    [InlineData("crane-archer", "windup", "offhand", "weapon/twig-bow-drawn", 1.030f, -0.017f, 0.018f, 0.960f, 72.448f, -112.801f)]
    [InlineData("can-king", "hurt", "hat", "hat/lid-crown", 0.975f, -0.447f, 0.434f, 1.005f, -76.069f, -225.730f)]
    [InlineData("moth", "flap", "wingF", "wing/moth-near", 0.795f, -0.423f, 0.469f, 0.883f, -26.000f, -173.000f)]
    public void PartsLieWhereTheyWereDrawn(string name, string poseName, string slot, string part, float a, float b, float c, float d, float x, float y)
    {
        var look = FigureLibrary.Current.GetLook(name);
        var pose = look.GetPose(poseName);
        // One matrix per slot; Skeleton.Place fills the array, and a slot's number in the rig is
        // its index.
        var places = new Matrix3x2[look.Rig.Slots.Count];
        Skeleton.Place(look, pose, places);
        var number = look.Rig.Find(slot);
        // A pose may swap the sprite of a slot, as the fired rifle in the strike, so the part is
        // checked before its place.
        Assert.Equal(part, look.Sprites[look.SpriteIn(pose, number)].Part.Id);
        float[] expected = [a, b, c, d, x, y];
        var found = places[number];
        float[] actual = [found.M11, found.M12, found.M21, found.M22, found.M31, found.M32];
        // The first four numbers hold turn, scale and slant, the last two the shift; both are held
        // to the same 0.02.
        for (var i = 0; i < 6; i++) Assert.Equal(expected[i], actual[i], 0.02f);
    }

    [Fact]
    public void ShadesAndLightsFollowFromTheBaseColour()
    {
        // Only the base is given. Its shade and light, and the far variants, are derived from it,
        // while ink comes from the palette itself.
        var palette = new FigurePalette(new Dictionary<string, string> { ["base"] = "#E4483A" });
        string[] expected = ["#C82827", "#FE8668", "#311A46", "#C03834", "#A81F23", "#3A2A52"];
        string[] found = [palette["base-s"], palette["base-l"], palette["ink-s"], palette.Far()["base"], palette.Far()["base-s"], palette.Far()["ink"]];
        foreach (var (wanted, got) in expected.Zip(found)) Assert.True(Distance(wanted, got) <= 2, $"{got} instead of {wanted}");
    }

    [Fact]
    public void EveryLookCanTakeAllItsPoses()
    {
        foreach (var id in FigureLibrary.Current.LookIds)
        {
            var look = FigureLibrary.Current.GetLook(id);
            // GetLook answers with another look when the wanted one is not built, so comparing the
            // ids is what reveals a broken figure.
            Assert.True(look.Id == id, $"{id} is not built: {look.Id} stands in for it.");
            Assert.True(look.Sprites.Count > 3, id);
            // Counting begins at slot 1 and leaves out slot 0. A negative sprite number means that
            // the slot is empty in that pose; more than three must be filled.
            foreach (var pose in (string[])["idle", "windup", "strike", "cast", "hurt", "victory", "fall"])
                Assert.True(Enumerable.Range(1, look.Rig.Slots.Count - 1).Count(slot => look.SpriteIn(look.GetPose(pose), slot) >= 0) > 3, $"{id} {pose}");
        }
    }

    [Fact]
    public void EveryMoodHasAPortraitOfItsOwn()
    {
        var portraits = ((string[])["", "/laughing", "/angry", "/emotional"]).Select(mood => Pixels($"faces/rag-witch{mood}")).ToArray();
        // The inner loop stops before i, so each pair is compared once and no portrait with
        // itself.
        for (var i = 0; i < portraits.Length; i++)
            for (var other = 0; other < i; other++) Assert.False(portraits[i].SequenceEqual(portraits[other]), $"{i} looks like {other}");
        // A misspelt mood must be reported as missing rather than pass for an existing picture.
        Assert.False(Pictures.Exists("faces/rag-witch/lauhging"));
    }

    [Theory]
    [InlineData("nut-knight/strike")]
    [InlineData("crane-archer/fall")]
    [InlineData("plughole-kraken/hurt")]
    public void NothingOfAPoseIsCutOff(string figure)
    {
        var pixels = Pixels($"figures/{figure}");
        // Walks the four edges at once: top row, bottom row from its end, left column and right
        // column. Any alpha above zero there means that the pose touches the border.
        for (var i = 0; i < Side; i++)
            Assert.True(pixels[i].Alpha + pixels[^(i + 1)].Alpha + pixels[i * Side].Alpha + pixels[i * Side + Side - 1].Alpha == 0, $"cut at {i}");
    }

    const int Side = 96;

    /// <summary>
    /// The pixels come row by row, so the one at (x, y) has the index y * Side + x.
    /// </summary>
    static SKColor[] Pixels(string picture)
    {
        using var bitmap = SKBitmap.FromImage(Pictures.Get(picture).Raster(Side, Side));
        return bitmap.Pixels;
    }

    [Fact]
    public void MotionsFollowEachOtherWithoutAJumpAndLeadHome()
    {
        using var host = new HeadlessHost();
        var figure = new Figure("tin-soldier") { Front = new Vector2(500, 300) };
        host.World.Scenes.Place(new SceneObject("Toy", new Transform { X = 100, Y = 300 }, figure));
        // Carried over from one motion to the next, so the joints between motions are held to the
        // same limit as the frames within them.
        var last = figure.Ground;
        foreach (var motion in (string[])["step", "windup", "strike", "recoil"])
        {
            figure.Play(motion);
            for (var frame = 0; frame < 24; frame++)
            {
                host.Run();
                Assert.True(Vector2.Distance(last, figure.Ground) < 90, $"{motion} jumps from {last} to {figure.Ground}");
                last = figure.Ground;
            }
            // After the strike the toy must still stand near its Front at x = 500; the recoil that
            // follows brings it home.
            if (motion == "strike") Assert.InRange(figure.Ground.X, 500, 560);
        }
        Assert.Equal(new Vector2(100, 300), figure.Ground);
    }

    [Fact]
    public void WhoListensToAFigureHearsItInAnotherLook()
    {
        using var host = new HeadlessHost();
        var figure = new Figure("tin-soldier");
        host.World.Scenes.Place(new SceneObject("Toy", figure));
        var ends = 0;
        // Subscribed before the look changes, so the same Motion has to serve the new look, and
        // its end must be heard exactly once.
        figure.Motion.Ended += _ => ends++;
        figure.Look = FigureLibrary.Current.GetLook("nut-knight");
        figure.Play("windup");
        host.RunSeconds(3);
        Assert.Equal(1, ends);
    }

    /// <summary>Whatever the body does meanwhile, and whichever way it faces.</summary>
    [Theory]
    [InlineData("armF", 400, -300, false)]
    [InlineData("armB", 400, 160, false)]
    [InlineData("armF", -400, -100, true)]
    public void AnArmReachesForItsAim(string arm, float x, float y, bool facesLeft)
    {
        using var host = new HeadlessHost();
        var figure = new Figure("tin-soldier") { FacesLeft = facesLeft };
        host.World.Scenes.Place(new SceneObject("Toy", new Transform { X = 100, Y = 300 }, figure));
        // The aim is given relative to a point 100 above the toy's ground: 400 and -300 make the
        // target (500, -100).
        var reach = new ArmReach(figure, arm, 20) { Target = new Vector2(100 + x, 200 + y), Weight = 1 };
        figure.Play("strike");
        // The strike moves body and arms meanwhile, so the reach has to hold against the pose.
        for (var frame = 0; frame < 40; frame++) host.Run();
        var shoulder = figure.PlaceOf(arm)!.Value.Translation;
        // A dot product above 0.98 means that the palm lies within about 11 degrees of the line
        // from shoulder to target.
        Assert.True(Vector2.Dot(Vector2.Normalize(reach.Palm - shoulder), Vector2.Normalize(reach.Target - shoulder)) > 0.98f, $"{reach.Palm} from {shoulder} for {reach.Target}");
        Assert.True(Vector2.Distance(reach.Palm, reach.Hand) < 12, $"{reach.Palm} instead of {reach.Hand}");
    }

    /// <summary>
    /// Takes the largest difference of a channel, so the limit of 2 holds for red, green and blue
    /// separately.
    /// </summary>
    static int Distance(string one, string other)
    {
        SKColor a = SKColor.Parse(one), b = SKColor.Parse(other);
        return Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
    }
}
