using static TinAndThread.CastleBlessingChoosePopup;

namespace TinAndThread.Gallery;

/// <summary>A blessing to choose: in the castle, where it is free, and in a battle, where it has its price. Then all that a run holds.</summary>
public sealed class BlessingsPage : GalleryPage
{
    public override void Open()
    {
        Player.Begin();
        Backdrop.Place();
        World.Current.Scenes.Place(NavigationScenes.Screens("Battle"));
        Choose(new(SceneType.MENU, 1, Ids("second-wind", "pepper-in-the-barrel", "golden-thread"), null));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Picture("open");
        visit.Host.Tap(TextProvider.GetText("PEPPER_IN_THE_BARREL"));
        visit.InBothLanguages("chosen");
        Close(visit);
        var levels = new Dictionary<int, int> { [Id("second-wind")] = 1 };
        Choose(new(SceneType.BATTLE, 0, Ids("second-wind", "heavy-buttons", "bubble-wrap"), null, levels, 50, 140, showAd: true));
        visit.Settle();
        visit.Host.Tap(TextProvider.GetText("HEAVY_BUTTONS"));
        visit.InBothLanguages("bought");
        Close(visit);
        Choose(new(SceneType.BATTLE, 0, Ids("double-seam", "sticky-corks", "a-friend-in-tin"), null, levels, 50, 70) { takesHoldings = true });
        visit.Settle();
        visit.Host.Tap(TextProvider.GetText("DOUBLE_SEAM"));
        visit.InBothLanguages("short");
        Close(visit);
        PopupManager.OpenPopup(new BlessingListPopup.NavigationData(Ids("second-wind", "heavy-buttons", "bubble-wrap", "golden-thread", "old-friends", "collectors-pride"), null));
        visit.InBothLanguages("held");
    }

    static void Choose(NavigationData choice) => PopupManager.OpenPopup<CastleBlessingChoosePopup>(choice, betweenInit: static popup => ((CastleBlessingChoosePopup)popup).purchaseAllRate = 100);

    static void Close(GalleryVisit visit)
    {
        MenuManager.GetInstance()!.ActivePopup!.Close();
        visit.Host.Run(2);
    }

    static List<int> Ids(params string[] names) => [.. names.Select(Id)];
    static int Id(string name) => GameDataManager.Current!.GetRegistryBlessingData().Records.First(blessing => blessing.AssetName == name).internalId;
}
