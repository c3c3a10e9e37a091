/*
 * Presents one new thing under a title, with a single button to close. Init sets the sound and the
 * title, and SecondInit fills the empty container according to the asset's id: a toy is built as a
 * cheering figure, anything else is placed from its template. The navigation data carries both the
 * text and the asset.
 */
namespace TinAndThread;

/// <summary>Something is new: a feature, or a toy that joins.</summary>
public sealed class UnlockPopup : BasePopup
{
    SceneObject container = null!;
    Label title = null!;

    [Screen(ScreenType.UNLOCK_POPUP)]
    static SceneObject Template() => Ui.For<UnlockPopup>(popup => Ui.Layers(
        Ui.Make(new LightRays { Strength = 0.22f }, []).Size(2300, 2300).At(Align.Centre, 0, -30),
        Ui.Glow(Palette.Gold.WithAlpha(120)).Size(1300, 1000).At(Align.Centre, 0, -60),
        Ui.Column(36,
            popup.title = Ui.Text("", Style.Reward).Aligned(Align.Centre),
            popup.container = Ui.Layers().Size(620, 560),
            Ui.Button("GREAT", Look.Go, popup.Close, height: 100).Width(360)).At(Align.Centre)).Fill()).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        (genericSoundOnAppear, appearSound.clip) = (GenericButtonSfxEnum.None, new SoundReference("interface/freed"));
        base.Init(navigationData);
        title.Text = TextProvider.GetText(((UnlockPopupNavigationData)navigationData).unlockKey);
    }

    public override void SecondInit()
    {
        // The id alone tells a toy from a template: "figures/bear-medic" loses its prefix and
        // welcomes the look "bear-medic". An id that is neither a figure nor a known template
        // closes the popup, which would otherwise stand there with nothing under its title.
        var visual = ((UnlockPopupNavigationData)Data).unlockAsset?.id ?? "";
        if (visual.StartsWith("figures/")) Welcome(visual["figures/".Length..]);
        else if (World.Current.Assets.GetTemplate(visual) is { } template) template.Place(container);
        else Close();
    }

    void Welcome(string look)
    {
        var toy = Ui.Figure(look, 520, 520).At(Align.Bottom);
        container.Add(toy.Object);
        toy.Figure.Play("cheer");
    }
}

public sealed class UnlockPopupNavigationData(TextProvider.LocaInfo unlockKey, MonoAssetReference? unlockAsset) : NavigationLayerData(SceneType.MENU, ScreenType.UNLOCK_POPUP)
{
    public readonly TextProvider.LocaInfo unlockKey = unlockKey;

    /// <summary>A template, or a toy as "figures/LOOK".</summary>
    public readonly MonoAssetReference? unlockAsset = unlockAsset;
}
