using System.Numerics;

namespace TinAndThread;

/// <summary>What beaten foes leave behind.</summary>
public sealed partial class HumanWithMiniGameController
{
    /// <summary>For each foe, before blessings add to it.</summary>
    public int defaultDropCount = 1;

    readonly List<BattleFruitDrop> dropsOnField = [];
    bool dropLootAnimRunning;

    /// <summary>The counter of the dust, or whoever stands in the first place.</summary>
    Vector2 LootTarget => hud is Hud { DustPlace: { } counter } && GetPlayerCamera()?.GetCamera() is { } camera
        ? camera.ToScene(counter)
        : GetSlotSelecters()[0].Transform.WorldPosition;

    void OnUnitCreated(Unit unit)
    {
        if (unit.GetController() != this) unit.OnUnitDeathEvent += OnUnitKilled;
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
        if (dropsOnField.Count == 0) return;
        dropLootAnimRunning = true;
        foreach (var drop in dropsOnField) drop.MoveToTarget(() => LootTarget, OnDropAnimToPlayerFinished);
    }

    void OnDropAnimToPlayerFinished(BattleFruitDrop drop)
    {
        dropsOnField.Remove(drop);
        drop.Object.Destroy();
        miniGameManager?.SpawnItem(drop.minigameSettings);
        if (dropsOnField.Count == 0) dropLootAnimRunning = false;
    }

    void ForgetDrops()
    {
        foreach (var drop in dropsOnField) drop.Object.Destroy();
        dropsOnField.Clear();
        dropLootAnimRunning = false;
    }
}
