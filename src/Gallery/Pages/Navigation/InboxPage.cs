namespace TinAndThread.Gallery;

/// <summary>The letters of a player who has beaten some lords and was away for a while.</summary>
public sealed class InboxPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Picture("home");
        MenuLoader.BasicMenuOpen(ScreenType.INBOX);
        visit.Host.Run(30);
        visit.Settle();
        visit.InBothLanguages("empty");
        foreach (var letter in GameDataManager.Current!.Letters) LetterService.Send(letter.message, letter.loots);
        visit.Host.World.Clock.Skip(TimeSpan.FromHours(20));
        visit.Host.Run(2);
        SceneFieldManager.GetInstance()!.NavigationGoBack();
        visit.Host.Run(30);
        visit.Settle();
        visit.Picture("home-letters");
        MenuLoader.BasicMenuOpen(ScreenType.INBOX);
        visit.Host.Run(30);
        visit.Settle();
        visit.InBothLanguages("new");
        visit.Host.Tap("By royal order");
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("gift");
        visit.Host.Tap("COLLECT");
        visit.Host.RunSeconds(2);
        visit.Picture("received");
        visit.Host.Tap("GREAT");
        visit.Host.RunSeconds(1);
        visit.Picture("taken");
    }
}
