namespace TinAndThread;

/// <summary>The team for a battle, with what the battle's mode demands and adds.</summary>
public class EditTeamMenuData : BaseEditTeam<EditTeamMenuData>.NavigationBase
{
    const int NoEvent = -1;

    public BattleData battleData;

    /// <summary>Classes that do well, where none are demanded.</summary>
    public List<FilterData>? recommended;

    /// <summary>Those that the player's side receives, and those for the opponent's.</summary>
    public List<List<BlessingData>>? blessings;

    /// <summary>Without those that only help afterwards, or in the other kind of fight.</summary>
    public List<List<BlessingData>>? FightingBlessings => blessings?.ConvertAll(side => side.FindAll(blessing => battleData.IsShooter ? blessing.gunsAdditionalData is not null : blessing.skillData is not null));

    /// <summary>The room of the castle that is fought for, counted from 1.</summary>
    public int castleCell;

    /// <summary>Which of the saved teams: each event has its own, and so has a battle that not everybody may join.</summary>
    public int teamSlotId;

    public EditTeamMenuData(BattleData battleData, EventData? eventData) : base(ScreenType.EDIT_TEAM, eventData)
    {
        this.battleData = battleData;
        blessings = SideBlessings.ByReceiver(ScheduledBlessingsManager.GetActiveScheduledBlessingsAsData(battleData.mode, eventData?.internalId ?? NoEvent));
        switch (battleData.mode)
        {
            case BattleModeEnum.CASTLE: SetCastle(); break;
            case BattleModeEnum.FARMING or BattleModeEnum.SPECIAL or BattleModeEnum.FACTION_TOWER or BattleModeEnum.PVP_ARENA: SetEvent(); break;
        }
        if (restriction is not null) return;
        if (battleData.HasRestrictions) (restriction, teamSlotId) = (battleData.restrictions, battleData.internalId);
        else recommended = [.. battleData.GetRecommendedClass()];
    }

    public override string ToString() => $"{base.ToString()}, battleData:{battleData}";

    /// <summary>The blessings that the player chose in this run of the castle, after those of the schedule.</summary>
    public void AddCastleBlessings(int castleId)
    {
        var chosen = UserInfo.Get()?.GetCastleHistoryManager().GetAccountCastle(castleId)?.blessingList ?? [];
        var known = GameDataManager.Current!.GetRegistryBlessingData().Records.ToDictionary(blessing => blessing.internalId);
        blessings = SideBlessings.ByReceiver([.. blessings?[0] ?? [], .. chosen.Where(known.ContainsKey).Select(id => known[id])]);
    }

    public void SetEvent()
    {
        boostConfig = eventData as IBoostConfig;
        teamSlotId = eventData?.internalId ?? 0;
        if (eventData?.HasRestrictions == true || battleData.HasRestrictions)
            restriction = Restriction.Substract(eventData?.Restrictions ?? new Restriction(), battleData.restrictions);
        if (eventData is not RulesEventData rules) return;
        blessings = rules.GetEventType() switch
        {
            GameEventType.HERO => [ScheduledBlessingsManager.GetActiveScheduledBlessingsAsData(BattleModeEnum.CASTLE, rules.internalId)],
            GameEventType.PVP => [rules.GetStartingBlessings(), rules.GetStartingBlessings()],
            _ => SideBlessings.ByReceiver(rules.GetStartingBlessings()),
        };
    }

    void SetCastle()
    {
        screenType = ScreenType.EDIT_TEAM_CASTLE;
        var castleId = UserInfo.Get()?.GetCastleHistoryManager().GetCurrentCastleId() ?? NoEvent;
        var castle = GameDataManager.Current?.GetRegistryCastleData().Records.FirstOrDefault(castle => castle.internalId == castleId);
        if (castle is null) return;
        if (castle.castleType == CastleType.EVENT) SetEvent();
        else
        {
            boostConfig = castle;
            blessings = [ScheduledBlessingsManager.GetActiveScheduledBlessingsAsData(BattleModeEnum.CASTLE, NoEvent)];
        }
        AddCastleBlessings(castleId);
    }
}

/// <summary>The opponent's toys take their places in the battle.</summary>
public sealed class EditTeamPVPMenuData(BattleData battleData, EventData eventData, PvpNetworkHelper.Opponent opponent) : EditTeamMenuData(Fill(battleData, opponent), eventData)
{
    public PvpNetworkHelper.Opponent opponent = opponent;

    static BattleData Fill(BattleData battle, PvpNetworkHelper.Opponent opponent)
    {
        battle.SetEnemies(opponent.GetUnitList(), 0);
        return battle;
    }

    public override string ToString() => $"{base.ToString()}, opponent:{opponent.id}";
}
