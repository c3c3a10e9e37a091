namespace BattleLib;

/// <summary>Turns, waves and restarts.</summary>
public sealed partial class Player
{
    public void StartTurn(out SkillResult skillResult)
    {
        skillResult = new();
        foreach (var slot in unitSlots)
        {
            if (slot.unit is not { } unit) continue;
            unit.StartTurn(out var unitEffect);
            skillResult.unitEffects.Add(unitEffect);
            battle.CheckPostActionEffects(skillResult, slot);
        }
        OnTurnStartEvent?.Invoke(this);
    }

    public void EndTurn(out SkillResult skillResult)
    {
        skillResult = new();
        foreach (var slot in unitSlots)
        {
            if (slot.unit is not { } unit) continue;
            unit.EndTurn(out var unitEffect);
            skillResult.unitEffects.Add(unitEffect);
            battle.CheckPostActionEffects(skillResult, slot);
        }
        OnTurnEndEvent?.Invoke(this);
    }

    public void StartAction()
    {
        foreach (var slot in unitSlots)
            slot.unit?.ClearSkillEffects();
    }

    /// <summary>The current team takes its slots.</summary>
    public void StartWave()
    {
        if (currentTeam < teams.Count)
        {
            var units = GetCurrentTeam().teamUnits;
            for (var i = 0; i < Math.Min(unitSlots.Count, units.Count); i++)
            {
                if (units[i] is not { } unit) continue;
                unit.SetUnitSlot(unitSlots[i]);
                unitSlots[i].unit = unit;
                unit.GetBaseUnitAI()?.SetUnit(unitSlots[i]);
            }
        }
        OnWaveStartEvent?.Invoke();
    }

    public void EndWave()
    {
        ChangeTeam();
        OnWaveEndEvent?.Invoke();
    }

    /// <summary>Takes the team off the field and chooses the next one that lives. The current one stays while it lives.</summary>
    public void ChangeTeam()
    {
        if (teams.Count == 0) return;
        var next = currentTeam;
        for (var i = 0; i < teams.Count; i++)
        {
            var candidate = (currentTeam + i) % teams.Count;
            if (!teams[candidate].TeamIsAlive()) continue;
            next = candidate;
            break;
        }

        var units = GetCurrentTeam().teamUnits;
        for (var i = 0; i < Math.Min(unitSlots.Count, units.Count); i++)
        {
            units[i]?.SetUnitSlot(null);
            unitSlots[i].unit = null;
        }
        currentTeam = next;
    }

    /// <summary>Back to the first wave with fresh units.</summary>
    public void Restart()
    {
        currentTeam = 0;
        isDead = false;
        foreach (var team in teams)
            for (var i = 0; i < team.teamUnits.Count; i++)
                team.teamUnits[i] = CreateUnit(team.initialUnits[i]);
        ChangeTeam();
        foreach (var slot in unitSlots)
            slot.unit = null;
        OnWaveEndEvent?.Invoke();
    }
}
