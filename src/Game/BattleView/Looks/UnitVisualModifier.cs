/*
 * Each frame finds the unit if needed and puts size, colour, material and part on it; OnDisabled
 * takes them back. Subclasses supply the unit through GetUnit, and appliedScale remembers which
 * share of its scale comes from here.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Imposes a colour, a size, a material and an exchanged part on a look while it is enabled, and takes them back.</summary>
public abstract class UnitVisualModifier : Component
{
    /// <summary>
    /// Stands in for a scale of 0, which Resize could not divide out again.
    /// </summary>
    const float Smallest = 0.00001f;

    /// <summary>None while it is quite transparent.</summary>
    public SKColor color;
    public Vector2 scale = Vector2.One;
    public Material? material;
    public string spriteResolverCategory = "", spriteResolverLabel = "";

    IUnitColor? unit;
    Vector2 appliedScale = Vector2.One;
    bool hasColorChanged;

    protected abstract IUnitColor? GetUnit();

    protected bool UnitIsNull() => unit is not Component component || !component.Exists();

    protected override void OnEnabled() => hasColorChanged = false;

    protected override void OnFrame()
    {
        // A newly found unit carries nothing from here yet, so the remembered scale starts at one.
        if (UnitIsNull()) (unit, appliedScale) = (GetUnit(), Vector2.One);
        if (UnitIsNull()) return;
        scale = new Vector2(scale.X == 0 ? Smallest : scale.X, scale.Y == 0 ? Smallest : scale.Y);
        Resize(scale);
        // A colour that something else has set is left alone; once this modifier has coloured the
        // unit, it goes on doing so.
        if (color != default && (hasColorChanged || unit!.GetColor() == default))
        {
            unit!.SetColor(color);
            hasColorChanged = true;
        }
        if (material is not null) unit!.SetCurrentMaterial(material);
        SetPart(spriteResolverLabel);
    }

    protected override void OnDisabled()
    {
        if (UnitIsNull()) return;
        Resize(Vector2.One);
        if (hasColorChanged) unit!.SetColor(default);
        if (material is not null) unit!.SetCurrentMaterial(null);
        SetPart("");
        unit = null;
    }

    void Resize(Vector2 size)
    {
        if (size == appliedScale) return;
        // Changes the scale by the ratio, which keeps the unit's own size: from 2 to 3 multiplies
        // by 1.5.
        unit!.transform.Scale *= size / appliedScale;
        appliedScale = size;
    }

    void SetPart(string label)
    {
        if (spriteResolverCategory != "" && spriteResolverLabel != "") unit!.SetCustomSpriteResolverValues(spriteResolverCategory, label);
    }
}
