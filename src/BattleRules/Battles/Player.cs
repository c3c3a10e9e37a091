namespace BattleLib;

/// <summary>One side of a battle: a row of slots on the field, and one team per wave.</summary>
public sealed partial class Player(Battle battle)
{
    public Battle battle = battle;
    public int teamPos;

    /// <summary>The battle flow's controller; the rules never read it.</summary>
    public object? clientRef;

    /// <summary>Ultimate energy needed to fire an ultimate.</summary>
    public float ultimateSkillGaugeSize = 10;

    /// <summary>Number of blessings per rarity.</summary>
    public int[]? blessingrarityCount;
    public Action<Player>? OnTurnStartEvent;
    public Action<Player>? OnTurnEndEvent;
    public Action? OnWaveStartEvent;
    public Action? OnWaveEndEvent;

    /// <summary>Index of the team of the current wave.</summary>
    public int currentTeam;
    public List<UnitSlot> unitSlots = [];
    public List<Team> teams = [];

    /// <summary>Set by the battle flow when the player has lost.</summary>
    public bool isDead;

    /// <summary>Slots never change their line, so each search is made once.</summary>
    readonly Dictionary<LineTypeTarget, List<UnitSlot>> slotsByLines = [];

    public int TeamPos => teamPos;
    public uint GameMode => battle.gameMode;

    /// <summary>Joins another battle with the same teams and slots; the units start afresh.</summary>
    public void SetNewBattle(Battle battle)
    {
        this.battle = battle;
        foreach (var team in teams)
            foreach (var unit in team.teamUnits)
                unit?.Reset();
    }

    public Battle GetBattle() => battle;
    public void SetClientRef(object? reference) => clientRef = reference;
    public object? GetClientReference() => clientRef;
    public Player? GetOpponent() => battle.GetOpponentFor(this);

    /// <summary>Works once. A slot beyond the given lines counts for every line.</summary>
    public void CreateSlots(int slotsToCreate, LineTypeTarget[] lineTypeTargets)
    {
        if (unitSlots.Count > 0) return;
        slotsByLines.Clear();
        for (var i = 0; i < slotsToCreate; i++)
            unitSlots.Add(new(this, null, i < lineTypeTargets.Length ? lineTypeTargets[i] : (LineTypeTarget)(-1)));
    }

    /// <summary>Puts a unit into a team: at its end for index -1, else in place of the one at that index.</summary>
    public Unit? CreateUnit(UnitConfig? unitConfig, UnitAI? unitAI, int teamIndex, int index)
    {
        while (teams.Count <= teamIndex)
            teams.Add(new());
        var team = teams[teamIndex];
        if (index != -1)
            return team.teamUnits[index] = NewUnit(unitConfig, unitAI);

        // The copy is taken before the unit touches what it is made of.
        var initialConfig = new InitialConfig(unitConfig, unitAI);
        team.initialUnits.Add(initialConfig);
        var unit = NewUnit(unitConfig, unitAI, initialConfig);
        team.teamUnits.Add(unit);
        return unit;
    }

    public Unit? CreateUnit(InitialConfig initialConfig)
    {
        var (config, ai) = initialConfig.CreateCopy();
        return NewUnit(config, ai, initialConfig);
    }

    /// <summary>Brings a unit into a slot during the battle. A unit that stands there already becomes the new one.</summary>
    public Unit? CreateUnit(UnitConfig? unitConfig, UnitSlot spawnSlot, bool isSummon)
    {
        if (unitConfig is null) return spawnSlot.unit;
        if (spawnSlot.unit is null) spawnSlot.unit = new(this, unitConfig);
        else spawnSlot.unit.Reset(unitConfig);

        var unit = spawnSlot.unit;
        unit.SetUnitSlot(spawnSlot);
        unit.SetIsSummoned(isSummon);
        unit.SetUltimateGauge(ultimateSkillGaugeSize);
        return unit;
    }

    Unit? NewUnit(UnitConfig? unitConfig, UnitAI? unitAI, InitialConfig? initialConfig = null)
    {
        if (unitConfig is null) return null;
        var unit = new Unit(this, unitConfig) { initialConfig = initialConfig };
        if (unitAI is not null) unit.SetAI(unitAI);
        return unit;
    }

    public IReadOnlyList<Team> GetTeams() => teams;
    public Team GetCurrentTeam() => teams[currentTeam];
    public int GetCurrentWaveIndex() => currentTeam;

    /// <summary>The slots on the lines given, in order. With <paramref name="resetSearchIfNoAlive"/>, all slots once nobody lives on those lines.</summary>
    public IReadOnlyList<UnitSlot> GetUnitSlots(LineTypeTarget lineType, bool resetSearchIfNoAlive)
    {
        if (!slotsByLines.TryGetValue(lineType, out var slots))
            slotsByLines[lineType] = slots = unitSlots.FindAll(slot => (slot.lineType & lineType) != 0);
        return resetSearchIfNoAlive && CountAlive(slots) == 0 ? unitSlots : slots;
    }

    public int GetAliveUnitsCount() => CountAlive(unitSlots);

    static int CountAlive(List<UnitSlot> slots)
    {
        var count = 0;
        foreach (var slot in slots)
            if (slot.unit?.IsDead() == false)
                count++;
        return count;
    }

    /// <summary>True while any team has a living unit, whether on the field or waiting.</summary>
    public bool IsAlive()
    {
        foreach (var team in teams)
            if (team.TeamIsAlive())
                return true;
        return false;
    }

    public void SetIsDead(bool dead) => isDead = dead;
    public bool IsDead() => isDead;

    /// <summary>Adds energy to every unit on the field, for which it also sets the size of the gauge.</summary>
    public void AddUltimateSkillEnergy(float superSkillBonus)
    {
        foreach (var slot in unitSlots)
        {
            slot.unit?.SetUltimateGauge(ultimateSkillGaugeSize);
            slot.unit?.AddUltimateSkillEnergy(superSkillBonus);
        }
    }

    public float GetRequiredUltimateSkillEnergy() => ultimateSkillGaugeSize;
    public void SetRequiredUltimateSkillEnergy(float size) => ultimateSkillGaugeSize = size;
    public void SetBlessingRarityCount(int[]? count) => blessingrarityCount = count;

    public int GetBlessingCount(int rarity) =>
        rarity >= 0 && rarity < blessingrarityCount?.Length ? blessingrarityCount[rarity] : 0;
}
