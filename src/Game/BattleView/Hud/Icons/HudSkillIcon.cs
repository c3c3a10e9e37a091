/*
 * Shows one effect at a time in a place that is reused as pages turn. SetSkillIconConfig moves the
 * load callback from the old config to the new one, and ShowIcon puts up the picture, at once or
 * when it arrives.
 */
namespace TinAndThread;

/// <summary>The icon of an effect with the turns that it still has.</summary>
public sealed class HudSkillIcon : Component
{
    const int MostTurns = 99;

    public Image icon = null!;
    public Label? turnText;
    HudSkillIconConfig? config;

    public static HudSkillIcon Make(float size)
    {
        var icon = Ui.Make(new Image(), []).Size(size, size);
        var turns = Ui.Text("", Style.Picture.Sized(MathF.Max(18, size * 0.55f))).At(Align.BottomRight, size * 0.16f, size * 0.2f);
        var place = Ui.Layers(icon, turns).Size(size, size);
        place.Object.IsActive = false;
        return place.With(new HudSkillIcon { icon = icon, turnText = turns });
    }

    /// <summary>None hides it.</summary>
    public void SetSkillIconConfig(HudSkillIconConfig? config)
    {
        // Without this, a config that has left this place could still call ShowIcon here when its
        // picture arrives.
        if (this.config is not null) this.config.OnLoadedCallback -= ShowIcon;
        this.config = config;
        Object.IsActive = config?.icon is not null;
        if (config is null) return;
        config.OnLoadedCallback += ShowIcon;
        ShowIcon();
        if (turnText is not { } turns) return;
        // In its last turn nothing is left to count.
        turns.Object.IsActive = config.duration is > 0 and <= MostTurns;
        turns.Text = $"{config.duration}";
    }

    protected override void OnDestroyed() => SetSkillIconConfig(null);

    void ShowIcon()
    {
        // A config whose picture is still loading ends here, and the place stays hidden until the
        // callback.
        if (!this.Exists() || config?.icon is not { } picture) return;
        icon.Picture = picture;
        Object.IsActive = true;
    }
}
