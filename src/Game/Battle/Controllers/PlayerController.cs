using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>One side of a battle: its places, its units of every wave and the order in which they play.</summary>
public abstract partial class PlayerController : Controller
{
    public Player battleLibPlayer = null!;
    public BattleTeamSlot teamSlot = null!;
    public bool isMyTurn;
    public Unit? selectedUnit;

    /// <summary>The unit that plays, or was looked at last; -1 after a step back from the first.</summary>
    public int currentUnitIndex;

    /// <summary>Where the next turn begins to look.</summary>
    public int unitIndexToStart;
    public BattleRunner battleRunner = null!;
    public BattleSceneManager battleSceneManager = null!;

    /// <summary>A script has the word: no unit acts by itself.</summary>
    public bool waitUntilEndOfScriptAction;

    /// <summary>One of the side's units was given its turn.</summary>
    public event Action? OnUnitActionStartEvent;

    readonly List<SlotSelecter> slotSelecters = [];
    SceneObject? team;

    public override bool IsPlayer() => true;
    public Player GetBattleLibPlayer() => battleLibPlayer;
    public int GetCurrentUnitIndex() => currentUnitIndex;
    public bool IsTurn() => isMyTurn;
    public void SetIsTurn(bool isTurn) => isMyTurn = isTurn;
    public void SetWaitUntilEndOfScriptAction(bool wait) => waitUntilEndOfScriptAction = wait;
    public BattleTeamSlot GetTeamSlot() => teamSlot;
    public IReadOnlyList<SlotSelecter> GetSlotSelecters() => slotSelecters;
    public int GetSlotIndex(SlotSelecter? slotSelecter) => slotSelecter is null ? -1 : slotSelecters.IndexOf(slotSelecter);

    /// <summary>A second call binds the side to another player of the rules and keeps everything else.</summary>
    public virtual void Init(Player battleLibPlayer, BattleSceneManager battleSceneManager, BattleSceneManager.TeamSide teamSide, int teamSlotId)
    {
        this.battleLibPlayer = battleLibPlayer;
        battleLibPlayer.SetClientRef(this);
        battleLibPlayer.OnWaveStartEvent += InstantiateTeam;
        battleLibPlayer.OnWaveEndEvent += CleanSpot;
        if (battleRunner is not null)
        {
            ResetController();
            return;
        }
        battleRunner = BattleRunner.GetInstance() ?? throw new InvalidOperationException("No battle runs.");
        battleRunner.OnBattleStartEvent += OnBattleStartEvent;
        battleRunner.OnNewTurnEvent += OnNewTurnEvent;
        battleRunner.OnEndTurnEvent += OnEndTurnEvent;
        battleRunner.OnUnitActionFinishedEvent += OnUnitActionFinishedEvent;
        battleRunner.OnTurnIntroFinishedEvent += OnTurnIntroFinished;
        this.battleSceneManager = battleSceneManager;
        teamSlot = battleSceneManager.GetTeamSlot(teamSide, teamSlotId);
        CreateSlots(teamSlot.GetNumberSlot());
    }

    public virtual void ResetController()
    {
        StopRoutines();
        isMyTurn = false;
        SetSelectedUnit(null);
        (currentUnitIndex, unitIndexToStart, waitUntilEndOfScriptAction) = (0, 0, false);
    }

    /// <summary>The same battle again; the next start of a wave brings the units back.</summary>
    public virtual void Restart()
    {
        ResetController();
        battleLibPlayer.Restart();
        CleanSpot();
    }

    public void CreateSlots(int slotsNumber)
    {
        CreateTeamBase();
        for (var i = 0; i < slotsNumber; i++)
        {
            var place = teamSlot.GetUnitSlot(i)!;
            var slot = battleRunner.GenerateSlotSelecter(team!);
            slot.Object.Name = $"Slot_{i + 1}_{(IsHuman() ? "Ally" : "Ennemy")}";
            (slot.battleUnitSlot, slot.controller) = (place, this);
            PutOnPlace(slot);
            slotSelecters.Add(slot);
            AddSlot(slot);
            battleRunner.RegisterSlot(slot);
        }
    }

    public void CreateTeamBase()
    {
        team ??= Object.Add(new SceneObject("Team"));
        battleLibPlayer.CreateSlots(teamSlot.GetNumberSlot(), GameConstants.lineTypePerSlot);
    }

    /// <summary>Its units have their looks, and nothing else keeps the battle from going on.</summary>
    public virtual bool IsReady() => AreUnitsReady();
    public bool AreUnitsReady() => GetUnits().All(static unit => unit.IsReady());

    public void SetSelectedUnit(Unit? selectedUnit)
    {
        this.selectedUnit.OrNull()?.PlayUnselectedFeedbacks();
        this.selectedUnit = selectedUnit;
        selectedUnit?.PlaySelectedFeedbacks();
    }

    public Unit? GetFirstAliveEnemy() =>
        battleRunner.GetPlayers().Where(side => side != this).SelectMany(side => side.GetUnits()).FirstOrDefault(static unit => !unit.IsDead());

    public bool IsUnitAlive(int unit) => GetUnitList().ElementAtOrDefault(unit)?.unitOnSpot.OrNull()?.IsDead() == false;
    public int GetAliveUnitsCount() => GetUnits().Count(static unit => !unit.IsDead());
    public bool HasAliveUnit() => GetUnits().Any(static unit => !unit.IsDead());
    public bool IsActionRunning() => selectedUnit.OrNull()?.actionRunning == true;
    public void RemoveUnit(Unit unit) => battleSceneManager.battleUnitScaler?.RemoveElement(unit.Transform);

    public void RecordUnitAction(SlotSelecter? unit, int action, SlotSelecter? target) => battleRunner.RecordCurrentPlayerUnitAction(unit, action, target);

    public void PlayUnitVictory()
    {
        foreach (var unit in GetUnits())
            if (!unit.IsVisuallyDead() && !unit.IsDead()) unit.GetVisualConfig()?.PlayVictoryFeedback();
    }

    protected void RaiseUnitActionStart() => OnUnitActionStartEvent?.Invoke();

    /// <summary>Where the camera looks while the unit of that place plays.</summary>
    static Vector2? CameraPositionOf(Unit unit) => unit.GetUnitSlot()?.GetCameraPosition();
}
