namespace TinAndThread.Gallery;

/// <summary>Every page of the settings.</summary>
public sealed class SettingsPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        MenuLoader.BasicMenuOpen(ScreenType.SETTINGS);
        visit.Host.Run(30);
        visit.Settle();
        foreach (var page in new[] { "SETTINGS_GAME", "SETTINGS_ACCOUNT", "SETTINGS_LEGAL" })
        {
            visit.Host.Tap(TextProvider.GetText(page));
            visit.InBothLanguages(page[9..].ToLowerInvariant());
        }
    }
}
