namespace TinAndThread.Gallery;

/// <summary>The films of the story, a picture of each moment.</summary>
public sealed class FilmsPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        foreach (var toy in GameDataManager.Current!.GetPlayableUnitDataList().Values) UserInfo.Get()!.GetUnitManager().CreateUnitConfig(toy);
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Host.AwaitScreen();
        visit.Host.World.Screen.Resize(480, 270);
        var records = GameContent.ReadRecords(visit.Host.World.Content);
        foreach (var film in new[] { "the-key", "clean-ring", "happily-ever", "salt", "light-medium-sorry", "back-on-sunday", "my-hat", "there-is-room" })
        {
            var data = records.Find<CinematicData>(film)!;
            SceneFieldManager.GetInstance()!.StartCinematic(new CinematicConfig(data));
            visit.Host.Until(() => visit.Host.World.Scenes.All<FilmStage>().Any(), film);
            var seconds = data.cinematicActions.Sum(action => action.film?.Length ?? 0);
            visit.Strip(film, seconds, frames: Math.Min(33, (int)(seconds / 1.1f)));
            visit.Host.Until(() =>
            {
                PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.OnPointerClick();
                return SceneFieldManager.GetInstance()!.GetCurrentMenu<Homepage>() is not null && SceneFieldManager.IsAtRest;
            }, "the home page");
        }
        visit.Host.World.Screen.Resize(1280, 720);
        visit.Host.RunSeconds(1);
        PopupManager.OpenPopup(new NavigationLayerData(SceneType.MENU, ScreenType.END_STORY_POPUP));
        visit.Settle();
        visit.InBothLanguages("end");
        PopupManager.GoBack();
        visit.Settle();
        RatingPopup.Ask();
        visit.Settle();
        visit.InBothLanguages("rating");
    }
}
