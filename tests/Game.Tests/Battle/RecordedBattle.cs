/*
 * Plays a recorded battle again on the bare rules and compares the health of the units after each
 * recorded turn. Of turns the save of a BattleRunner into a record; PlayBack sets up the same
 * start through RulesOnlyBattle.Prepare and then follows the record's actions. Between turns
 * RulesOnlyBattle.ChangeWaves brings the next wave, and blessings won on the way are granted at
 * the turn the record names. The launch must be the one the record was made with, or the first
 * differing turn fails.
 */
using BattleLib;

namespace TinAndThread.Tests;

/// <summary>The rules repeat what a record says, and must come to the same life of everybody after every turn.</summary>
static class RecordedBattle
{
    public static void PlayBack(ProtobufDataModel.BattleRecord record, BattleLaunchConfig launch)
    {
        var (battle, blessings) = RulesOnlyBattle.Prepare(launch, GameDataManager.Current!.defaultBattleConfig);
        // Joins the ids of the record to places by their order in the unit list. It keeps the slot
        // and not the unit, so an action finds whoever stands there when it is played.
        var slots = record.Players.SelectMany((player, side) => player.UnitList.Select((unit, i) => (unit.UniqueId, Slot: battle.players[side].unitSlots[i]))).ToDictionary(entry => entry.UniqueId, entry => entry.Slot);
        // Keeps the order of the record, because only the front of the queue is looked at later.
        // The text behind the prefix is the blessing's id.
        var granted = new Queue<(int Turn, int Blessing)>(record.BattleRecordEvents.Where(entry => entry.EventMessage.StartsWith(BattleRecordEvent.BLESSING))
            .Select(entry => (entry.Turn, int.Parse(entry.EventMessage[BattleRecordEvent.BLESSING.Length..]))));
        var turns = 0;
        // Outlives the turn: a chosen target holds until another action replaces it. An id without
        // a slot, such as 0 for nobody, clears it.
        UnitSlot? target = null;
        var goesOn = true;
        foreach (var (turn, info) in record.ActionList.Zip(record.TurnInfoList))
        {
            turns++;
            // ChangeWaves returned false without calling its callback, so the blessing that
            // revives is still in the queue and is granted here by hand.
            if (!goesOn)
            {
                // Only a revive goes on from there.
                battle.ForcePlayerTurn(0);
                battle.players[0].isDead = false;
                Grant();
                Assert.True(battle.players[0].IsAlive());
            }
            Assert.Equal(turn.PlayerId, battle.currentPlayerTurnIndex);
            battle.StartTurn(out _);
            // Special codes are sorted out first; what is left is a skill type with its target.
            // For the ultimates, unit 0 unlocks everybody's, while another id unlocks that unit's
            // and locks the rest. The target goes to the AI of player 0 alone.
            foreach (var action in turn.ActionList)
                if (action.Action == BattleTurnAction.SPECIAL_ACION_CODE_SET_AUTO_TARGET_UNIT) target = slots.GetValueOrDefault(action.Unit);
                else if (action.Action == BattleTurnAction.SPECIAL_ACION_CODE_SET_AUTO_ULTI_UNIT)
                    foreach (var unit in battle.players[0].unitSlots.Select(static slot => slot.unit).OfType<BattleLib.Unit>())
                        if (action.Unit == 0 || slots[action.Unit].unit == unit) unit.UnlockSkillFromAI(SkillType.Ultimate);
                        else unit.LockSkillFromAI(SkillType.Ultimate);
                else if (action.Action == BattleTurnAction.SPECIAL_ACION_CODE_USE_AI) slots[action.Unit].unit!.PlayAI(out _, turn.PlayerId == 0 ? target : null);
                else slots[action.Unit].unit!.UseSkill((SkillType)action.Action, slots[action.Target], out _);
            battle.EndTurn(battle.currentPlayerTurn!, out _);
            goesOn = RulesOnlyBattle.ChangeWaves(battle, blessings, () =>
            {
                while (granted.TryPeek(out var next) && next.Turn == turns) Grant();
            });
            // A summon that has fallen leaves its place in the rules.
            Assert.All(info.UnitHpAtEndTurn, entry => Assert.Equal(entry.Value, slots[entry.Key].unit?.currentHp ?? 0));
        }
        // The record must end where the battle ends, with each recorded blessing used.
        Assert.False(goesOn);
        Assert.Empty(granted);

        // Adds the blessing to the list as well as applying it now, because ChangeWaves hands that
        // list to the waves that follow.
        void Grant()
        {
            var blessing = BlessingFactory.CreateBlessing(GameDataManager.Current!.GetRegistryBlessingData().Get(granted.Dequeue().Blessing)!, 1);
            blessings[0].Add(blessing);
            battle.ApplyNewPassiveEffectOnPlayer(out _, 0, blessing);
        }
    }

    public static ProtobufDataModel.BattleRecord Of(BattleRunner battle) => ProtobufDataModel.BattleRecord.Parser.ParseFrom(Convert.FromBase64String(battle.Recorder!.GetSave()));
}
