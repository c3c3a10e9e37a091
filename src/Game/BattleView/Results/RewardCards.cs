using System.Numerics;

namespace TinAndThread;

/// <summary>What a battle gave, card by card.</summary>
public sealed class RewardCards : UiBehaviour
{
    const int Across = 8;
    const float PopTime = 0.3f, CountTime = 0.9f, Apart = 28;

    static readonly Vector2 card = new(160, 196);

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
        return grid.With(new RewardCards { rewardContainer = grid, rewardAnimController = grid.With(new UIRewardAnimationController { maxDelayBetweenAppears = 0.3f, appearSpeedCurve = static t => 1 - t }) });
    }

    /// <summary>Reveals them in their order; what is hidden, unknown or comes from elsewhere is left out. Answers whether there is anything to reveal.</summary>
    public bool Show(IEnumerable<Receivable> loots, Action<UIReward, ItemData, long>? eachReward = null)
    {
        rewardAnimController.ClearRewardList();
        rewardAnimController.SetOnAnimationRewardAppearCallback(ShowNext);
        coming.Clear();
        foreach (var old in rewardContainer.Object.Children.Reverse().ToArray()) old.DestroyNow();
        var shown = loots.Select(static loot => (Loot: loot, Item: ItemOf(loot))).Where(static entry => entry.Item is { IsHidden: false }).ToList();
        var columns = Math.Clamp(shown.Count, 1, Across);
        var scale = Math.Min(1, ResultFrame.InnerWidth / (columns * (card.X + Apart) - Apart));
        rewardContainer.CellSize = card * scale;
        rewardContainer.Spacing = new Vector2(Apart * scale);
        rewardContainer.ConstraintCount = columns;
        // Kept free from the start: the button below must not slip away from a finger.
        var rows = (shown.Count + columns - 1) / columns;
        rewardContainer.Height(Math.Max(0, rows * (card.Y + Apart) * scale - Apart * scale));
        foreach (var (loot, item) in shown)
        {
            if (RewardUtils.Create(true, item!, loot.quantity, rewardContainer, () => UIReward.Card(card.X * scale, card.Y * scale), preview: false, popupAnim: true) is not { } reward) continue;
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
        var (shown, before, quantity) = next;
        Tween.Value(0.4f, 1, PopTime, size => shown.Transform.Scale = new(size)).Ease(Easing.BackOut).Unscaled().Of(shown.Object);
        // Hours that bring nothing yet are written as hours.
        if (quantity > 1 && shown.GetItemData() is not IdleHoursItem) Tween.Start(CountTime, t => shown.InitAmount(Math.Max(1, before + (long)((quantity - before) * t)))).Unscaled().Of(shown.Object);
    }

    static ItemData? ItemOf(Receivable loot) =>
        loot.quantity != 0 && (ReceivableSourceEnum)loot.source is ReceivableSourceEnum.BATTLE or ReceivableSourceEnum.CASTLE_BATTLE
            ? GameDataManager.Current?.GetItemDataList().GetValueOrDefault(loot.instanceId) : null;
}
