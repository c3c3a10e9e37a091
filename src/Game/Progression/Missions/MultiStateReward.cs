/*
 * Wraps a reward tile and a tick, and switches between looks by running the action stored for a
 * state. UIMissionBase casts its own state to RewardState, so the first three values must keep the
 * order of the row's states. Tile and Stamp differ only in the reward's form and size.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>What a mission gives; ticked off when it was taken.</summary>
public sealed class MultiStateReward : MultiStateUI
{
    /// <summary>The first three are those of the row.</summary>
    public enum RewardState { CLASSIC, COLLECT, LOCKED, HIDDEN, CLAIMED }

    const float Faded = 0.5f;

    public required UIReward reward;
    public RewardState rewardState;

    /// <summary>By <see cref="RewardState"/>.</summary>
    public required State[] states;

    public bool IsHidden => rewardState == RewardState.HIDDEN;
    public ItemData? GetItemData() => reward.GetItemData();

    public static MultiStateReward Tile(float size = 84) => Make(UIReward.Tile(size), new(size));
    public static MultiStateReward Stamp(string window) => Make(UIReward.Stamp(window), UIReward.StampSize);

    /// <summary>
    /// The actions stand in the order of RewardState, which serves as their index; a new state
    /// needs its action at the same place.
    /// </summary>
    static MultiStateReward Make(UIReward reward, Vector2 size)
    {
        var tick = Ui.Icon("mark-check", size.X * 0.6f).At(Align.Centre);
        var tile = Ui.Layers(reward, tick).Size(size.X, size.Y);
        return tile.With(new MultiStateReward
        {
            reward = reward, states = [Show(), Show(), Show(), new(() => tile.Object.IsActive = false), Show(isClaimed: true)],
        });

        // Sets everything that another state may have changed: the hidden one switches the tile
        // off, the claimed one fades it and shows the tick.
        State Show(bool isClaimed = false) => new(() =>
        {
            tile.Object.IsActive = true;
            (reward.canvasGroup!.Opacity, tick.Object.IsActive) = (isClaimed ? Faded : 1, isClaimed);
        });
    }

    public void Init(SimpleLootData loot)
    {
        // Brings back a tile that was hidden for an earlier mission. Rows skip hidden tiles when
        // they pass on their state, so nothing else there would.
        ChangeState(RewardState.CLASSIC);
        reward.Init(loot.itemData, loot.quantity, popupAnim: false);
    }

    public void ChangeState(RewardState state)
    {
        rewardState = state;
        ChangeState(states[(int)state]);
    }
}
