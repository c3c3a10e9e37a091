/*
 * Builds the two looks of the small unit icon, a square tile and a little card. Both prepare a
 * frame and a picture and pass them to Make, which adds ring, tick, padlock and marks, wires the
 * tap and the held tooltip, and creates the updater and the five states. The card then adds its
 * class icon, stars and power to the finished item. States and updater share the work: states
 * switch padlock, tick, ring, grey and opacity, the updater the other marks.
 */
namespace TinAndThread;

public partial class UnitMiniItem
{
    /// <summary>A square with the face; a ring and a tick when it is chosen, grey when it is out of the fight.</summary>
    public static UnitMiniItem Tile(float size = 84, bool showsHealth = false)
    {
        var icon = LoadedImage.Icon(size, size).Fill();
        var frame = Ui.Piece(Kit.Tile("common"), Ui.Layers(icon).Clipped(10).Fill(9.5f));
        return Make(frame, icon, size, size, Kit.Tile, showsHealth);
    }

    /// <summary>A small card with class, stars and strength, for lists to choose from.</summary>
    public static UnitMiniItem Card() => Card(showsHealth: false);

    public static UnitMiniItem Card(bool showsHealth)
    {
        const float width = 138, height = 196;
        var portrait = UnitPortrait.Make(faceSize: 88, faceTop: 34);
        var (stars, element) = (UIStarContainer.Row(19), LoadedImage.Icon(46, 46));
        var power = Ui.Text("", Style.Label.Sized(22) with { Colour = Palette.Gold });
        var strength = Ui.Row(5, Ui.Icon("sign-battle", 22), power).Aligned(Align.Centre).Height(28);
        var frame = Ui.Piece(Kit.Frame("common"),
            Ui.Layers(portrait, Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(245)).Height(110).Along(Align.Bottom),
                Ui.Column(0, stars, strength).Along(Align.Bottom, (4, 0, 4, 4))).Clipped(10).Fill(12));
        // Must come before the lines below, which change the item that it returns.
        var card = Make(frame, portrait, width, height, Kit.Frame, showsHealth, ringMargin: 5);
        // Goes on the frame itself, since it sticks out by 12 and the inner layers are clipped.
        frame.Object.Add(element.At(Align.TopLeft, -12, -12).Object);
        // Make puts the boost mark in the top left corner, where the class icon now sits, so it
        // moves to the bottom right. The cast holds with health too, as HPUpdater is a
        // BoostUpdater.
        card.GetUpdater<BoostUpdater>()!.boostIcon!.Get<Image>()!.At(Align.BottomRight, 10, -26);
        (card.stars, card.classIcon, card.power) = (stars, element, strength.With(ModifiedStat.Of(power, Palette.Gold)));
        return card;
    }

    static UnitMiniItem Make(Image frame, LoadedImage icon, float width, float height, Func<string, Piece> pieceOf, bool showsHealth, float ringMargin = -2)
    {
        // Marks grow with the width only up to 100: a tile of 84 gets a tick of about 35, a card
        // of 138 one of 42.
        var size = MathF.Min(width, 100);
        Image ring = Ui.Piece(Kit.FocusRing).Fill(ringMargin), bar = Ui.Piece(Kit.ThinBar("green")).Fill();
        SceneObject tick = Ui.Icon("mark-check", size * 0.42f).At(Align.TopRight, 8, -8), padlock = Ui.Icon("sign-lock", size * 0.5f).At(Align.Centre),
            boost = Ui.Icon("skill-attack-up", size * 0.4f).At(Align.TopLeft, -8, -8), hired = Ui.Icon("mark-person", size * 0.36f).At(Align.BottomLeft, -6, 4);
        var health = Ui.Piece(Kit.ThinTrack, bar).Height(14).Along(Align.Bottom, (4, 0, 4, -4));
        // No state touches these two, so they start hidden and wait for an updater to show them.
        boost.IsActive = hired.IsActive = false;
        // The health track joins only when it is asked for.
        foreach (var part in (SceneObject?[])[ring, showsHealth ? health : null, padlock, tick, boost, hired])
            if (part is not null) frame.Object.Add(part);
        // Captured by the tap action below and assigned right after it, before anyone can tap.
        UnitMiniItem item = null!;
        var tile = Ui.Touchable(() => item.OnClick(), frame).Size(width, height);
        // Replaces the default rarity frames with pieces of this look's own shape, in the order of
        // Rarity, by which InitBase picks one.
        item = tile.With(new UnitMiniItem
        {
            frame = frame, frameRarity = [.. Enum.GetNames<Rarity>().Select(name => pieceOf(name.ToLowerInvariant()))], icon = icon, multiState = tile.With(new MultiStateUI()),
            opacity = frame.With(new OpacityFadeIn { type = OpacityFadeIn.OpacityType.Canvas, fadeTime = 0.2f }),
        });
        HoldToolTipOpener.Cover(tile, item);
        frame.Group();
        item.updater = showsHealth ? new HPUpdater(item) { lifebar = bar, mercenaryIcon = hired, boostIcon = boost } : new BoostUpdater(item) { boostIcon = boost };
        // Indexed by UnitMiniItem.State, so the order must stay basic, locked, dead, selected,
        // hidden.
        item.states = [Look(), Look(isLocked: true), Look(isGrey: true), Look(isChosen: true), Look(isHidden: true)];
        return item;

        // Each look sets all the switches, so no trace of the former state remains. Locked and
        // dead are both grey; the padlock tells them apart.
        Action Look(bool isLocked = false, bool isGrey = false, bool isChosen = false, bool isHidden = false) => () =>
        {
            padlock.IsActive = isLocked;
            tick.IsActive = ring.Object.IsActive = isChosen;
            icon.icon!.OwnMaterial.Grey = isGrey || isLocked ? 1 : 0;
            frame.OwnMaterial.Opacity = isHidden ? 0.4f : 1;
        };
    }
}
