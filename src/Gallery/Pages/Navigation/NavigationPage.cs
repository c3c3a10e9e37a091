namespace TinAndThread.Gallery;

/// <summary>The curtain between two scenes, and the popup that says what went wrong.</summary>
public sealed class NavigationPage : GalleryPage
{
    public override void Open() => GameServices.StartAtHome();

    public override void Play(GalleryVisit visit)
    {
        visit.Host.Run(12);
        visit.Picture("curtain-closes");
        visit.Settle();
        visit.Host.RunSeconds(1);
        visit.InBothLanguages("home");
        SceneFieldManager.GetInstance()!.GetFadingTransition().SetTransitionAnimation(AnimatedTransition.SCENE_TRANSITION);
        SceneFieldManager.GetInstance()!.GetFadingTransition().Transition(autoFadeOut: false, showText: true);
        visit.Strip("curtain-winds", seconds: 1.6f, frames: 6);
        visit.EveryShape("curtain");
        SceneFieldManager.GetInstance()!.FadeOut();
        visit.Host.RunSeconds(1);
        foreach (var toy in new[] { "bear-medic", "wax-magus", "tin-soldier" })
        {
            WrappingPaper.ChooseFor(GameDataManager.Current!.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == toy));
            SceneFieldManager.GetInstance()!.GetFadingTransition().Transition(autoFadeOut: true, showText: false);
            visit.Strip("gift-" + toy, seconds: 1.2f, frames: 6);
        }
        visit.Host.RunSeconds(1);
        GenericErrorPopup.ShowError("No connection", "Some pictures are still on their way. Check the connection.", okButton: false)!
            .AddCancelButton().AddRetryButton();
        visit.Settle();
        visit.Picture("error");
        PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE");
        visit.Host.RunSeconds(0.5f);
        visit.Picture("notice");
        SceneFieldManager.GetInstance()!.OpenDLCScene();
        visit.Host.RunSeconds(3);
        visit.InBothLanguages("download");
    }
}
