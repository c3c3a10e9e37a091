/*
 * Builds the look and motion of the texts that float up in battle. Make fills hudUnitTextsPrefabs
 * with factories for words and numbers, and sets up the animator: it waits, pops at a hit and,
 * once LastHit is set, rises and fades away. The clips move the inner group, while the root keeps
 * its place.
 */
using SkiaSharp;

namespace TinAndThread;

public sealed partial class HudTextDisplayer
{
    /// <summary>
    /// Tags the state in which the texts leave. The Goes state, the rule against new hits and the
    /// AnimationStateBehaviour must all use the same number.
    /// </summary>
    const int Ending = 1;
    const float Rise = 130;

    /// <summary>A text that floats higher leaves the window.</summary>
    const float Ceiling = 120;

    /// <summary>For digits of 36 and of 48 pixels in a picture 720 high.</summary>
    const float Plain = 68, Grave = 91;

    /// <summary>A part of the whole life that hurts, in percent.</summary>
    const float Third = 100 / 3f;

    /// <summary>For the widest number, at the height to which it rises.</summary>
    static readonly Edges room = new(150, Ceiling + Rise, 150, 0);

    /// <summary>
    /// Starts at 1.45 times the size and settles to 1 within 0.16 seconds, fully opaque from the
    /// first moment.
    /// </summary>
    static readonly Clip pop = new("hit", 0.16f)
    {
        Values = [new("sx", (0, 1.45f), (0.16f, 1, Easing.Out)), new("sy", (0, 1.45f), (0.16f, 1, Easing.Out)), new("a", (0, 1))],
    };

    /// <summary>
    /// Rises by 130 over 0.85 seconds, but stays opaque until 0.55, so the fade takes the last 0.3.
    /// </summary>
    static readonly Clip goes = new("goes", 0.85f)
    {
        Values = [new("y", (0, 0), (0.85f, -Rise, Easing.Out)), new("a", (0, 1), (0.55f, 1), (0.85f, 0))],
    };

    /// <summary>What takes a good part of a life is larger; what pierces leans.</summary>
    static readonly List<HudUnitTextDamageFont> numbers = [new() { fontSize = Plain }, new() { fontSize = Grave, lifePercent = Third }, Piercing(Plain, 0), Piercing(Grave, Third)];
    /// <summary>
    /// Both entries have the larger size from the start, so the share of life makes no difference
    /// here.
    /// </summary>
    static readonly List<HudUnitTextDamageFont> criticals = [new() { fontSize = Grave }, Piercing(Grave, 0)];

    /// <summary>The second one is for what harms.</summary>
    static readonly List<HudUnitTextDamageFont> words = [new(), new() { fontAsset = Word(new(0xffffa08c)) }];

    public static HudTextDisplayer Make() => Ui.For<HudTextDisplayer>(group =>
    {
        // No layout may take back how far it has risen.
        var moving = Ui.Make(new CanvasGroup { BlocksInput = false }, [], new LayerLayout()).Fill();
        group.moving = moving;
        // Each entry makes a new label when called, while the lists of fonts are shared between
        // them.
        group.hudUnitTextsPrefabs =
        [
            () => Text(Word(Palette.Cream), words), () => Text(Word(new(0xffd9cbef)), words),
            () => Text(Number(new(0xff8fe86a)), numbers), () => Text(Number(Palette.Cream), numbers),
            () => Text(Number(new(0xffc58cf0)), numbers), () => Text(Number(new(0xffff9a4d)), numbers),
            () => Text(Number(new(0xffffb938)), numbers), () => Text(Number(new(0xff9fd4ff)), numbers),
            () => Text(Number(Palette.Gold), criticals),
        ];
        // Waits may leave as soon as LastHit is set, but Hit plays its pop to the end first. From
        // the last hit to Gone it takes 0.16 + 0.85 = 1.01 seconds.
        group.animator = new Animator(
            new AnimatorState("Waits") { Transitions = [new("Goes", When: IsLast)] },
            new AnimatorState("Hit", pop) { Transitions = [new("Goes", When: IsLast, AfterClip: true)] },
            new AnimatorState("Goes", goes) { Tag = Ending, Transitions = [new("Gone", AfterClip: true)] },
            new AnimatorState("Gone"))
        {
            // A hit can start the pop from any state but Goes, so texts on their way out are not
            // pulled back.
            FromAnywhere = [new("Hit", "Hit", animator => animator.State?.Tag != Ending)],
            Target = new ObjectChannels(moving.Object),
        };
        var root = Ui.Layers(moving).Size(600, 120).Floating(0.5f, 1);
        root.Object.Add(group.animator);
        root.Object.Add(new AnimationStateBehaviour(Ending));
        return root;
    });

    static bool IsLast(Animator animator) => animator.Is("LastHit");
    static HudUnitText Text(TextStyle style, List<HudUnitTextDamageFont> fonts)
    {
        var label = Ui.Text("", style).Aligned(Align.Centre).Fill();
        return label.With(new HudUnitText { textMesh = label, fontAssets = fonts });
    }

    /// <summary>
    /// The style leans through Italic; lifePercent is the share of life from which the entry is
    /// meant, with 0 for no minimum.
    /// </summary>
    static HudUnitTextDamageFont Piercing(float size, float lifePercent) => new()
    {
        fontSize = size, lifePercent = lifePercent, damageDifferentType = HudUnitTextDamageFont.DamageDifferentType.PIERCING,
        fontParamters = HudUnitTextDamageFont.FontParamters.Bold | HudUnitTextDamageFont.FontParamters.Italic,
    };

    static TextStyle Number(SKColor colour) => Style.Reward.Sized(Plain) with { Colour = colour };
    static TextStyle Word(SKColor colour) => Style.Title.Sized(36) with { Colour = colour };
}
