namespace Engine;

/// <summary>The one control that keys go to. Tab walks through all that a finger could reach; Enter and Space press.</summary>
public static class Focus
{
    static readonly GameLocal<Holder> local = new(() => new Holder());

    sealed class Holder
    {
        public Control? Control;
        public bool WasReachable;
    }

    public static Control? Current => local.Value.Control.OrNull();

    public static void Set(Control? control)
    {
        var before = Current;
        if (before == control) return;
        (local.Value.Control, local.Value.WasReachable) = (control, false);
        before?.Refresh();
        control?.Refresh();
        before?.FocusChanged(false);
        control?.FocusChanged(true);
    }

    /// <summary>A press on something else takes the focus away.</summary>
    internal static void PressedOn(Graphic? target)
    {
        if (Current is { } focused && target?.Object.GetInParents<Control>() != focused) Set(null);
    }

    internal static void Step(Input input)
    {
        if (input.IsPressed(Key.Tab)) Set(Next());
        if (Current is not { } focused) return;
        if (IsReachable(focused))
        {
            local.Value.WasReachable = true;
            focused.HandleKeys(input);
        }
        // A popup gives it to a field before it stands on the screen.
        else if (local.Value.WasReachable) Set(null);
    }

    static Control? Next()
    {
        var controls = World.Current.Scenes.All<Control>().Where(control => control.TakesFocus && IsReachable(control)).ToList();
        return controls.Count == 0 ? null : controls[(controls.IndexOf(Current!) + 1) % controls.Count];
    }

    /// <summary>What lies under a popup or behind a closed curtain hears no keys either.</summary>
    public static bool IsReachable(Control control) =>
        control.IsUsable && Pointers.At(control.Rect.ToWorld(control.Rect.Size / 2))?.Object.GetInParents<Control>() == control;
}
