using System.Numerics;

namespace TinAndThread;

/// <summary>What a battle gave, card by card.</summary>
public sealed class RewardCards : UiBehaviour
{
    const int Fitting = 4, Across = 6;
    const float PopTime = 0.3f, CountTime = 0.9f;

    /// <summary>Still hidden, in the order in which they appear.</summary>
    readonly Queue<(UIReward Card, long Before, long Quantity)> coming = [];

    /// <summary>By item: what is shown anew counts on from here.</summary>
    readonly Dictionary<ItemData, long> counted = [];

    public required GridLayout rewardContainer;
    public required UIRewardAnimationController rewardAnimController;
    public MenuSound lootAppearSound = new() { clip = new("interface/reveal") };

    public static RewardCards Make()
    {
        var grid = Ui.Make(new CenteredGridLayout { Constraint = GridConstraint.FixedColumnCount }, []).Aligned(Align.Centre);
        return grid.With(new RewardCards { rewardContainer = grid, rewardAnimController = grid.With(new UIRewardAnimationController { maxDelayBetweenAppears = 0.3f }) });
    }

    /// <summary>Reveals them in their order; what is hidden, unknown or comes from elsewhere is left out. Answers whether there is anything to reveal.</summary>
    public bool Show(IEnumerable<Receivable> loots, Action<UIReward, ItemData, long>? eachReward = null)
    {
        rewardAnimController.ClearRewardList();
        rewardAnimController.SetOnAnimationRewardAppearCallback(ShowNext);
        coming.Clear();
        foreach (var old in rewardContainer.Object.Children.Reverse().ToArray()) old.DestroyNow();
        var shown = loots.Select(static loot => (Loot: loot, Item: ItemOf(loot))).Where(static entry => entry.Item is { IsHidden: false }).ToList();
        var scale = shown.Count > Fitting ? 0.72f : 1;
        rewardContainer.CellSize = new Vector2(160, 196) * scale;
        rewardContainer.Spacing = new Vector2(28 * scale);
        rewardContainer.ConstraintCount = Math.Clamp(shown.Count, 1, Across);
        foreach (var (loot, item) in shown)
        {
            if (RewardUtils.Create(true, item!, loot.quantity, rewardContainer, () => UIReward.Card(160 * scale, 196 * scale), preview: false, popupAnim: true) is not { } reward) continue;
            rewardAnimController.AddReward(reward);
            var quantity = RewardUtils.GetYield(item!, loot.quantity).Quantity;
            coming.Enqueue((reward, counted.GetValueOrDefault(item!), quantity));
            counted[item!] = quantity;
            eachReward?.Invoke(reward, item!, loot.quantity);
        }
        rewardAnimController.StartAnim(new RewardNotes(lootAppearSound).Play);
        return shown.Count > 0;
    }

    public void PlayAppear()
    {
        if (lootAppearSound.clip is null) Log.Warning("The appear sound is not set");
        else SoundManager.GetInstance()?.PlayMenuSound(lootAppearSound);
    }

    /// <summary>The card jumps up and counts what it holds.</summary>
    void ShowNext()
    {
        if (!coming.TryDequeue(out var next)) return;
        var (card, before, quantity) = next;
        Tween.Value(0.4f, 1, PopTime, size => card.Transform.Scale = new(size)).Ease(Easing.BackOut).Unscaled().Of(card.Object);
        // Hours that bring nothing yet are written as hours.
        if (quantity > 1 && card.GetItemData() is not IdleHoursItem) Tween.Start(CountTime, t => card.InitAmount(Math.Max(1, before + (long)((quantity - before) * t)))).Unscaled().Of(card.Object);
    }

    static ItemData? ItemOf(Receivable loot) =>
        loot.quantity != 0 && (ReceivableSourceEnum)loot.source is ReceivableSourceEnum.BATTLE or ReceivableSourceEnum.CASTLE_BATTLE
            ? GameDataManager.Current?.GetItemDataList().GetValueOrDefault(loot.instanceId) : null;
}
