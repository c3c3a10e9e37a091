/*
 * Builds a world and a two-sided battle of the rules, and fills it with unit views for tests that
 * need no runner. The constructor places the assets and both sides, gives each player its slots
 * and then initialises the battle. Add takes the next slot of a side, joins its view to the rules
 * and waits for the look to load. Tests move time on through Step and Until.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>Two sides of unit views over a battle of the rules, without a runner.</summary>
sealed class ViewField
{
    /// <summary>
    /// The length also sets how many slots each player gets, so a side has room for three calls of
    /// Add.
    /// </summary>
    static readonly LineTypeTarget[] Lines = [LineTypeTarget.FRONT, LineTypeTarget.FRONT, LineTypeTarget.BACK];

    readonly Battle battle = new();
    readonly Side[] sides = [new(), new()];

    public ViewField()
    {
        World = GameWorld.Create();
        World.Scenes.Place(new SceneObject("Assets", new AddressableAssetManager()));
        foreach (var side in sides)
        {
            World.Scenes.Place(new SceneObject("Side", side));
            battle.CreatePlayer().CreateSlots(Lines.Length, Lines);
        }
        battle.Init(new BattleConfig(), 1);
    }

    public World World { get; }
    public Player this[int side] => battle.players[side];

    /// <summary>A unit of 100 hit points, with its look loaded.</summary>
    public Unit Add(int side, string look = "nut-knight", params SkillData[] skills)
    {
        var place = new BattleUnitSlot();
        var slot = new SlotSelecter { controller = sides[side], battleUnitSlot = place };
        var index = sides[side].GetUnitList().Count;
        // Side 0 grows leftwards from 700 and side 1 rightwards from 1200, so index 1 stands at
        // 500 or 1400.
        var at = new Vector2(side == 0 ? 700 - 200 * index : 1200 + 200 * index, 800);
        World.Scenes.Place(new SceneObject("Place", new Transform { Position = at }, place));
        World.Scenes.Place(new SceneObject("Slot", new Transform { Position = at }, slot));
        slot.unitSlot = battle.players[side].unitSlots[index];
        // View slot and rules slot must point at each other before the unit is initialised with
        // them.
        slot.unitSlot.clientRef = slot;
        sides[side].AddSlot(slot);

        var config = new MobUnitConfig { unitData = new MobUnitData { AssetName = look, prefabAssetReference = new(look), classMask = ClassEnum.Fire, actionSkills = [.. skills] } };
        config.SetupSkillsAndPlayableInfo();
        var rules = battle.players[side].CreateUnit(new UnitConfig
        {
            baseStats = new UnitStats(100, 10, 100, 0, 0, 0, 0, 0),
            actionSkills = [.. skills.Select((skill, i) => Named(SkillFactory.CreateSkill(skill, false)!, i))],
        }, null, 0, -1)!;
        (rules.unitSlot, slot.unitSlot.unit) = (slot.unitSlot, rules);

        var unit = new Unit();
        slot.Object.Add(new SceneObject($"Unit {side}.{index}", unit));
        slot.unitOnSpot = unit;
        unit.Init(place, (BattleSceneManager.TeamSide)side, config, rules, null, slot, sides[side]);
        Until(unit.IsLoaded);
        return unit;
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) World.Step(1 / 60.0);
    }

    /// <summary>
    /// Returns how many frames were stepped before the condition held, 0 if it held at once. It is
    /// tested before each of at most 1200 steps, 20 seconds of world time, and not after the last.
    /// </summary>
    public int Until(Func<bool> condition)
    {
        for (var frame = 0; frame < 1200; frame++)
        {
            if (condition()) return frame;
            Step();
        }
        throw new TimeoutException("It does not come to that.");
    }

    /// <summary>
    /// The first skill becomes ActionA and each later one ActionB, which tests rely on when they
    /// call UseSkill.
    /// </summary>
    static Skill Named(Skill skill, int index)
    {
        skill.skillType = index == 0 ? SkillType.ActionA : SkillType.ActionB;
        return skill;
    }

    sealed class Side : Controller;
}
