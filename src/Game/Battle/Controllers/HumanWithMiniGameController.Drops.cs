using System.Numerics;

namespace TinAndThread;

/// <summary>What beaten foes leave behind.</summary>
public sealed partial class HumanWithMiniGameController
{
    /// <summary>For each foe, before blessings add to it.</summary>
    public int defaultDropCount = 1;

    /// <summary>What lies there, and what is on its way to the player.</summary>
    readonly List<BattleFruitDrop> dropsOnField = [], flyingDrops = [];
    bool DropLootAnimRunning => flyingDrops.Count > 0;

    /// <summary>The counter of the dust, or whoever stands in the first place.</summary>
    Vector2 LootTarget => hud is Hud { DustPlace: { } counter } && GetPlayerCamera()?.GetCamera() is { } camera
        ? camera.ToScene(counter)
        : GetSlotSelecters()[0].Transform.WorldPosition;

    void OnUnitCreated(Unit unit)
    {
        if (unit.GetController() == this) return;
        // Whoever gets his look anew is told of again.
        unit.OnUnitDeathEvent -= OnUnitKilled;
        unit.OnUnitDeathEvent += OnUnitKilled;
    }

    void OnUnitDestroyed(Unit unit) => unit.OnUnitDeathEvent -= OnUnitKilled;

    void OnUnitKilled(Unit unit)
    {
        unit.OnUnitDeathEvent -= OnUnitKilled;
        var count = defaultDropCount + battleRunner.AllPlayer1Blessings.Sum(static blessing => blessing.GetBoostAddBlessing(ItemData, true));
        for (var i = 0; i < count; i++)
            if (miniGameManager?.PullDropSetting() is { } setting)
            {
                var drop = new BattleFruitDrop(setting);
                battleSceneManager.Object.Add(new SceneObject("Drop", drop));
                drop.DropOnField(unit.Transform.WorldPosition);
                dropsOnField.Add(drop);
            }
    }

    void GrabDropsOnField()
    {
        flyingDrops.AddRange(dropsOnField);
        foreach (var drop in dropsOnField) drop.MoveToTarget(() => LootTarget, OnDropAnimToPlayerFinished);
        dropsOnField.Clear();
    }

    void OnDropAnimToPlayerFinished(BattleFruitDrop drop)
    {
        flyingDrops.Remove(drop);
        drop.Release();
        miniGameManager?.SpawnItem(drop.minigameSettings);
    }

    void ForgetDrops()
    {
        foreach (var drop in dropsOnField.Concat(flyingDrops)) drop.Release();
        dropsOnField.Clear();
        flyingDrops.Clear();
    }
}
