namespace BattleLib;

/// <summary>
/// One turn-based battle: its players in turn order, its settings and whose turn it is.
/// The same settings, token, units and inputs always give the same results.
/// </summary>
public sealed partial class Battle
{
    /// <summary>The order of sides in which passive skills and blessings are applied.</summary>
    public static readonly IReadOnlyList<UnitActionTargetSide> PassiveSideOrder =
        [UnitActionTargetSide.Both, UnitActionTargetSide.Self, UnitActionTargetSide.Opponent, UnitActionTargetSide.ActionDefault];

    public uint gameMode;

    /// <summary>In turn order.</summary>
    public List<Player> players = [];

    /// <summary>Seeds the generator where the battle has no fixed seed; -1 before the start.</summary>
    public int battleToken = -1;
    public int currentPlayerTurnIndex;

    /// <summary>Grows each time the last player ends its turn.</summary>
    public int turns = 1;
    public Player? currentPlayerTurn;
    public float ultimateEnergyOnDeath;
    public float ultimateEnergyOnHit;
    public int fixedRandomSeedValue;
    public Action<UnitSlot>? OnAnyUnitDeathEvent;
    public Action<UnitSlot>? OnAnyUnitResurrectEvent;
    public ElementalModifierHelper elementalModifierHelper = new();

    /// <summary>Indexed by the value of the effect type.</summary>
    public int[]? effectsPriority;
    public BattleEffectOpposer[]? incompatibleEffects;

    /// <summary>Slots whose unit died and may not stay as a skeleton.</summary>
    public List<UnitSlot> unitSlotsNeedToBeVerify = [];

    public int Turns => turns;
    public uint GameMode => gameMode;
    public float UltimateEnergyOnDeath => ultimateEnergyOnDeath;
    public float UltimateEnergyOnHit => ultimateEnergyOnHit;

    /// <summary>The first player created plays first.</summary>
    public Player CreatePlayer(Player? player = null)
    {
        if (player is null) player = new(this);
        else player.SetNewBattle(this);
        players.Add(player);
        return player;
    }

    public void Init(BattleConfig battleConfig, int battleToken)
    {
        gameMode = battleConfig.gameMode;
        elementalModifierHelper.SetmodifierMatrix(battleConfig.elementalModifierGrid);
        fixedRandomSeedValue = battleConfig.fixedRandomSeedValue;
        ultimateEnergyOnDeath = battleConfig.ultimateEnergyOnDeath;
        ultimateEnergyOnHit = battleConfig.ultimateEnergyOnHit;
        effectsPriority = battleConfig.effectsPriority;
        incompatibleEffects = battleConfig.incompatibleEffects;
        Restart(battleToken);
    }

    public void Restart(int battleToken)
    {
        this.battleToken = battleToken;
        unitSlotsNeedToBeVerify.Clear();
        Start();
    }

    public void Start()
    {
        turns = 1;
        ForcePlayerTurn(0);
        RandomHelper.SetDetermenisticSeed(fixedRandomSeedValue != 0 ? fixedRandomSeedValue : battleToken);
    }

    public void SetFixedRandomSeedValue(int seed) => fixedRandomSeedValue = seed;

    public void SetUltimateGainOnUnitDeath(float death, float hit)
    {
        ultimateEnergyOnDeath = death;
        ultimateEnergyOnHit = hit;
    }

    public Player? GetCurrentPlayerTurn() => currentPlayerTurn;
    public int GetCurrentPlayerTurnIndex() => currentPlayerTurnIndex;
    public IReadOnlyList<Player> GetPlayers() => players;

    public Player? GetOpponentFor(Player player)
    {
        foreach (var candidate in players)
            if (candidate != player)
                return candidate;
        return null;
    }

    public int GetEffectPriority(SkillEffectType type) =>
        (int)type < effectsPriority?.Length ? effectsPriority[(int)type] : 0;

    public IReadOnlyList<BattleEffectOpposer>? GetBattleEffectOpposers() => incompatibleEffects;
    public float GetElementalModifier(Unit source, Unit target) => elementalModifierHelper.GetModifier(source, target);

    public bool StartTurn(out SkillResult startTurnSkillResult)
    {
        currentPlayerTurn = players[currentPlayerTurnIndex];
        currentPlayerTurn.StartTurn(out startTurnSkillResult);
        VerifyDeathOfNoSkeletonUnits();
        return true;
    }

    /// <summary>False, and nothing changes, when it is not this player's turn.</summary>
    public bool EndTurn(Player player, out SkillResult? endTurnSkillResult)
    {
        endTurnSkillResult = null;
        if (player != currentPlayerTurn) return false;

        player.EndTurn(out endTurnSkillResult);
        if (++currentPlayerTurnIndex >= players.Count)
        {
            currentPlayerTurnIndex = 0;
            turns++;
        }
        VerifyDeathOfNoSkeletonUnits();
        return true;
    }

    public void StartWave()
    {
        foreach (var player in players)
            player.StartWave();
    }

    /// <summary>The turn goes back to the first player; the count of turns goes on.</summary>
    public void EndWave() => ForcePlayerTurn(0);

    public void ForcePlayerTurn(int v)
    {
        currentPlayerTurnIndex = v;
        currentPlayerTurn = players[v];
    }

    /// <summary>Every effect on the field forgets what it noted during the previous action.</summary>
    public void StartAction()
    {
        foreach (var player in players)
            player.StartAction();
    }

    public void OnUnitDeath(UnitSlot unitSlot)
    {
        OnAnyUnitDeathEvent?.Invoke(unitSlot);
        if (unitSlot.unit is { canBeSkeleton: false })
            unitSlotsNeedToBeVerify.Add(unitSlot);
    }

    public void OnUnitResurrect(UnitSlot unitSlot) => OnAnyUnitResurrectEvent?.Invoke(unitSlot);

    /// <summary>Takes the dead off the field that may not stay as skeletons.</summary>
    public void VerifyDeathOfNoSkeletonUnits()
    {
        foreach (var slot in unitSlotsNeedToBeVerify)
            if (slot.unit?.IsDead() == true)
                slot.unit = null;
        unitSlotsNeedToBeVerify.Clear();
    }

    /// <summary>Lets every unit of both sides react to what just happened. The reactions end up flat in the result, in order. A blessing is nothing that a unit does.</summary>
    public void CheckPostActionEffects(SkillResult skillResult, UnitSlot unitSlot)
    {
        var skillType = skillResult.skill is { parentBlessing: null } skill ? skill.skillType : SkillType.Passive1;
        foreach (var player in players)
        {
            var slots = player.GetUnitSlots(LineTypeTarget.FRONT | LineTypeTarget.BACK, true);
            for (var i = 0; i < slots.Count; i++)
                if (slots[i].unit?.CheckSkillReactions(unitSlot, skillType) is { } reactions)
                    AppendFlat(reactions, skillResult.linkedSkillResults);
        }
    }

    static void AppendFlat(List<LinkedUnitSkillResult> reactions, List<LinkedUnitSkillResult> results)
    {
        results.AddRange(reactions);
        foreach (var reaction in reactions)
        {
            if (reaction.skillResult is not { linkedSkillResults.Count: > 0 } nested) continue;
            results.AddRange(nested.linkedSkillResults);
            nested.linkedSkillResults.Clear();
        }
    }
}
