using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The jar on the kitchen table, with the bear who waits for his jam.</summary>
static class FruitJarStage
{
    const float Kind = 62;

    /// <summary>So much of the tube is only seen in wide windows.</summary>
    const float TubeBeyond = 400;
    static readonly SKColor unknown = new(0xff54406e);

    [Template("scenes/minigames/fruit-jar")]
    static SceneObject Make()
    {
        var game = Ui.Make(new FruitMerger(), []).Fill();
        var bear = Ui.Figure("bear-medic", 400, 440).At(Align.BottomRight, -150, -92);
        bear.Figure.FacesLeft = true;
        var light = Ui.Glow(new(0x00ffd27a)).Size(1100, 1000).At(Align.Centre, 0, 60);
        var flare = light.With(new LightFeedback(light) { duration = 0.5f, intensityOne = 0.8f, intensityCurve = static t => MathF.Sin(MathF.PI * MathF.Sqrt(t)) });
        game.Merged += (kind, _) =>
        {
            flare.Play(MathF.Min(1, 0.2f + 0.12f * (int)kind));
            if (kind >= FruitType.Peach) bear.Figure.Play("cheer");
        };
        game.Lost += () => bear.Figure.Play("hurt-small");
        game.Ended += () => MinigameManager.GetInstance()?.Complete(game.Score);
        MinigameManager.GetInstance()?.Counts(() => game.Score, game.End);
        // The jar is seen whole in every window, and stands on the table that the kitchen shows at its lower edge.
        return Ui.Screen("Default", Room.Of("minigames/fruit/room").At(Align.Bottom), Room.Whole(Canvas.ReferenceSize,
            Ui.Picture("minigames/fruit/back", Canvas.ReferenceSize.X + TubeBeyond, Canvas.ReferenceSize.Y).At(Align.TopLeft, -TubeBeyond, 0), light, bear, Sign(game), game).At(Align.Bottom)).Object;
    }

    /// <summary>The jam so far, the best jar, and the fruits from the smallest to the largest: what was never made in this jar is only a shadow.</summary>
    static LayerLayout Sign(FruitMerger game)
    {
        var score = Ui.Text("0", Style.Reward.Sized(64)).Aligned(Align.Centre);
        var best = Ui.Text("", Style.Note.Sized(26)).Aligned(Align.Centre);
        var title = Ui.Text("FRUIT_JAM", Style.Title.Sized(32)).Aligned(Align.Centre);
        Image[] kinds = [.. FruitKind.Plain.Select(static kind => Ui.Picture(kind.Drawn("happy").Id, Kind, Kind))];
        game.ScoreChanged += () =>
        {
            score.Text = $"{game.Score}";
            if (game.Score > 0) Tween.Start(0.14f, t => score.Rect.Scale = new Vector2(1.25f - 0.25f * t)).Of(score.Object);
            else Begin();
        };
        game.Merged += (kind, _) => Discover(kinds[(int)kind]);
        game.Lost += () => title.Key = game.Left > 0 ? "FRUIT_JAM" : "FRUIT_LAST";
        return Ui.Panel(Ui.Column(2, title, score, best,
            Ui.Row(-8, [.. kinds[..6]]).Aligned(Align.Centre), Ui.Row(-8, [.. kinds[6..]]).Aligned(Align.Centre))).Width(390).At(Align.TopRight, -76, 120);

        void Begin()
        {
            title.Key = "FRUIT_JAM";
            best.Object.IsActive = Best > 0;
            best.Says("FRUIT_BEST", $"{Best}");
            for (var i = 0; i < kinds.Length; i++) kinds[i].Colour = FruitKind.All[i].DrawWeight > 0 ? SKColors.White : unknown;
        }
    }

    static void Discover(Image kind)
    {
        if (kind.Colour != unknown) return;
        kind.Colour = SKColors.White;
        PlaygroundSounds.Play("interface/star");
        Tween.Start(0.5f, t => kind.Rect.Scale = new Vector2(1 + 0.8f * (1 - Easing.Out.At(t)))).Of(kind.Object);
    }

    static int Best => GameDataManager.Current?.GetMinigameDataList().Values.FirstOrDefault(static minigame => minigame.AssetName == "fruit-jar") is { } jar
        ? UserInfo.Get()?.GetMinigameStatusManager().GetBestScore(jar.internalId) ?? 0 : 0;
}
