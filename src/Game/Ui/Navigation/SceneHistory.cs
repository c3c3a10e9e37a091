namespace TinAndThread;

/// <summary>The live screens of one scene: a stack of menus and, above them, a stack of popups.</summary>
public sealed class SceneHistory
{
    readonly Stack<BaseMenu> menuStack = new();
    readonly List<BasePopup> popups = [];

    public IReadOnlyList<BasePopup> Popups => popups;
    public int MenuCount => menuStack.Count;
    public int PopupCount => popups.Count;
    public BaseMenu? CurrentMenu => menuStack.TryPeek(out var menu) ? menu : null;
    public BasePopup? CurrentPopup => popups.Count > 0 ? popups[^1] : null;
    public bool IsMenuActive => MenuCount > 0;
    public bool IsPopupActive => PopupCount > 0;

    public bool Has(ScreenType menu) => menuStack.Any(open => open.Data?.screenType == menu);

    public void Push(BaseMenu menu) => menuStack.Push(menu);
    public void Push(BasePopup popup) => popups.Add(popup);
    public BaseMenu PopMenu() => menuStack.Pop();

    /// <summary>Usually the top one; a popup may also close while another lies above it.</summary>
    public void Remove(BasePopup popup) => popups.Remove(popup);
}
