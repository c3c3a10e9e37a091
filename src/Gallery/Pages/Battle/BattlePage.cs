namespace TinAndThread.Gallery;

/// <summary>Six toys and five foes on the rug meadows. They breathe, blink, strike, are hurt, fall and cheer.</summary>
public sealed class BattlePage : GalleryPage
{
    BattleShow show = null!;

    public override void Open()
    {
        var scenes = World.Current.Scenes;
        scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, new Camera { LeastWidth = 1920 }));
        scenes.Place(new SceneObject("Ground", new Transform { X = -240 }, new ParallaxGround("meadows") { CentreX = 790 }));
        Fighter[] fighters =
        [
            Fighter.Place("tin-soldier", 846, 858, 0.82f, isFoe: false, life: 0.84f, ultimate: 1),
            Fighter.Place("bear-medic", 452, 652, 0.66f, isFoe: false, life: 0.92f, ultimate: 0.5f),
            Fighter.Place("nut-knight", 694, 652, 0.66f, isFoe: false, life: 0.55f, ultimate: 0.3f),
            Fighter.Place("volt-robot", 346, 872, 0.76f, isFoe: false, life: 0.66f, ultimate: 0.9f),
            Fighter.Place("rag-witch", 588, 776, 0.70f, isFoe: false, life: 0.78f, ultimate: 0.6f),
            Fighter.Place("crane-archer", 196, 750, 0.72f, isFoe: false, life: 1, ultimate: 0.8f),
            Fighter.Place("can-king", 1336, 752, 0.58f, isFoe: true, life: 0.58f),
            Fighter.Place("moth", 1626, 630, 0.80f, isFoe: true, life: 0.7f),
            Fighter.Place("dust-bunny", 1120, 868, 0.98f, isFoe: true, life: 0.35f),
            Fighter.Place("moth", 1764, 776, 0.86f, isFoe: true, life: 1),
            Fighter.Place("dust-bunny", 1572, 884, 1.02f, isFoe: true, life: 0.9f),
        ];
        fighters[0].Mark("ring-own", "gold");
        BattleHud.Place(fighters);
        scenes.Place(new SceneObject("Show", show = new BattleShow(fighters)));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Picture("still");
        visit.Host.RunSeconds(1.35f);
        visit.Picture("hit");
        visit.Host.Until(() => show.IsOver, "one side has won");
        visit.Host.RunSeconds(1.3f);
        visit.Picture("cheer");
    }
}
