/*
 * Builds the large unit card in code and hands its parts to a new UnitItem. The portrait, a dark
 * fade, the stars, name and strength lie clipped inside the frame, while class icon, level and
 * padlock are added outside the clipping. Four Look actions become the card's states, and
 * UnitItem.Init later picks one of them by its State.
 */
using SkiaSharp;

namespace TinAndThread;

public partial class UnitItem
{
    /// <summary>
    /// The frame is always SmallCardHeight tall; the 64 more of CardHeight leave room below it for
    /// the shard bar.
    /// </summary>
    public const float CardWidth = 204, CardHeight = 350, SmallCardHeight = 286;

    static readonly SKColor shade = new(0xff1b1433), night = new(0xff241b46);

    /// <summary>As in the heroes' cabinet, with the shards below when they are asked for.</summary>
    public static UnitItem Card(bool withShards = true)
    {
        var portrait = UnitPortrait.Make(faceSize: 128, faceTop: 50);
        UIStarContainer stars = UIStarContainer.Row(30);
        Label name = Ui.Text("", Style.Label.Sized(24)).Aligned(Align.Centre).Shrinks(14).Height(34),
            power = Ui.Text("", Style.Label.Sized(24) with { Colour = Palette.Gold }), level = Ui.Text("", Style.Label.Sized(25)).Aligned(Align.Centre).Shrinks(16);
        (name.Wraps, name.MostLines) = (true, 2);
        var unlock = Ui.Tag("UNIT_UNLOCK", "orange", 26);
        StackLayout strength = Ui.Row(6, Ui.Icon("sign-battle", 26), power).Aligned(Align.Centre).Height(32);
        SceneObject levelChip = Ui.Piece(Kit.Chip, level.In((6, 0))).Size(66, 42).At(Align.TopRight, 6, -8), padlock = Ui.Icon("sign-lock", 54).At(Align.TopRight, 4, -14);
        var element = LoadedImage.Icon(58, 58);
        // Only the inner layers are clipped. The three last parts have offsets that reach over the
        // edge of the frame and would be cut off inside them.
        var frame = Ui.Piece(Kit.Frame("common"),
            Ui.Layers(portrait, Ui.Fade(shade.WithAlpha(0), shade.WithAlpha(245)).Height(176).Along(Align.Bottom),
                Ui.Column(0, stars, Ui.Row(0, unlock).Aligned(Align.Centre), name, strength).Along(Align.Bottom, (6, 0, 6, 6))).Clipped(12).Fill(14),
            element.At(Align.TopLeft, -10, -10), levelChip, padlock).Height(SmallCardHeight).Along(Align.Top);
        SceneObject call = Badge.Mark(isUpgrade: true).At(Align.TopRight), whisper = Ui.Icon("aim-advantage", 38).At(Align.TopRight, -10, 10);
        // With shards the badge sits near the lower edge of the frame, 278 down of 286; without
        // them it goes to the top corner.
        SceneObject badge = Ui.Layers(call, whisper).At(Align.TopRight, 10, withShards ? 278 : 36), glow = Ui.Glow(Palette.Gold).Fill(-120).Object;
        // Stays null when no shards are asked for, and the card then skips its shard display.
        var shards = withShards ? ShardCount.Bar(164) : null;
        var content = Ui.Layers(glow, frame, shards?.At(Align.Bottom, 6, -2), badge);
        // The touch action needs the card before it exists. It captures the variable, not its
        // value, so the assignment below is what a tap will find.
        UnitItem card = null!;
        var item = Ui.Touchable(() => card.OnClick(), content).Size(CardWidth, withShards ? CardHeight : SmallCardHeight);
        card = item.With(new UnitItem
        {
            content = content, frame = frame, icon = portrait, stars = stars, classIcon = element, nameText = name, badge = badge, call = call, whisper = whisper, shard = shards,
            power = strength.With(ModifiedStat.Of(power, Palette.Gold)), lvl = level.With(ModifiedStat.Of(level, Palette.Cream)),
            opacity = content.With(new OpacityFadeIn { type = OpacityFadeIn.OpacityType.Canvas, fadeTime = 0.2f }), multiState = item.With(new MultiStateUI()),
        });
        content.Group();
        // The order must follow UnitItem.State, which is used as the index: owned, available,
        // locked, empty.
        card.states =
        [
            Look(isOwned: true), Look(canUnlock: true), Look(isLocked: true), Look(),
        ];
        return card;

        // Sets every switch, on or off, so a reused card can go from any state to any other
        // without a reset. From owned to locked, for example, level and strength vanish, the
        // padlock appears and the portrait turns into a shadow.
        Action Look(bool isOwned = false, bool canUnlock = false, bool isLocked = false) => () =>
        {
            levelChip.IsActive = strength.Object.IsActive = isOwned;
            unlock.Object.IsActive = glow.IsActive = canUnlock;
            padlock.IsActive = isLocked;
            element.Object.IsActive = isOwned || canUnlock || isLocked;
            portrait.SetShadow(isLocked ? night : null);
        };
    }
}
