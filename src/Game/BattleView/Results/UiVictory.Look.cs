namespace TinAndThread;

public sealed partial class UiVictory
{
    const float StarTime = 0.32f, BetweenStars = 0.28f;

    static readonly MenuSound starSound = new() { clip = new("interface/star") };

    /// <summary>Where no stars are counted.</summary>
    SceneObject trophy = null!;
    SceneObject starRow = null!;

    /// <summary>Kept free from the start, so that no other button comes under a finger that is in a hurry.</summary>
    LayerLayout doublePlace = null!;
    Label stage = null!;
    ResultToy left = null!, right = null!;

    public static UiVictory Make(BattleResultScreen screen) => Ui.For<UiVictory>(panel =>
    {
        StackLayout arena;
        Button again;
        var content = Ui.Column(30,
            panel.stage = Ui.Text("", Style.Note.Sized(30)).Aligned(Align.Centre),
            panel.victoryObject2 = (panel.rewards = RewardCards.Make()).Object,
            arena = Ui.Column(10,
                panel.currentRank = Ui.Text("", Style.Note.Sized(30)).Aligned(Align.Centre),
                Ui.Row(0, RankMedal.Make(panel.newRank = Ui.Text(""), 200)).Aligned(Align.Centre)),
            Ui.Row(24,
                (panel.doublePlace = Ui.Layers(again = Ui.Button("DOUBLE_LOOT", Look.Reward, screen.OnDoubleLoot, "mark-sponsor", 96))).Share(),
                Ui.Button("CONTINUE", Look.Go, screen.OnContinue, height: 96).Share()).Pad(38, 12, 38, 0));
        panel.arenaObjects = [arena.Object];
        panel.doubleLoot = [again.Object];
        panel.starRow = Ui.Layers(panel.Star(-186, 60, 168, -14), panel.Star(0, 0, 222, 0), panel.Star(186, 60, 168, 14)).Size(560, 240).At(Align.Top, 0, -282);
        panel.trophy = Ui.Icon("mark-trophy", 210).At(Align.Top, 0, -256);
        return Ui.Layers(
            Ui.Glow(new(0x96ffd27a)).Size(1720, 1160).At(Align.Centre, 0, -210),
            Ui.Make(new LightRays(), []).Size(2600, 2600).At(Align.Centre, 0, -210),
            Ui.Make(new Confetti(), []).Fill(),
            panel.left = ResultToy.Make(-640, 90),
            panel.right = ResultToy.Make(640, 90),
            ResultFrame.Make("VICTORY", "orange", content, panel.starRow, panel.trophy));
    });

    /// <summary>An empty place with the star that is earned in it.</summary>
    LayerLayout Star(float x, float y, float size, float tilt)
    {
        var full = Ui.Picture("ui/star-full", size, size);
        starObjects.Add(full);
        var place = Ui.Layers(Ui.Picture("ui/star-empty", size, size), full).Size(size, size).At(Align.Top, x, y);
        place.Rect.Rotation = tilt;
        return place;
    }

    void ShowStars(bool counts, int earned)
    {
        (starRow.IsActive, trophy.IsActive) = (counts, !counts);
        for (var i = 0; i < starObjects.Count; i++)
        {
            var star = starObjects[i];
            star.IsActive = counts && i < earned;
            if (!star.IsActive) continue;
            star.Transform.Scale = default;
            Tween.Value(0, 1, StarTime, size => star.Transform.Scale = new(size)).Ease(Easing.BackOut).Delay(0.3f + i * BetweenStars).Of(star)
                .Then(static () => SoundManager.GetInstance()?.PlayMenuSound(starSound));
        }
    }
}
