namespace TinAndThread.Gallery;

/// <summary>The first lesson: the guide shows the way to a stronger toy, and stands before nothing that is to be pressed.</summary>
public sealed class LessonPage : GalleryPage
{
    public override void Open()
    {
        GameServices.StartAtHome();
        TextProvider.GetInstance()!.SetLang("en");
        var data = GameDataManager.Current!;
        UserInfo.Get()!.GetUnitManager().CreateUnitConfig(data.GetPlayableUnitDataList().Values.First(unit => unit.AssetName == "tin-soldier"));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        var toy = UserInfo.Get()!.GetUnitManager().GetUnitList()[0];
        var steps = GameDataManager.Current!.tutorialSequenceListData.sequences.First(lesson => lesson.AssetName == "level-up-lesson").stepListData.steps.OfType<TutorialForceActionStepData>();
        foreach (var (step, screen) in steps.Zip<TutorialForceActionStepData, NavigationLayerData?>([null, new(SceneType.MENU, ScreenType.UNIT_LIST), new UnitDetailMenuData(toy)]))
        {
            if (screen is not null) MenuLoader.GetInstance()!.OpenMenu(screen);
            visit.Host.Run(30);
            visit.Settle();
            var lesson = new UIForceAction(step);
            TutorialManager.GetInstance()!.Object.Add(lesson);
            visit.Host.Until(() => lesson.IsDisplayed, step.AssetName, 600);
            visit.Host.RunSeconds(1);
            visit.InBothLanguages(step.AssetName);
            lesson.Remove();
        }
    }
}
