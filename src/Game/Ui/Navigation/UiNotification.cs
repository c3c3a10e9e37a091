using System.Numerics;

namespace TinAndThread;

/// <summary>A line of text that appears for a moment and goes by itself, or with the page that it was said on.</summary>
public sealed class UiNotification : UiBehaviour
{
    /// <summary>In seconds; a long line stays until it is read.</summary>
    const float Shown = 2.8f, ShownPerLetter = 0.07f, Fading = 0.3f, Rise = 24;

    /// <summary>From the edge of the window, and from a popup or a speech bubble: ribbons and names stand out above them.</summary>
    const float Margin = 16, AboveFrame = 60;

    /// <summary>Below the feet of those who fight, between the toy whose turn it is and his skills.</summary>
    static readonly Vector2 inBattle = new(110, -60);

    Label text = null!;
    NavigationLayer? page;

    /// <summary>For news that concern the player wherever he is.</summary>
    public bool outlivesPage;

    public static UiNotification Template() => Ui.For<UiNotification>(notice =>
        Ui.Make(new CanvasGroup { BlocksInput = false }, [notice.text = Ui.Text("", Style.Label).Aligned(Align.Centre)],
            new Image { Piece = Kit.Chip }, new LayerLayout { Padding = (40, 18, 40, 18) }).At(Align.Bottom, 0, -200));

    public void Display(string message)
    {
        text.Text = message;
        if (MenuManager.GetInstance()?.ActivePopup is null)
            Rect.Position = BattleRunner.instance.Exists() ? inBattle : Rect.Position with { X = MenuManager.GetInstance()?.CurrentMenu?.NoticeShift ?? 0 };
        var group = Get<CanvasGroup>()!;
        Tween.Start(Fading, t => (group.Opacity, Rect.Shift) = (t, new(0, Rise * (1 - t)))).Unscaled().Of(Object)
            .Then(() => Tween.Start(Fading, t => group.Opacity = 1 - t).Delay(Math.Max(Shown, message.Length * ShownPerLetter)).Unscaled().Of(Object).Then(Object.Destroy));
    }

    /// <summary>What was on top when all was done that came with it: whoever closes a page may say why.</summary>
    bool HasLostItsPage()
    {
        if (outlivesPage || MenuManager.GetInstance() is not { } menus) return false;
        page ??= menus.ActivePopup ?? (NavigationLayer?)menus.CurrentMenu;
        return page is BasePopup ? !page.Exists() : page != menus.CurrentMenu;
    }

    /// <summary>Over a popup, a speech bubble or a toy with its name rather than on what is read there, and so it stays when they have gone. A tall popup leaves more room below.</summary>
    protected override void OnLateFrame()
    {
        if (HasLostItsPage())
        {
            Object.Destroy();
            return;
        }
        if (FrameBelow is not { } frame || Object.Parent?.Transform is not RectTransform window) return;
        var (highest, end) = (Margin + Rect.Height, window.ToLocal(frame.ToWorld(default)).Y - AboveFrame);
        if (end < highest)
        {
            var below = window.ToLocal(frame.ToWorld(frame.Size)).Y + highest;
            end = below <= window.Height ? below : highest;
        }
        Rect.Position = Rect.Position with { Y = end - window.Height };
    }

    static RectTransform? FrameBelow
    {
        get
        {
            if (PopupManager.GetInstance() is { } popups && popups.IsDialogRunning()) return popups.CurrentDialogRunner!.Bubble;
            var menus = MenuManager.GetInstance();
            return menus?.ActivePopup is { } popup ? popup.Object.GetInChildren<Appear>()?.Rect : menus?.CurrentMenu?.ReadBelowNotices;
        }
    }
}
