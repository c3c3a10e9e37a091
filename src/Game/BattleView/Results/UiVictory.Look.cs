/*
 * Builds the victory panel's object tree and lights its stars. Make fills the fields that Init,
 * ShowRank and the double loot methods use later, so they depend on it having run. While the tree
 * is built, Star and Reason each append to a list, and the order of those calls decides which
 * entry stands for the first, second and third star. ShowStars then compares an entry's index with
 * the number earned.
 */
namespace TinAndThread;

public sealed partial class UiVictory
{
    const float Missed = 0.55f;

    /// <summary>Where no stars are counted.</summary>
    SceneObject trophy = null!;
    SceneObject starRow = null!, reasonRow = null!;

    /// <summary>What each star is for.</summary>
    readonly List<(SceneObject Full, CanvasGroup Part)> reasons = [];

    /// <summary>Kept free from the start, so that no other button comes under a finger that is in a hurry.</summary>
    LayerLayout doublePlace = null!;
    Label stage = null!;
    /// <summary>
    /// Make adds these in reverse, so the pair at 590 comes after the pair at 795 among the
    /// children.
    /// </summary>
    readonly ResultToy[] toys = [ResultToy.Make(-590, 110), ResultToy.Make(590, 110), ResultToy.Make(-795, 60, 0.56f), ResultToy.Make(795, 60, 0.56f)];

    public static UiVictory Make(BattleResultScreen screen) => Ui.For<UiVictory>(panel =>
    {
        StackLayout arena, reasons;
        Button again;
        var content = Ui.Column(30,
            Ui.Column(14,
                panel.stage = Ui.Text("", Style.Note.Sized(30)).Aligned(Align.Centre),
                reasons = Ui.Row(30, panel.Reason("STAR_WON"), panel.Reason("STAR_ONE_FELL"), panel.Reason("STAR_NOBODY_FELL")).Aligned(Align.Centre)),
            panel.victoryObject2 = (panel.rewards = RewardCards.Make()).Object,
            arena = Ui.Row(24,
                panel.currentRank = Ui.Text("", Style.Note.Sized(30)),
                Ui.Icon("sign-play", 60),
                RankMedal.Make(panel.newRank = Ui.Text(""), 200)).Aligned(Align.Centre),
            Ui.Row(24,
                (panel.doublePlace = Ui.Layers(again = Ui.Button("DOUBLE_LOOT", Look.Reward, screen.OnDoubleLoot, "mark-sponsor", 96))).Share(),
                Ui.Button("CONTINUE", Look.Go, screen.OnContinue, height: 96).Share()).Pad(38, 12, 38, 0));
        // The local reasons is the row, not the list field of that name, which Reason fills.
        panel.reasonRow = reasons.Object;
        panel.arenaObjects = [arena.Object];
        // Only the button is listed, not doublePlace around it, so hiding the button leaves the
        // width of the row as it was.
        panel.doubleLoot = [again.Object];
        screen.costly.Add(again);
        // Arguments run from left to right, so starObjects holds left, middle, right, and two
        // earned stars light the left and the middle.
        panel.starRow = Ui.Layers(panel.Star(-186, 60, 168, -14), panel.Star(0, 0, 222, 0), panel.Star(186, 60, 168, 14)).Size(560, 240).At(Align.Top, 0, -282);
        // Shares its spot with the star row; ShowStars shows one or the other.
        panel.trophy = Ui.Icon("mark-trophy", 210).At(Align.Top, 0, -256);
        return Ui.Layers(
            Ui.Glow(new(0x96ffd27a)).Size(1720, 1160).At(Align.Centre, 0, -210),
            Ui.Make(new LightRays(), []).Size(2600, 2600).At(Align.Centre, 0, -210),
            Ui.Make(new Confetti(), []).Fill(),
            Ui.Layers([.. panel.toys.Reverse()]).Fill(),
            ResultFrame.Make("VICTORY", "orange", content, panel.starRow, panel.trophy));
    });

    /// <summary>An empty place with the star that is earned in it.</summary>
    LayerLayout Star(float x, float y, float size, float tilt)
    {
        var full = Ui.Picture("ui/star-full", size, size);
        starObjects.Add(full);
        var place = Ui.Layers(Ui.Picture("ui/star-empty", size, size), full).Size(size, size).At(Align.Top, x, y);
        // Turns the place rather than a picture, so the empty and the full star tilt together.
        place.Rect.Rotation = tilt;
        return place;
    }

    StackLayout Reason(string text)
    {
        var full = Ui.Picture("ui/star-full", 36, 36);
        var reason = Ui.Row(8, Ui.Layers(Ui.Picture("ui/star-empty", 36, 36), full).Size(36, 36), Ui.Text(text, Style.Note.Sized(25))).Aligned(Align.Centre);
        reasons.Add((full.Object, reason.Group()));
        return reason;
    }

    /// <summary>
    /// With counts true and 2 earned, the first two reasons are at full opacity and the third fades
    /// to Missed. An earned of 0 lights none, one above the list's length lights all.
    /// </summary>
    void ShowStars(bool counts, int earned)
    {
        (starRow.IsActive, reasonRow.IsActive, trophy.IsActive) = (counts, counts, !counts);
        for (var i = 0; i < reasons.Count; i++) (reasons[i].Full.IsActive, reasons[i].Part.Opacity) = (i < earned, i < earned ? 1 : Missed);
        for (var i = 0; i < starObjects.Count; i++)
        {
            // Without counts no star becomes active, so none starts its jump or its note behind
            // the trophy.
            starObjects[i].IsActive = counts && i < earned;
            if (starObjects[i].IsActive) WonStar.Appear(starObjects[i], i);
        }
    }
}
