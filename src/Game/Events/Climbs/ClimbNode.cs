using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A floor of a tower or a leaf of the beanstalk: dark while it is out of reach, lit while somebody fights there, and quiet once he has won.</summary>
public sealed class ClimbNode : UiBattleNode
{
    static readonly SKColor far = new(0xff9a90cc);

    /// <summary>How a floor is built; the battle moves in by itself.</summary>
    public sealed class Build
    {
        public required Vector2 Place, Size, Crown;

        /// <summary>Where a special prize hangs, from the middle of the floor.</summary>
        public required Vector2 Prize;

        /// <summary>Coloured by what it is to the player.</summary>
        public required Image Ground;

        /// <summary>With the number, where it stands, and what is there once the battle is won.</summary>
        public required Image Sign;
        public required Label Number;
        public required SceneObject Won;

        /// <summary>Of the row of foes, from the middle of the floor.</summary>
        public required Vector2 Foes;
        public int MostFoes = 3;
        public SceneObject? Light;
    }

    Build build = null!;
    StackLayout foes = null!;

    public override Vector2 Crown => build.Crown;

    public static BattleNode Make(Build build)
    {
        BattleNode node = null!;
        var halo = NodeHalo.Make(40);
        build.Sign.Object.Add(halo.Object, at: 0);
        var foes = Ui.Row(0).At(Align.Centre, build.Foes.X, build.Foes.Y);
        var view = new ClimbNode { halo = halo, build = build, foes = foes };
        var touched = Place(build.Place, build.Size, () => node.Tap(), build.Light, build.Ground, build.Won, foes, build.Sign);
        touched.Object.Add(view);
        return node = touched.With(new BattleNode { view = view, stageNumber = build.Number, Place = build.Place });
    }

    public override void Init(BattleData battle)
    {
        base.Init(battle);
        // Each kind once, the toughest first: many floors share their small fry.
        var kinds = battle.GetWaves().SelectMany(static wave => wave.enemies).OfType<BattleData.Enemy>().Where(static enemy => enemy.unitData is not null)
            .OrderByDescending(static enemy => enemy.ennemyType == EnemyTypeEnum.BOSS).ThenByDescending(static enemy => (long)enemy.hp * enemy.attack).DistinctBy(static enemy => enemy.unitData);
        foreach (var enemy in kinds.Take(build.MostFoes)) foes.Object.Add(ClimbFoe.Make(enemy));
    }

    protected override FeaturedReward? DisplayNotableReward(BattleData battle) => FeaturedReward.OfFloor(battle)?.At(Align.Centre, build.Prize.X, build.Prize.Y);

    protected override void Show(UiBattleNodeState state)
    {
        var isFar = state == UiBattleNodeState.LOCKED;
        build.Ground.Colour = isFar ? far : SKColors.White;
        NullCheck.SetActive(build.Light, state is UiBattleNodeState.UNLOCKED or UiBattleNodeState.ONGOING);
        build.Won.IsActive = state == UiBattleNodeState.COMPLETE;
        foes.Object.IsActive = state != UiBattleNodeState.COMPLETE;
        foreach (var foe in foes.Object.All<ClimbFoe>(alsoInactive: true).ToArray()) foe.SetGreyed(isFar);
    }
}
