using SkiaSharp;

namespace TinAndThread;

/// <summary>What all units of a battle have in common in their looks.</summary>
public sealed class UnitViewSharedConfig
{
    static readonly GameLocal<UnitViewSharedConfig> shared = new(() => new UnitViewSharedConfig());

    /// <summary>Seconds from one effect on a unit to the next.</summary>
    public float delayBetweenEffects = 0.5f;

    /// <summary>How far and to which colour a unit that has played turns.</summary>
    public float greyPhase = 0.5f;
    public SKColor greyColor = SKColors.Black;
    public float blinkTime = 0.05f;
    public SKColor blinkColor = SKColors.White;
    public float outlineSize = 5;
    public SKColor outlineColor = new(109, 234, 243);

    /// <summary>One of each is picked by chance; an empty place shows nothing.</summary>
    public List<Template<SkillFx>?> standardImpactFxPrefab = [null], bigImpactFxPrefab = [null];
    public List<Template<SkillEffectFx>?> healFxPrefab = [null];

    public static UnitViewSharedConfig GetInstance() => shared.Value;
    public static void SetSharedConfig(UnitViewSharedConfig config) => shared.Value = config;
}
