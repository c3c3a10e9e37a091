using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The panel that explains what was tapped. It grows towards the middle of the screen and goes with the next touch or with its page.</summary>
public sealed class UIToolTip : LoadedImage
{
    const float Distance = 28;

    public required Label nameTmp, descriptionTmp;

    /// <summary>Stands behind the icon.</summary>
    public required SceneObject background;
    NavigationLayer? page;

    static NavigationLayer? CurrentPage => MenuManager.GetInstance() is { } menus ? (NavigationLayer?)menus.ActivePopup ?? menus.CurrentMenu : null;

    public static UIToolTip Panel()
    {
        var icon = Ui.Make(new UIImageWithOutline(), []).Size(84, 84);
        Label name, description;
        var behind = Ui.Piece(Kit.Slot, icon.In(8)).Size(100, 100);
        var panel = Ui.Piece(Kit.Speech, Ui.Row(24, behind, Ui.Column(4,
            name = Ui.Text("", Style.Paper.Sized(32)),
            description = Ui.Paragraph("", Style.PaperNote).Width(440))).Pad(44, 34, 44, 42)).At(Align.TopLeft);
        var toolTip = panel.With(new UIToolTip { icon = icon, nameTmp = name, descriptionTmp = description, background = behind });
        panel.Group().BlocksInput = false;
        panel.Object.IsActive = false;
        return toolTip;
    }

    public void Open(Vector2 point, Vector2 targetPosition, string? nameKey, string? descriptionKey, PictureReference? asset, bool hasOutline, Rarity outlineRarity)
    {
        LoadIcon(asset, sprite => Show(point, targetPosition, nameKey, descriptionKey, sprite));
        SetupRarity(hasOutline, outlineRarity);
    }

    public void Open(Vector2 point, Vector2 targetPosition, string? nameKey, string? descriptionKey, Picture? sprite, bool hasOutline, Rarity outlineRarity)
    {
        ForceSprite(sprite);
        Show(point, targetPosition, nameKey, descriptionKey, sprite);
        SetupRarity(hasOutline, outlineRarity);
    }

    public void SetupRarity(bool hasOutline, Rarity rarity)
    {
        if (icon is UIImageWithOutline image)
            image.OutlineColor = hasOutline ? GameDataManager.Current?.rarityHaloColors.ElementAtOrDefault((int)rarity) ?? SKColors.Transparent : SKColors.Transparent;
    }

    void Show(Vector2 point, Vector2 targetPosition, string? nameKey, string? descriptionKey, Picture? sprite)
    {
        SoundManager.GetInstance()?.PlayGenericButtonSound(GenericButtonSfxEnum.Action);
        var screen = World.Current.Screen;
        var side = new Vector2(point.X > screen.Width / 2f ? 1 : 0, point.Y > screen.Height / 2f ? 1 : 0);
        Object.IsActive = true;
        page = CurrentPage;
        background.IsActive = sprite is not null;
        nameTmp.Says(nameKey ?? "");
        descriptionTmp.Says(descriptionKey ?? "");
        descriptionTmp.Object.IsActive = !string.IsNullOrEmpty(descriptionKey);
        if (Object.Parent is { } parent) Object.Index = parent.Children.Count - 1;
        var rect = (RectTransform)Transform;
        rect.Pivot = side;
        rect.WorldPosition = targetPosition;
        // Not under the finger.
        rect.Position += (Vector2.One - 2 * side) * Distance;
        // Nor beyond an edge of the window, however much there is to read.
        Layout.RebuildNow(rect);
        var from = rect.ToWorld(default);
        var farthest = new Vector2(screen.Width, screen.Height) - (rect.ToWorld(rect.Size) - from);
        rect.WorldPosition += Vector2.Max(default, Vector2.Min(from, farthest)) - from;
    }

    /// <summary>The touch that opened it is over by then.</summary>
    protected override void OnFrame()
    {
        if (World.Current.Input.Fingers is [{ Phase: FingerPhase.Began }, ..] || page != CurrentPage) Object.IsActive = false;
    }
}
