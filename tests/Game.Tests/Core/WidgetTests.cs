/*
 * Runs single widgets in a small world without the rest of the game. Place puts a component on an
 * object of its own, Run moves the world on in steps of 0.05 seconds, and the tests then compare
 * what the widget shows with how often it called back. Counters caught by lambdas tell whether an
 * end is reported once, twice or not at all. Times in the tests are sums over all calls of Run
 * since the widget began.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread.Tests;

public class WidgetTests
{
    readonly World world = new();

    /// <summary>
    /// The component under test is added after the others and before the object enters the world,
    /// so its neighbours are already there when it starts.
    /// </summary>
    T Place<T>(T component, params Component[] others) where T : Component
    {
        var thing = new SceneObject("thing", new RectTransform(), others);
        thing.Add(component);
        world.Scenes.Place(thing);
        return component;
    }

    void Run(float seconds)
    {
        // Rounding matters because 0.05 has no exact float: a quotient just under a whole number
        // would lose a step in the cast. Run(0.25f) makes 5 steps.
        for (var i = 0; i < (int)MathF.Round(seconds / 0.05f); i++) world.Step(0.05);
    }

    /// <summary>
    /// A bare item for the picker. It keeps the click action it is given, so a test can call Click
    /// in place of a finger.
    /// </summary>
    sealed class Word : Component, ISelectable<string>
    {
        public string Text = "";
        public bool IsSelected;
        public Action Click = () => { };

        public void Init(string t, bool selected, Action onClick) => (Text, IsSelected, Click) = (t, selected, onClick);
        public void OnSelect() => IsSelected = true;
        public void OnDeselect() => IsSelected = false;
    }

    [Fact]
    public void APickerKeepsOneSelectedAndUsesItsItemsAgain()
    {
        var container = new SceneObject("items", new RectTransform());
        world.Scenes.Place(container);
        var picker = Place(new Selector<string, Word> { prefab = new Template<Word>(() => new SceneObject("word", new RectTransform(), new Word()).Get<Word>()!), container = container });
        var chosen = new List<string>();
        picker.Init(["a", "b", "c", "d"], 1, (text, _) => chosen.Add(text));
        Assert.Equal("b", picker.selected!.Text);
        // Clicking what is already selected must not call back. The empty list also shows that the
        // first selection, made by Init, was not reported.
        picker.selected.Click();
        Assert.Empty(chosen);
        picker.Items[3].Click();
        Assert.Equal(["d"], chosen);
        Assert.Equal([false, false, false, true], picker.Items.Select(item => item.IsSelected));

        // Without an index nothing is selected. Two texts need two of the four items; the others
        // are switched off but stay in the container, ready for a longer list.
        picker.Init(["x", "y"]);
        Assert.Null(picker.selected);
        Assert.Equal([true, true, false, false], picker.Items.Select(item => item.Object.IsActive));
        Assert.Equal(4, container.Children.Count);
    }

    [Fact]
    public void RewardsAppearOneByOneOrAllAtOnce()
    {
        var rewards = Enumerable.Range(0, 5).Select(_ => Place(new Word())).ToArray();
        var row = Place(new UIRewardAnimationController());
        int appeared = 0, completed = 0, sounds = 0;
        row.OnAnimationRewardAppear += () => appeared++;
        row.OnAnimationCompleted += () => completed++;
        // A row without rewards must not report that it is complete.
        row.StartAnim();
        Assert.Equal(0, completed);
        foreach (var reward in rewards) row.AddReward(reward);
        row.StartAnim(() => sounds++);
        Assert.DoesNotContain(rewards, reward => reward.Object.IsActive);
        Run(0.25f);
        Assert.Equal(2, appeared);
        row.SkipAnim();
        row.SkipAnim();
        // Two rewards had appeared, and skipping adds all five again, which makes 7. The callback
        // ran only 3 times, so it isn't called for each skipped reward, and a skipped run doesn't
        // count as completed.
        Assert.Equal((7, 3, 0), (appeared, sounds, completed));
        Assert.All(rewards, reward => Assert.True(reward.Object.IsActive));
        row.StartAnim();
        Run(1);
        // A full run adds five appearances to the 7 and is the first to complete.
        Assert.Equal((12, 1), (appeared, completed));
    }

    [Fact]
    public void AFadeEndsInBlackAndTellsOnce()
    {
        var times = 0;
        var image = new Image();
        var fade = Place(new FadeLayer { background = image }, image);
        fade.StartFade(2, () => times++);
        Run(1);
        // Half of a fade of 2 seconds is 127.5 of 255, rounded to 128.
        Assert.Equal((128, 0), (image.Colour.Alpha, times));
        Run(2);
        // By now 3 seconds have passed, so the fade has had a second in which it could overshoot
        // or call back again.
        Assert.Equal((255, 1), (image.Colour.Alpha, times));
    }

    [Fact]
    public void AGroupTakesNoFingersWhileItAppears()
    {
        var group = new CanvasGroup();
        Place(new OpacityFadeIn { type = OpacityFadeIn.OpacityType.Canvas, autoFade = true }, group);
        Run(0.5f);
        // The range leaves room for a step more or less at the half of the fade.
        Assert.InRange(group.Opacity, 0.4f, 0.6f);
        Assert.False(group.BlocksInput);
        Run(1);
        Assert.Equal((1f, true), (group.Opacity, group.BlocksInput));
    }

    [Fact]
    public void WaitingDotsGoOnWhereTheyWere()
    {
        var label = new Label();
        var dots = Place(new RichTextDotsAnimation { text = label, key = "Wait{0}" }, label);
        Place(new TextProvider { PreferredLanguage = () => "en" });
        Run(0.1f);
        var seen = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            // Called by hand, so that each call is one change of the dots at the {0} in the key.
            dots.RefreshDots();
            seen.Add(label.Text);
        }
        Assert.Equal(4, seen.Distinct().Count());
        // The list must hold this exact text, so one of the four states has no dots at all.
        Assert.Contains("Wait", seen);
    }

    [Fact]
    public void AVideoShowsItsPicturesAndEndsOnceHoweverItEnds()
    {
        var screen = new Image();
        var overlay = Place(new VideoOverlay { screen = screen }, screen);
        var film = new VideoClip([new VideoShot("ui/card", 1), new VideoShot("ui/chip", 1, new Vector3(0, 0, 1), new Vector3(0, 0, 2))]);
        var ends = 0;
        overlay.PlayVideo(film, () => ends++);
        Run(1.5f);
        Assert.Equal("ui/chip", screen.Picture!.Id);
        // The second picture has run for half of its second, and the third number of its vectors
        // goes from 1 to 2, hence a scale of 1.5. The tolerance is a little more than the 0.05
        // that one step adds.
        Assert.Equal(1.5f, screen.Rect.Scale.X, 0.06f);
        Run(1);
        // The film of 2 seconds ended half a second ago, so this skip must not report a second
        // end. Below it is the other way round: the skip ends the film, and the 3 seconds after it
        // must add nothing.
        overlay.Skip();
        Assert.Equal(1, ends);
        overlay.PlayVideo(film, () => ends++);
        overlay.Skip();
        Run(3);
        Assert.Equal(2, ends);
    }

    [Theory, InlineData("../data/game/game"), InlineData("half")]
    public void AMissingOrDamagedVideoIsOverAtOnceAndNoNameLeadsOutOfTheContent(string name)
    {
        var folder = Directory.CreateTempSubdirectory("video");
        // The text breaks off inside a property name, so it can't be read as JSON. The other row
        // names a file outside the content folder.
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("video").FullName, "half.json"), "{\"Shots\": [{\"Pic");
        world.Content.Mount(folder.FullName);
        var video = new VideoRef { clipref = new AssetReference(name) };
        Assert.False(video.IsLoaded());
        video.Load();
        // A failed load counts as loaded, so whoever waits for the video goes on; the failure
        // shows as one error in the log.
        Assert.True(video.IsLoaded());
        Assert.Single(world.Log.Errors);
        var ends = 0;
        Place(new VideoOverlay { screen = Place(new Image()) }).PlayVideo(video.GetVideoClip()!, () => ends++);
        Run(0.1f);
        Assert.Equal(1, ends);
        Assert.Null(world.Content.Find("../README.md"));
        Assert.NotNull(world.Content.Find("text/README.md"));
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Web colours put alpha last, while SKColor takes it first: #FF000080 becomes 80FF0000. Three
    /// digits are doubled and opaque, and what can't be read becomes 0, fully transparent.
    /// </summary>
    [Theory]
    [InlineData("#FF000080", 0x80FF0000)]
    [InlineData("#0f0", 0xFF00FF00)]
    [InlineData("white", 0xFFFFFFFF)]
    [InlineData("#12", 0)]
    [InlineData("no colour", 0)]
    public void OutlinesTakeColoursAsWebPagesWriteThem(string text, uint colour)
    {
        var image = new UIImageWithOutline();
        image.SetOutlineColorFromHex(text);
        Assert.Equal(new SKColor(colour), image.OutlineColor);
    }

    [Fact]
    public void MaterialLoopsSkipWhatTheMaterialLacks()
    {
        var image = new Image();
        Place(new MaterialAnimator
        {
            animations =
            [
                new() { propertyName = "_Sparkle" },
                new() { propertyName = "_Flash", endValue = 1, duration = 1, delay = 1, loopType = MaterialAnimator.LoopType.Yoyo },
            ],
        }, image);
        Run(0.5f);
        // The delay of 1 second doesn't hold back the first rise, which is already half done after
        // 0.5 seconds. The later looks are at 2 and 3.5 seconds.
        Assert.InRange(image.Material.Flash, 0.4f, 0.6f);
        Run(1.5f);
        Assert.Equal(1, image.Material.Flash);
        Run(1.5f);
        Assert.InRange(image.Material.Flash, 0.4f, 0.6f);
        // The shared plain material must stay as it was, or every image that uses it would flash
        // too.
        Assert.Equal(0, Material.Plain.Flash);
        // One line after 70 steps: the lacking property is noted once, not at each step.
        Assert.Single(world.Log.Lines);
    }

    [Fact]
    public void ParticlesLiveAndStepThroughTheirPictures()
    {
        var system = new ParticleSystem { MaxParticles = 20_000, Burst = 10, Rate = 10, Duration = 1, Lifetime = new(1f, 1f), TilesX = 4, TilesY = 2 };
        Assert.Equal(ParticleSystem.LargestCount, system.MaxParticles);
        system.Play();
        Assert.Equal(10, system.Count);
        system.Step(0.5f);
        Assert.Equal(15, system.Count);
        // Half of a life of 1 second, times 4 x 2 pictures, is picture 4.
        Assert.Equal(4, system.FrameOf(system.Living[0]));
        system.Step(0.75f);
        // The ten of the burst are now 1.25 seconds old and gone. New ones come only until the
        // Duration of 1 second, which adds 5 to the 5 from before.
        Assert.Equal(10, system.Count);
        system.Step(2);
        Assert.Equal(0, system.Count);
    }

    [Fact]
    public void AFiguresMotionsAreSwitchedAndChainedByNumber()
    {
        var figure = new Figure(FigureLibrary.Current.LookIds.First());
        string[] motions = [.. MotionLibrary.Clips.Keys.Take(2)];
        var switcher = Place(new SkeletalAnimationUpdater { skeletonAnimation = figure, animationName = motions }, figure);
        Run(0.1f);
        switcher.SetNextAnimationId(0);
        switcher.SetNextAnimationLoop(true);
        switcher.SetAnimationId(1);
        Run(0.05f);
        Assert.Equal(motions[1], figure.Motion.Clip!.Name);
        // The argument is worked out before the run, from the clip that plays now. The extra 0.2
        // seconds carry it past its end into the motion set as next.
        Run(figure.Motion.Clip.Length + 0.2f);
        Assert.Equal((motions[0], true), (figure.Motion.Clip.Name, figure.Motion.Clip.Loops));
        // There are only two names, so number 9 stops the figure instead of failing.
        switcher.SetAnimationId(9);
        Run(0.05f);
        Assert.False(figure.Motion.IsPlaying);
    }

    [Fact]
    public void AnimatorStatesTellByTheirTag()
    {
        var clip = new Clip("wave", 0.3f);
        var animator = new Animator(new AnimatorState("rest") { Transitions = [new("wave", "go")] }, new AnimatorState("wave", clip) { Tag = 7, Transitions = [new("rest", AfterClip: true)] });
        var told = new List<string>();
        var behaviour = new AnimationStateBehaviour(7);
        behaviour.OnStateEnterCallback += (state, tag) => told.Add($"in {state.Name} {tag}");
        behaviour.OnStateExitCallback += (state, tag) => told.Add($"out {state.Name} {tag}");
        Place(behaviour, animator);
        Run(0.1f);
        animator.SetTrigger("go");
        Run(1);
        // Entering and leaving the state without the tag isn't told. The clip lasts 0.3 seconds
        // and the run 1, so a trigger that wasn't used up would start the wave again and add more
        // lines.
        Assert.Equal(["in wave 7", "out wave 7"], told);
        Assert.Equal((0.3f, 0f), (animator.GetDuration("wave"), animator.GetDuration("none")));
    }

    [Fact]
    public void SlowMachinesStartWithFewerLinesUntilThePlayerDecides()
    {
        world.Screen.Resize(2400, 1080);
        var display = Place(new GameResolutionUpdater
        {
            device = new(4000, 4),
            devicePerf =
            [
                new() { perfCategory = GameResolutionUpdater.PerfCategory.LOW, memorySize = new(0, 4000), processorCount = new(1, 4) },
                new() { perfCategory = GameResolutionUpdater.PerfCategory.HIGH, memorySize = new(4000, 99_000), processorCount = new(4, 99) },
            ],
        });
        Run(0.05f);
        // 4000 and 4 lie on the bounds of both categories, and LOW must win. The height drops to
        // 720 and the width keeps the shape: 2400 * 720 / 1080 = 1600.
        Assert.Equal((1600, 720), (world.Screen.Width, world.Screen.Height));
        display.SetLowResMode(false);
        Assert.Equal(1080, world.Screen.Height);
        display.Object.DestroyNow();
        // A new component on the same slow device must keep to the player's choice, so that choice
        // outlives the object it was made on.
        Place(new GameResolutionUpdater { devicePerf = display.devicePerf, device = display.device });
        Run(0.05f);
        Assert.Equal(1080, world.Screen.Height);
    }
}
