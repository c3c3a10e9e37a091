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
        // Lords are built in many ways, and the face of each has to be seen over his words.
        foreach (var talk in GameContent.ReadRecords(World.Current.Content).All<DialogSequence>().Where(static talk => talk.AssetName is "baron-is-hungry" or "plughole-waits" or "dragon-heats-up" or "jack-has-guests"))
        {
            PopupManager.GetInstance()!.LaunchDialog(talk, static (_, _, _) => { });
            visit.Host.RunSeconds(2);
            visit.Picture(talk.AssetName);
        }
    }
}
