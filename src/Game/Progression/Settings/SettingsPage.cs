namespace TinAndThread;

/// <summary>A page of the settings: all of it fits on the panel.</summary>
public class SettingsPage : UiBehaviour, ITabPanel
{
    const float PhotoWidth = 470, PhotoHeight = 610;

    public float ScrollValue => 1;
    public void Open(float scrollValue) => Object.IsActive = true;
    public void Close() => Object.IsActive = false;

    /// <summary>A few rows, and beside them a photograph from the shelf.</summary>
    protected internal static StackLayout WithPhoto(SceneObject rows, Label caption, params ReadOnlySpan<SceneObject?> subjects)
    {
        var window = Ui.Layers([Ui.Picture("world/home-shelf", 1640, 922).At(Align.Bottom, 0, 200), .. subjects]).Clipped(16).Height(PhotoHeight);
        var photo = Ui.Piece(Kit.Card, Ui.Column(8, window, caption.Aligned(Align.Centre).Shrinks().Height(64)).Pad(24, 24, 24, 24)).Width(PhotoWidth);
        return Ui.Row(64, Ui.Layers(rows).Wide(), PinnedNote.Pin(photo, 1.6f)).Aligned(Align.Top).Pad(0, 8, 12, 0);
    }
}
