/*
 * Stands in for screens whose own layout is missing, showing just a title and a way out. Template
 * builds the label empty and keeps it in the name field; Init later fills it with wording that
 * GeneralName derives from the entry's screen type. Template therefore has to run before Init.
 */
namespace TinAndThread;

/// <summary>Stands for a menu that is not built yet: its name and the way back.</summary>
public sealed class GeneralMenu : BaseMenu
{
    Label name = null!;

    public static SceneObject Template() => Ui.For<GeneralMenu>(menu => Ui.Layers(
        Ui.Fade(Palette.Felt, Palette.DarkFelt).Fill(),
        Ui.Safe(
            Ui.Row(24, Ui.RoundButton("nav-back", Look.Way, menu.Back, 92), menu.name = Ui.Text("", Style.Title)).At(Align.TopLeft, 32, 24))).Fill()).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        // Stores the entry first, so Data is set for MenuManager, which closes and tracks screens
        // by it.
        base.Init(navigationData);
        name.Text = GeneralName.Of(navigationData.screenType);
    }
}

/// <summary>Stands for a popup that is not built yet.</summary>
public sealed class GeneralPopup : BasePopup
{
    Label name = null!;

    public static SceneObject Template() => Ui.For<GeneralPopup>(popup => Ui.Layers(
        Ui.Popup("", 720, Ui.Column(48,
            popup.name = Ui.Text("", Style.Title).Aligned(Align.Centre),
            Ui.Button("OK", Look.Go, popup.Close))))).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        name.Text = GeneralName.Of(navigationData.screenType);
    }
}

static class GeneralName
{
    public static string Of(ScreenType type)
    {
        // STORY_MAP becomes "story map" here and "Story map" after the next line.
        var words = type.ToString().Replace('_', ' ').ToLowerInvariant();
        return char.ToUpperInvariant(words[0]) + words[1..];
    }
}
