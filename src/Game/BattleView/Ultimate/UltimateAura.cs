/*
 * Builds the aura template from two sprites, a ring and flames, that lie behind the target and are
 * scaled by their own clips. Part makes each of them, with Swell for the width and either Swell or
 * Blaze for the height.
 */
namespace TinAndThread;

/// <summary>Fire round whoever is about to do its best.</summary>
public static class UltimateAura
{
    /// <summary>
    /// Also sets where the tracks end, so the scale reaches 0 just as the effect's lifetime is
    /// over.
    /// </summary>
    const float Life = 1.5f;

    public static readonly Template<SkillEffectFx> Template = new(() =>
    {
        var (flames, ring) = (Part("aura", 1.3f, rises: true), Part("ring-own", 1.3f, rises: false));
        var aura = new SkillEffectFx { skillEffectMode = SkillEffectFx.SkillEffectMode.OneShot, lifeTime = Life, fitsTarget = true, bottomBackList = [ring, flames] };
        _ = new SceneObject("Aura", aura) { ring, flames };
        return aura;
    });

    static SceneObject Part(string art, float size, bool rises)
    {
        // The scale starts at zero, so nothing is seen before the clip sets it.
        var part = new SceneObject(art, new Transform { Scale = default }, new Sprite(EffectArt.Get(art, "gold")));
        // At size 1.3 the width goes from 0.78 to 1.3 in 0.15 seconds, while the flames rise from
        // 0 to a height of 1.495 in 0.18.
        var burning = new Clip("burn", Life) { Values = [Swell("sx", size), rises ? Blaze(size) : Swell("sy", size)] };
        part.Add(new SceneObject("Fire", new Animator(new AnimatorState("Burn", burning)) { Target = new ObjectChannels(part) }));
        return part;
    }

    /// <summary>There at once, and gone at the end.</summary>
    static ValueTrack Swell(string channel, float size) => new(channel, (0, 0.6f * size), (0.15f, size, Easing.BackOut), (Life - 0.2f, size), (Life, 0));

    /// <summary>Flames shoot up from the floor, and are higher and lower by turns.</summary>
    static ValueTrack Blaze(float size) => new("sy", (0, 0), (0.18f, 1.15f * size, Easing.BackOut),
        (0.35f, 0.95f * size, Easing.InOut), (0.55f, 1.12f * size, Easing.InOut), (0.75f, 0.96f * size, Easing.InOut), (0.95f, 1.1f * size, Easing.InOut),
        (Life - 0.2f, size, Easing.InOut), (Life, 0));
}
