using System.Numerics;

namespace TinAndThread;

/// <summary>A tunnel: who sits in it, how well it was won, and what lies there.</summary>
public sealed class MiningEventBattleEntry : Component
{
    public const float Width = 592, Height = 576;
    const float LockFadeTime = 1, RewardSize = 104, RewardsWidth = 330, SmallStar = 36, SmallReward = 78, SmallGap = 8, Gap = 14;
    const int MostFoes = 2, Signs = 5, MostInARow = 3;

    /// <summary>Where lumps of sugar fill a closed tunnel.</summary>
    static readonly (float X, float Y, float Size)[] lumps = [(-8, 190, 150), (126, 198, 142), (258, 188, 152), (386, 216, 122), (58, 70, 138), (186, 60, 148), (322, 80, 124)];

    CanvasGroup lockedEntry = null!;
    LayerLayout card = null!;

    /// <summary>Which of the signs hangs over it.</summary>
    public int BannerIndex { get; private set; }

    public float Middle => card.Rect.ToWorld(card.Rect.Size / 2).X;

    /// <param name="lastBannerIndex">The sign of its neighbour; -1 for the first tunnel.</param>
    public static MiningEventBattleEntry Make(int levelIndex, BattleData battle, MiningEventData mine, bool isLocked, int lastBannerIndex, Action<int> chosen)
    {
        var banner = DrawBannerIndex(lastBannerIndex);
        List<(ItemData Item, long Quantity)> found = [.. RewardsOf(battle)];
        var isCrowded = found.Count > MostInARow;
        var mark = isCrowded ? SmallStar : 50;
        var stars = BattleStars.Row(mark);
        var (filters, rewards) = (ClassTraitList.Row(mark), Ui.Row(isCrowded ? SmallGap : Gap));
        var best = UserInfo.Get()!.GetUnitManager().Toys.Select(static toy => toy.GetLevel()).DefaultIfEmpty().Max();
        var content = isCrowded
            ? Ui.Column(6, Ui.Row(Gap, stars, filters).Height(SmallStar), rewards).Pad(26, 10, 26, 18)
            : Ui.Row(Gap, stars, filters, Ui.Space(), rewards).Pad(28, 10, 28, 18);
        var entry = Ui.For<MiningEventBattleEntry>(entry => Ui.Touchable(() => chosen(levelIndex),
            entry.card = Ui.Layers(
                Ui.Layers(
                    Ui.Picture($"world/tunnel-{mine.MiningEventType switch { MiningEventData.MiningType.ESSENCE => "honey", var kind => kind.ToString().ToLowerInvariant() }}", 452, 340).Fill(),
                    Foes(battle).Fill((20, 84, 20, 30)),
                    entry.Sugar()).Clipped(6).Size(452, 368).At(Align.Top, 0, 60),
                Ui.Picture("world/tunnel-frame", 620, 466).At(Align.Top, 0, -10),
                Ui.Layers(Ui.Picture($"world/tunnel-sign-{banner}", 250, 66).Fill(), Title(levelIndex).Aligned(Align.Centre).Fill((30, 0, 30, 0))).Size(250, 66).At(Align.Top, 0, -2),
                Ui.Piece(Kit.Card, content).Size(568, 156).At(Align.Bottom)).Size(Width, Height).At(Align.Centre)));
        entry.BannerIndex = banner;
        entry.lockedEntry.Object.IsActive = isLocked;
        stars.SetStarLevel(UserInfo.Get()!.GetBattleHistoryManager().GetBattleHistorySummary(battle)?.star ?? 0);
        filters.Set(battle.HasRestrictions ? battle.GetRestrictionsFilter(mine.Restrictions) : mine.GetRestrictionsFilter());
        var size = isCrowded ? SmallReward : MathF.Min(RewardSize, (RewardsWidth + Gap) / Math.Max(1, found.Count) - Gap);
        foreach (var (item, quantity) in found)
        {
            // One of these pieces is found, not one of each.
            var tile = RewardUtils.Create(true, item, item is GearData ? 0 : quantity, rewards.Object, () => UIReward.Tile(size), preview: true, popupAnim: false);
            if (tile is null || item is not GearData gear || LevelToWear(gear) is var level && level <= best) continue;
            tile.icon!.Group().Opacity = tile.inactiveValue;
            tile.InitAmount(level, "MINE_GEAR_LEVEL");
        }
        return entry;
    }

    public void ComeNear(float scale) => card.Rect.Scale = new Vector2(scale);

    /// <summary>The sugar crumbles.</summary>
    public void DeActivateLockedBackground() =>
        Tween.Value(1, 0, LockFadeTime, value => lockedEntry.Opacity = value).Of(Object).Then(() => lockedEntry.Object.IsActive = false);

    static int DrawBannerIndex(int valueToExclude)
    {
        List<int> others = [.. Enumerable.Range(0, Signs).Where(sign => sign != valueToExclude)];
        return others[BattleLib.RandomHelper.GetNext(others.Count)];
    }

    static Label Title(int levelIndex)
    {
        var title = Ui.Text("", Style.Paper.Sized(36)).Shrinks();
        title.Says("MINING_EVENT_ENTRY_LEVEL_TITLE", $"{levelIndex + 1}");
        return title;
    }

    /// <summary>Those of the last wave, the strongest in front.</summary>
    static StackLayout Foes(BattleData battle)
    {
        var foes = battle.GetWaves()[^1].enemies.OfType<BattleData.Enemy>().Where(foe => foe.unitData is not null).DistinctBy(foe => foe.unitData).OrderByDescending(foe => foe.hp).Take(MostFoes);
        return Ui.Row(-30, [.. foes.Select(foe => Ui.Figure(foe.unitData!.prefabAssetReference!.id, 190, 210).Object)]).Aligned(Align.Bottom);
    }

    SceneObject Sugar()
    {
        var heap = Ui.Layers(Ui.Colour(Palette.Veil.WithAlpha(150)).Fill()).Fill();
        foreach (var (x, y, size) in lumps) heap.Object.Add(Ui.Picture("world/sugar-lump", size, size).At(Align.TopLeft, x, y).Object);
        heap.Object.Add(Ui.Icon("sign-lock", 130).At(Align.Centre, 0, 10).Object);
        lockedEntry = heap.Group();
        return heap.Object;
    }

    /// <summary>Of the toys whom it suits, the one that may put it on first.</summary>
    static int LevelToWear(GearData gear) => GameDataManager.Current!.GetPlayableUnitDataList().Values.Select(static toy => toy.gearSet).OfType<GearSetData>().Distinct()
        .SelectMany(static set => Enumerable.Range(0, set.Count).SelectMany(tier => set[tier].slots.Values)).Where(slot => slot.gear == gear).Select(static slot => slot.requiredLvl).DefaultIfEmpty().Min();

    /// <summary>What lies there every time, each thing once.</summary>
    static IEnumerable<(ItemData Item, long Quantity)> RewardsOf(BattleData battle) =>
        battle.GetLoots().Where(static loot => !loot.IsFirstLootOnly).SelectMany(static loot => RewardUtils.GetPossible(loot.lootData)).DistinctBy(static reward => reward.Item);
}
