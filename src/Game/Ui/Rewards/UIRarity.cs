using SkiaSharp;

namespace TinAndThread;

/// <summary>The frame that shows how rare an item is.</summary>
public sealed class UIRarity : MultiStateUI
{
    bool blocked;

    /// <summary>By <see cref="Rarity"/>.</summary>
    public State[] rarityState = [.. Enum.GetValues<Rarity>().Select(_ => new State())];
    public OutlineGraphic? itemImageContainer;

    /// <summary>Gets the outline where there is no container.</summary>
    public UIImageWithOutline? image;

    /// <summary>Keeps the frame as it is.</summary>
    public bool Blocked { set => blocked = value; }

    public void Set(Rarity rarity, bool hasOutline)
    {
        if (blocked) return;
        ChangeState(rarityState[(int)rarity]);
        var halo = hasOutline ? GameDataManager.Current?.rarityHaloColors.ElementAtOrDefault((int)rarity) ?? SKColors.Transparent : SKColors.Transparent;
        if (itemImageContainer is not null) itemImageContainer.OutlineColor = halo;
        if (image is not null) image.OutlineColor = halo;
    }

    /// <summary>The style of the text that the states change.</summary>
    public void SetFontMaterial(TextStyle mat)
    {
        if (text is not null) text.Style = mat;
    }
}
