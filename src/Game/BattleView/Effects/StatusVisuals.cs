/*
 * Builds the templates for the visuals of status effects and adds them to the world's assets under
 * the status folder. Provide registers three kinds: lasting pictures from the table, changes of
 * the figure's size or colour, and signs that rise once. Each template builds new objects when it
 * is asked for one. The lasting ones and the changes share the animator of ComesAndGoes, whose
 * clips drive either the scale of a body or, through Strength, a modifier.
 */
using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>How lasting effects are seen on a unit: some stay with it, of the others a sign rises when they come.</summary>
public static class StatusVisuals
{
    const float SignSize = 84;
    /// <summary>
    /// Alpha out of 255, so a full tint covers a little under three fifths.
    /// </summary>
    const byte Tint = 150;

    /// <summary>One picture of a visual: art, colour, place and size.</summary>
    readonly record struct Piece(string Art, string Colour, float X = 0, float Y = 0, float Size = 1, float Opacity = 1);

    /// <summary>
    /// Keys are the template names below the status folder. Each entry gives the layer, the looping
    /// clip while the effect lasts, and the pictures with their offsets from the body.
    /// </summary>
    static readonly Dictionary<string, (FxLayerEnum Layer, Clip Life, Piece[] Pieces)> lasting = new()
    {
        ["freeze"] = (FxLayerEnum.BottomFront, Sway(1.6f, 0, 0.01f), [new("ice-block", "ice")]),
        ["shield"] = (FxLayerEnum.MiddleFront, Sway(1.8f, 0, 0.03f), [new("bubble", "water", Y: -4, Size: 0.96f, Opacity: 0.6f)]),
        ["stun"] = (FxLayerEnum.TopFront, Sway(0.9f, 55, 0), [new("state-stun", "electric", -34, -8, 0.55f), new("state-stun", "electric", 34, 6, 0.45f)]),
        ["burn"] = (FxLayerEnum.BottomFront, Sway(0.45f, 0, 0.12f), [new("state-burn", "fire", -72, -26, 0.7f), new("state-burn", "fire", 6, -14, 0.55f), new("state-burn", "fire", 76, -26, 0.75f)]),
        ["poison"] = (FxLayerEnum.BottomFront, Sway(1.1f, 6, 0.14f), [new("blob", "nature", -98, -84, 0.5f), new("blob", "nature", 96, -104, 0.65f), new("blob", "nature", 112, -62, 0.4f)]),
        [RecordVisuals.Changed] = (FxLayerEnum.BottomFront, Sway(1, 0, 0), []),
        ["bound"] = (FxLayerEnum.MiddleFront, Sway(1.3f, 3, 0.05f), [new("thread", "darkness", Y: -18, Size: 0.82f), new("thread", "darkness", Y: 26, Size: 0.86f), new("state-lock", "gold", 0, 38, 0.42f)]),
        ["fear"] = (FxLayerEnum.TopFront, Sway(1.4f, 14, 0.12f), [new("ghost", "darkness", -92, 2, 0.26f), new("ghost", "darkness", 96, -16, 0.32f)]),
        ["bomb"] = (FxLayerEnum.BottomFront, Sway(0.5f, 0, 0.14f), [new("thing-bomb", "fire", 96, -32, 1.1f)]),
        ["regeneration"] = (FxLayerEnum.BottomFront, Sway(1.2f, 5, 0.16f), [new("heal-cross", "nature", -104, -74, 0.42f), new("heal-cross", "nature", 100, -106, 0.5f), new("heal-cross", "nature", 114, -50, 0.32f)]),
        ["taunt"] = (FxLayerEnum.BottomBack, Sway(0.8f, 0, 0.1f), [new("ring-foe", "red")]),
        ["undying"] = (FxLayerEnum.TopFront, Sway(1.6f, 0, 0.2f), [new("ring-own", "gold", 0, -22, 0.46f)]),
        ["hidden"] = (FxLayerEnum.BottomFront, Sway(1.8f, 9, 0.06f), [new("puff-dust", "wind", -74, -26, 0.9f), new("puff-dust", "wind", 70, -22, 1), new("puff-dust", "wind", 0, -10, 0.8f)]),
    };

    public static void Provide(World world)
    {
        foreach (var name in lasting.Keys) world.Assets.Add(new Template(RecordVisuals.StatusFolder + name, () => Lasting(name)));
        // The default colour has alpha 0, so these two change only the size.
        AddChange("larger", 1.25f, default);
        AddChange("smaller", 0.75f, default);
        // The other way round: size 1 leaves the figure as large as it is and only the colour
        // acts.
        foreach (var colour in EffectArt.ColourNames) AddChange($"tint-{colour}", 1, EffectArt.GetColour(colour).WithAlpha(Tint));
        // The name keeps its folder but loses the root and the ending: art/states/x.svg becomes
        // states/x.
        foreach (var sign in world.Content.Files("art/states", "*.svg").Select(static file => Path.ChangeExtension(file, null)["art/".Length..]))
            world.Assets.Add(new Template(RecordVisuals.StatusFolder + sign, () => Sign(sign)));

        void AddChange(string name, float size, SKColor colour) => world.Assets.Add(new Template(RecordVisuals.StatusFolder + name, () => Change(name, size, colour)));
    }

    static SceneObject Lasting(string name)
    {
        // The name has to be a key of the table, or this throws; Provide passes only its keys.
        var (layer, life, pieces) = lasting[name];
        var body = Body(pieces);
        var animator = ComesAndGoes(life, new ObjectChannels(body));
        // Only the shield gets the behaviour that also has a sound for absorbing.
        var behaviour = name == "shield" ? new SkillEffectFxAbsorb { absorbSound = ClipSounds.Make("shield") } : new SkillEffectFx();
        (behaviour.animator, behaviour.fitsTarget) = (animator, true);
        var visual = Visual(name, behaviour, animator, layer, body);
        // This entry has no pictures of its own; what is seen comes from the changer added here.
        if (name == RecordVisuals.Changed) visual.Add(new UnitVisualChanger());
        return visual;
    }

    /// <summary>The figure itself becomes another size or takes on a colour, bit by bit.</summary>
    static SceneObject Change(string name, float size, SKColor colour)
    {
        var modifier = new SkillFxUnitModifier();
        var animator = ComesAndGoes(Sway(1, 0, 0), new Strength(strength =>
        {
            // Strength 0 is the figure as it was, 1 the full change: for 0.75 at half strength the
            // scale is 1 - 0.25 * 0.5 = 0.875.
            modifier.scale = new(1 + (size - 1) * strength);
            // BackOut shoots past its goal, so the strength goes briefly above 1 or below 0.
            // Without the clamp the byte could wrap round and the colour would flicker.
            modifier.color = colour.WithAlpha((byte)Math.Clamp(colour.Alpha * strength, 0, 255));
        }));
        return new SceneObject(name, new SkillEffectFx { animator = animator }, animator, modifier);
    }

    /// <summary>
    /// Hidden waits for Appear, and Stay loops until Disappear. Disappear is also heard during
    /// Appear, so an effect that ends early need not finish growing. The last state leads back to
    /// Hidden, from where the visual can come again.
    /// </summary>
    static Animator ComesAndGoes(Clip life, IAnimated target) => new(
        new AnimatorState("Hidden", Grow("hidden", 0, 0)) { Transitions = [new("Appear", "Appear")] },
        new AnimatorState("Appear", Grow("appear", 0, 1)) { Transitions = [new("Disappear", "Disappear"), new("Stay", AfterClip: true)] },
        new AnimatorState("Stay", life) { Transitions = [new("Disappear", "Disappear")] },
        new AnimatorState("Disappear", Grow("disappear", 1, 0)) { Transitions = [new("Hidden", AfterClip: true)] }) { Target = target };

    static SceneObject Sign(string name)
    {
        // Scale 0 keeps the sign out of sight until the clip sets its first values.
        var body = new SceneObject("Body", new Transform { Scale = Vector2.Zero })
        {
            // Half the size is taken off, 92 - 42 = 50 and 10 - 42 = -32, so that the middle of
            // the square lies at 92, 10 and not its corner.
            new SceneObject(name, new Transform { X = 92 - SignSize / 2, Y = 10 - SignSize / 2 }, new Sprite(name) { Size = new(SignSize, SignSize) }),
        };
        // Rises from 30 to -50 within 0.9 seconds, pops up to full size in the first 0.16, and
        // shrinks away from 0.75 on.
        var rise = new Clip("rise", 0.9f)
        {
            Values = [new("y", (0, 30), (0.9f, -50, Easing.QuadOut)), new("sx", (0, 0), (0.16f, 1, Easing.BackOut), (0.75f, 1), (0.9f, 0)), new("sy", (0, 0), (0.16f, 1, Easing.BackOut), (0.75f, 1), (0.9f, 0))],
        };
        // Needs no trigger: each state follows when the clip before it is over, down to Gone,
        // which leads nowhere.
        var animator = new Animator(
            new AnimatorState("Appear", rise) { Transitions = [new("Disappear", AfterClip: true)] },
            new AnimatorState("Disappear", Grow("disappear", 0, 0)) { Transitions = [new("Gone", AfterClip: true)] },
            new AnimatorState("Gone")) { Target = new ObjectChannels(body) };
        return Visual(name, new SkillEffectFx { animator = animator, skillEffectMode = SkillEffectFx.SkillEffectMode.OneShot }, animator, FxLayerEnum.TopFront, body);
    }

    static SceneObject Visual(string name, SkillEffectFx visual, Animator animator, FxLayerEnum layer, SceneObject body)
    {
        // The body is listed among the parts of its layer and also made a child of the visual
        // below.
        visual.PartsOf(layer).Add(body);
        return new SceneObject(name, visual, animator) { body };
    }

    static SceneObject Body(Piece[] pieces)
    {
        // Starts at scale 0, so the pictures stay unseen until the animator lets the body grow.
        var body = new SceneObject("Body", new Transform { Scale = Vector2.Zero });
        foreach (var piece in pieces)
            body.Add(new SceneObject(piece.Art, new Transform { X = piece.X, Y = piece.Y, Scale = new Vector2(piece.Size) }, new Sprite(EffectArt.Get(piece.Art, piece.Colour)) { Material = new Material { Opacity = piece.Opacity } }));
        return body;
    }

    /// <summary>
    /// Equal ends make a clip of 0.02 seconds that merely holds a value, as for Hidden; a real
    /// change takes 0.25. Both axes move alike.
    /// </summary>
    static Clip Grow(string name, float from, float to) => new(name, from == to ? 0.02f : 0.25f)
    {
        Values = [new("sx", (0, from), (from == to ? 0.02f : 0.25f, to, Easing.BackOut)), new("sy", (0, from), (from == to ? 0.02f : 0.25f, to, Easing.BackOut))],
    };

    /// <summary>
    /// Starts and ends on the same values, so the loop has no jump. With a length of 0.9 and 55
    /// aside, x is -55 at 0, 55 at 0.45 and -55 again at 0.9; the height swells to 1 + breath at
    /// the same halfway point.
    /// </summary>
    static Clip Sway(float length, float aside, float breath) => new("stay", length, loops: true)
    {
        Values =
        [
            new("x", (0, -aside), (length / 2, aside, Easing.InOut), (length, -aside, Easing.InOut)),
            new("sy", (0, 1), (length / 2, 1 + breath, Easing.InOut), (length, 1, Easing.InOut)),
        ],
    };

    /// <summary>What usually lets a picture grow.</summary>
    sealed class Strength(Action<float> apply) : IAnimated
    {
        float strength;

        public float this[int channel]
        {
            get => strength;
            set => apply(strength = value);
        }

        /// <summary>
        /// Only sy is taken. The clips of Grow carry the same numbers in sx, so one channel is
        /// enough, and Sway without breath holds sy at 1, which keeps the change at full strength.
        /// </summary>
        public int FindChannel(string name) => name == "sy" ? 0 : IAnimated.None;
    }
}
