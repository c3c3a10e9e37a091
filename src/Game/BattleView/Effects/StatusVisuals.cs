using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>How lasting effects are seen on a unit: some stay with it, of the others a sign rises when they come.</summary>
public static class StatusVisuals
{
    const string Folder = "states/";

    /// <summary>One picture of a visual: art, colour, place and size.</summary>
    readonly record struct Piece(string Art, string Colour, float X = 0, float Y = 0, float Size = 1, float Opacity = 1);

    static readonly Dictionary<string, (FxLayerEnum Layer, Clip Life, Piece[] Pieces)> lasting = new()
    {
        ["freeze"] = (FxLayerEnum.BottomFront, Sway(1.6f, 0, 0.01f), [new("ice-block", "ice")]),
        ["shield"] = (FxLayerEnum.MiddleFront, Sway(1.8f, 0, 0.03f), [new("bubble", "water", Y: -4, Size: 0.96f, Opacity: 0.6f)]),
        ["stun"] = (FxLayerEnum.TopFront, Sway(0.9f, 55, 0), [new("state-stun", "electric", -34, -8, 0.55f), new("state-stun", "electric", 34, 6, 0.45f)]),
        ["burn"] = (FxLayerEnum.BottomFront, Sway(0.45f, 0, 0.12f), [new("state-burn", "fire", -72, -26, 0.7f), new("state-burn", "fire", 6, -14, 0.55f), new("state-burn", "fire", 76, -26, 0.75f)]),
        ["poison"] = (FxLayerEnum.BottomFront, Sway(1.1f, 6, 0.14f), [new("blob", "nature", -98, -84, 0.5f), new("blob", "nature", 96, -104, 0.65f), new("blob", "nature", 112, -62, 0.4f)]),
    };

    static readonly Dictionary<string, string> signs = new()
    {
        ["attack-up"] = "nature", ["attack-down"] = "red", ["defence-up"] = "water", ["defence-down"] = "red", ["lock"] = "darkness", ["taunt"] = "red", ["regeneration"] = "nature",
    };

    public static void Provide(World world)
    {
        foreach (var name in lasting.Keys) world.Assets.Add(new Template(Folder + name, () => Lasting(name)));
        foreach (var name in signs.Keys) world.Assets.Add(new Template(Folder + name, () => Sign(name)));
    }

    public static void Complete(SkillEffectData effect)
    {
        if (effect.skillFx.fxList.Count == 0 && effect.duration > 0 && NameFor(effect) is { } name)
            effect.skillFx.fxList.Add(new SkillEffectFxWithTarget { target = SkillEffectFxTarget.target, prefabRef = new(Folder + name) });
    }

    static string? NameFor(SkillEffectData effect)
    {
        var isHarm = (effect.category & SkillEffectCategory.Debuff) != 0;
        return effect.type switch
        {
            SkillEffectType.Freeze => "freeze",
            SkillEffectType.Shield => "shield",
            SkillEffectType.Stun => "stun",
            SkillEffectType.Burn => "burn",
            SkillEffectType.Poison => "poison",
            SkillEffectType.Regen => "regeneration",
            SkillEffectType.Taunt or SkillEffectType.ReverseTaunt => "taunt",
            SkillEffectType.LockActions => "lock",
            SkillEffectType.AttackModifier or SkillEffectType.InflictedDamageModifier or SkillEffectType.CritRateModifier => isHarm ? "attack-down" : "attack-up",
            SkillEffectType.ReceivedDamageModifier or SkillEffectType.HpBuff => isHarm ? "defence-down" : "defence-up",
            _ => null,
        };
    }

    static SceneObject Lasting(string name)
    {
        var (layer, life, pieces) = lasting[name];
        var body = Body(pieces);
        var animator = new Animator(
            new AnimatorState("Hidden", Grow("hidden", 0, 0)) { Transitions = [new("Appear", "Appear")] },
            new AnimatorState("Appear", Grow("appear", 0, 1)) { Transitions = [new("Disappear", "Disappear"), new("Stay", AfterClip: true)] },
            new AnimatorState("Stay", life) { Transitions = [new("Disappear", "Disappear")] },
            new AnimatorState("Disappear", Grow("disappear", 1, 0)) { Transitions = [new("Hidden", AfterClip: true)] }) { Target = new ObjectChannels(body) };
        return Visual(name, new SkillEffectFx { animator = animator, fitsTarget = true }, animator, layer, body);
    }

    static SceneObject Sign(string name)
    {
        var body = Body([new("state-" + name, signs[name], 92, 10)]);
        var rise = new Clip("rise", 0.9f)
        {
            Values = [new("y", (0, 30), (0.9f, -50, Easing.QuadOut)), new("sx", (0, 0), (0.16f, 1, Easing.BackOut), (0.75f, 1), (0.9f, 0)), new("sy", (0, 0), (0.16f, 1, Easing.BackOut), (0.75f, 1), (0.9f, 0))],
        };
        var animator = new Animator(
            new AnimatorState("Appear", rise) { Transitions = [new("Disappear", AfterClip: true)] },
            new AnimatorState("Disappear", Grow("disappear", 0, 0)) { Transitions = [new("Gone", AfterClip: true)] },
            new AnimatorState("Gone")) { Target = new ObjectChannels(body) };
        return Visual(name, new SkillEffectFx { animator = animator, skillEffectMode = SkillEffectFx.SkillEffectMode.OneShot }, animator, FxLayerEnum.TopFront, body);
    }

    static SceneObject Visual(string name, SkillEffectFx visual, Animator animator, FxLayerEnum layer, SceneObject body)
    {
        visual.PartsOf(layer).Add(body);
        return new SceneObject(name, visual, animator) { body };
    }

    static SceneObject Body(Piece[] pieces)
    {
        var body = new SceneObject("Body", new Transform { Scale = Vector2.Zero });
        foreach (var piece in pieces)
            body.Add(new SceneObject(piece.Art, new Transform { X = piece.X, Y = piece.Y, Scale = new Vector2(piece.Size) }, new Sprite(EffectArt.Get(piece.Art, piece.Colour)) { Material = new Material { Opacity = piece.Opacity } }));
        return body;
    }

    static Clip Grow(string name, float from, float to) => new(name, from == to ? 0.02f : 0.25f)
    {
        Values = [new("sx", (0, from), (from == to ? 0.02f : 0.25f, to, Easing.BackOut)), new("sy", (0, from), (from == to ? 0.02f : 0.25f, to, Easing.BackOut))],
    };

    static Clip Sway(float length, float aside, float breath) => new("stay", length, loops: true)
    {
        Values =
        [
            new("x", (0, -aside), (length / 2, aside, Easing.InOut), (length, -aside, Easing.InOut)),
            new("sy", (0, 1), (length / 2, 1 + breath, Easing.InOut), (length, 1, Easing.InOut)),
        ],
    };
}
