using SkiaSharp;

namespace TinAndThread;

/// <summary>Tints, flashes and the grey of who has played.</summary>
public sealed partial class UnitVisualConfig
{
    readonly UnitViewSharedConfig shared = UnitViewSharedConfig.GetInstance();

    /// <summary>The look's own colours, and those shown now.</summary>
    Material baseMat = new(), mat = new();
    float flashTime;

    /// <summary>Its opacity says how strong the tint is.</summary>
    SKColor unitColor;
    Dictionary<string, SpriteResolver>? spriteResolverDict;
    Dictionary<string, string> spriteResolverDefaultValues = [];

    public SKColor UnitColor => unitColor;
    public SKColor GetColor() => unitColor;
    public Material CurrentMaterial => mat;

    public void SetColor(SKColor color)
    {
        unitColor = color;
        UpdateUnitColor(false);
    }

    public void RefreshHasPlayedGrayState(bool forceActive) => UpdateUnitColor(forceActive);

    public void UpdateUnitColor(bool forceActive)
    {
        if (flashTime > 0) (mat.FlashColour, mat.Flash) = (shared.blinkColor, 0.9f);
        else if (!forceActive && HasHadItsTurn) StandInShade();
        else SetMatColorAndPhase(unitColor, 0);
    }

    public void FlashUnit()
    {
        flashTime = shared.blinkTime;
        UpdateUnitColor(false);
    }

    /// <summary>For menus and maps: shown as one that cannot be used now.</summary>
    public void ForceGreyout(bool force)
    {
        if (!this.Exists()) return;
        var isPlain = force && (owner is null || owner.UnitIsFreeze());
        SetMatColorAndPhase(isPlain ? shared.greyColor : unitColor, force ? shared.greyPhase : 0);
    }

    /// <summary>Wears another material for a while; none brings the own one back.</summary>
    public void SetCurrentMaterial(Material? material)
    {
        if (mat == (material ?? baseMat)) return;
        mat = material ?? baseMat;
        foreach (var renderer in Renderers) renderer.Material = mat;
        UpdateUnitColor(false);
    }

    public void SetCustomSpriteResolverValues(string spriteResolverCategory, string value)
    {
        if (spriteResolverDict is null)
        {
            spriteResolverDict = [];
            foreach (var resolver in spriteResolvers) (spriteResolverDict[resolver.Category], spriteResolverDefaultValues[resolver.Category]) = (resolver, resolver.Label);
        }
        if (spriteResolverDict.TryGetValue(spriteResolverCategory, out var found)) found.Label = value == "" ? spriteResolverDefaultValues[spriteResolverCategory] : value;
    }

    /// <summary>Goes on where another look left off.</summary>
    public void InitUnitVisualStateFromModel(UnitVisualConfig model)
    {
        (flashTime, unitColor) = (model.flashTime, model.unitColor);
        foreach (var name in new[] { "Dead", "LastHit", "Incapacitated", "Speed" }) Set(name, model.parameters.GetValueOrDefault(name));
        UpdateUnitColor(false);
    }

    protected override void OnFrame()
    {
        if (flashTime <= 0) return;
        flashTime -= Clock.Delta;
        UpdateUnitColor(false);
    }

    IEnumerable<Renderer> Renderers => unitGraphObject?.All<Renderer>(alsoInactive: true) ?? [];

    bool HasHadItsTurn => isCurrentPlayerUnit && owner.Exists() && owner.controller is PlayerController { isMyTurn: true } && owner.HasPlayed() && owner.IsIdle() && !owner.IsActionRunning() && !owner.UnitIsFreeze();

    void ResetColours()
    {
        (flashTime, unitColor) = (0, default);
        baseMat = new Material();
        mat = baseMat;
        foreach (var renderer in Renderers) renderer.Material = mat;
    }

    /// <summary>Much less grey than in menus: nobody should take a toy that rests for one that is stunned.</summary>
    void StandInShade()
    {
        mat.Flash = 0;
        mat.Grey = shared.greyPhase / 5;
        mat.Tint = Colours.Mix(SKColors.White, Palette.Plum, 0.3f);
    }

    void SetMatColorAndPhase(SKColor color, float phase)
    {
        mat.Flash = 0;
        mat.Grey = phase;
        // A grey toy is still well seen.
        var strength = phase > 0 && color == shared.greyColor ? phase * 0.45f : color.Alpha / 255f;
        mat.Tint = Colours.Mix(SKColors.White, color.WithAlpha(255), strength);
    }
}
