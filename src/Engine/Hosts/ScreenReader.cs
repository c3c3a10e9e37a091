using System.Numerics;

namespace Engine;

/// <summary>Finds and taps what a player would see, for tests that play the game by its screens.</summary>
public static class ScreenReader
{
    /// <summary>Everything that can be read on the screen, uppermost last.</summary>
    public static IEnumerable<Label> Labels(this HeadlessHost host) =>
        host.World.Scenes.All<Label>().Where(label => label.IsRunning && label.Text.Length > 0 && IsOnScreen(label));

    public static IEnumerable<string> Texts(this HeadlessHost host) => host.Labels().Select(label => label.PlainText);

    /// <summary>The uppermost label with this text, tags left out, or with this key.</summary>
    public static Label? Find(this HeadlessHost host, string text) =>
        host.Labels().LastOrDefault(label => label.PlainText == text || label.Key == text);

    public static bool Shows(this HeadlessHost host, string text) => host.Find(text) is not null;

    public static bool CanTap(this HeadlessHost host, string text) => host.FindTouchable(text) is not null;

    /// <summary>Waits until the text is there and nothing covers it, then taps it.</summary>
    public static void Tap(this HeadlessHost host, string text, int patience = 600)
    {
        for (var frame = 0; frame < patience; frame++)
        {
            if (host.FindTouchable(text) is { } found)
            {
                host.Tap(found);
                return;
            }
            host.Run();
        }
        throw new TimeoutException($"\"{text}\" cannot be tapped. On the screen: {string.Join(" | ", host.Texts())}");
    }

    /// <summary>Taps the middle of a part, whatever lies there.</summary>
    public static void Tap(this HeadlessHost host, Component part) => host.Tap(Middle(part));

    public static Vector2 Middle(Component part) =>
        part.Transform is RectTransform rect ? rect.ToWorld(rect.Size / 2) : part.Transform.WorldPosition;

    /// <summary>Any control that a finger reaches.</summary>
    public static Component? FindControl(this HeadlessHost host, Random random)
    {
        var controls = host.World.Scenes.All<IClicked>().OfType<Component>().Where(static control => control.IsRunning).ToArray();
        random.Shuffle(controls);
        return Array.Find(controls, static control => IsOnScreen(control) && Pointers.At(Middle(control))?.Object.GetInParents<IClicked>() == control);
    }

    static Label? FindTouchable(this HeadlessHost host, string text) =>
        host.Labels().LastOrDefault(label => (label.PlainText == text || label.Key == text) && CanBeTouched(label));

    /// <summary>A finger on it reaches it or the control in which it stands.</summary>
    static bool CanBeTouched(Label label)
    {
        if (Pointers.At(Middle(label))?.Object is not { } found) return false;
        for (var at = label.Object; at is not null; at = at.Parent)
        {
            if (at == found) return true;
            if (at.Get<IClicked>() is not null) return found.GetInParents<IClicked>() == at.Get<IClicked>();
        }
        return false;
    }

    static bool IsOnScreen(Component part)
    {
        var (middle, screen) = (Middle(part), World.Current.Screen);
        return middle.X >= 0 && middle.Y >= 0 && middle.X < screen.Width && middle.Y < screen.Height;
    }
}
