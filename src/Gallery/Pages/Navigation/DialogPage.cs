namespace TinAndThread.Gallery;

/// <summary>Two toys talk: the speaker is lit, the text appears as it is spoken.</summary>
public sealed class DialogPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        var speech = GameDataManager.Current!.ftueStepListData.steps.OfType<TutorialDialogStepData>().Last().GetDialogSequence();
        PopupManager.GetInstance()!.LaunchDialog(speech, static (_, _, _) => { });
        visit.Host.RunSeconds(0.8f);
        visit.Picture("speaking");
        visit.Host.RunSeconds(3);
        visit.InBothLanguages();
    }
}
