namespace TinAndThread.Gallery;

/// <summary>The shelf of games, as it is reached from the title.</summary>
public sealed class PortalPage : GalleryPage
{
    public override void Open()
    {
        GameServices.Start();
        TextProvider.GetInstance()!.SetLang("en");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Host.RunSeconds(2);
        MenuLoader.GetInstance()!.OpenMenu(new NavigationLayerData(SceneType.SPLASH, ScreenType.SETTINGS));
        visit.Host.RunSeconds(2);
        visit.Picture("settings");
        // One has its own lettering.
        StaticGameConfigData.Current!.CategoryPortalDatas[0].GameLinked[0].logo = new("ui/logo");
        visit.Host.Tap("PORTAL_OUR_GAMES");
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("shelf");
        visit.Host.Tap("PORTAL_CRUMB_PATROL");
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("neighbour");
        visit.Host.Press(Key.Back);
        visit.Host.RunSeconds(2);
        MenuLoader.GetInstance()!.OpenMenu(new ProductPageLayerData("Bottom", StaticGameConfigData.Current!.PortalData!));
        visit.Host.RunSeconds(2);
        visit.InBothLanguages("game");
    }
}
