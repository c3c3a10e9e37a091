using System.Numerics;

namespace TinAndThread;

/// <summary>The lord of a region looks out of a rosette at the end of the way.</summary>
public sealed class UiBattleNodeCastle : UiBattleNode
{
    /// <summary>How far the largest node reaches to each side.</summary>
    public const float Wings = 240;

    const float Scale = 1.5f, Reach = 210, FaceSize = 112 * Scale;

    readonly Image rosette = Ui.Make(new Image(), []), ring = Ui.Make(new Image(), []);
    readonly LoadedImage face = LoadedImage.Icon(FaceSize, FaceSize);
    readonly Image padlock = Ui.Icon("sign-lock", 84).At(Align.Centre, 0, 86);
    readonly UIStarContainer stars = BattleStars.Row(54);

    /// <summary>On the way before him.</summary>
    public override Vector2 Crown => new(-136, 124);

    public static BattleNode Make(Vector2 place)
    {
        var halo = NodeHalo.Make(136);
        var view = new UiBattleNodeCastle { halo = halo };
        BattleNode node = null!;
        var touched = Place(place, Reach, () => node.Tap(), halo, view.rosette, view.face.icon!.At(Align.Centre), view.ring, view.padlock, view.stars.At(Align.Bottom, 0, 34));
        touched.Object.Add(view);
        return node = touched.With(new BattleNode { view = view, Place = place });
    }

    public override void Init(BattleData battle)
    {
        base.Init(battle);
        Draw(rosette, "boss", Scale);
        Draw(ring, "boss-ring", Scale);
        var boss = battle.waves[^1].enemies.FirstOrDefault(enemy => enemy?.ennemyType == EnemyTypeEnum.BOSS)?.unitData;
        face.LoadIcon(boss?.MenuIcon);
    }

    protected override void Show(UiBattleNodeState state)
    {
        padlock.Object.IsActive = state == UiBattleNodeState.LOCKED;
        stars.Object.IsActive = state == UiBattleNodeState.COMPLETE;
        if (state == UiBattleNodeState.COMPLETE) stars.SetStarLevel(Stars);
    }
}
