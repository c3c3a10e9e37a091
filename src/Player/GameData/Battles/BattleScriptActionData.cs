/*
 * Holds one action of a battle script as plain data without logic: actionType tells which action
 * it is, and the fields that belong to other types lie idle beside it. BattleScriptData keeps
 * these actions in a list next to its conditions. References such as the dialog, unit, skill and
 * effect are null until they are set, so whoever carries out an action has to check them.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>How the button shows that tells what the classes of a team give together.</summary>
public enum DivineAuraState { BASIC, LOCKED, HIDDEN }

/// <summary>
/// Numbered by position from 0, so Dialog is 0, SetFlag 1 and Delay 2. A type put in between shifts
/// the numbers of those after it, which matters wherever numbers are stored.
/// </summary>
public enum BattleScriptActionType
{
    Dialog, SetFlag, Delay, AddUnit, PlaySkillFx, LaunchSkill, PlayBackgroundAnimation, SwapButtonEnabled, ShowTutorialArrow, ForceVictory,
    ForceDefeat, FillUltimateGauge, ForceButton, ForceAction, SwapAutoUltimateVisible, DisableAutomode, ForceNextSkill, SwapUnit,
    PreventAutoModeForBattle, NotifyUser, ChangeStateDivineAura, PlayFeedback,
}

public enum BattleScriptActionForceActionType { SelectAutoTarget, SelectManualTarget }

public enum ArrowTargetType { Button, Unit }

public enum UnitTeam { Ally, Enemy }

/// <summary>
/// None is 0, so an action that names no animation gets it.
/// </summary>
public enum UnitCustomAnimation { None, CustomAnimation1, CustomAnimation2, CustomAnimation3, CustomAnimation4, CustomAnimation5 }

/// <summary>One action of a battle script; each type reads its own fields.</summary>
public sealed class BattleScriptActionData
{
    /// <summary>
    /// Left out, it is Dialog, the first value.
    /// </summary>
    public BattleScriptActionType actionType;
    public DialogSequence? dialogSequence;
    public float delayTime;
    public string flagName = "";
    public int flagValue;
    public PlayableUnitConfig? unitConfig;
    public int player;
    public UnitAIData? ai;
    public int sourcePlayer;
    public int sourceUnit;
    public int targetPlayer;
    public int targetUnit;
    public SkillFxWithTarget? fx;
    public SkillData? skill;
    public SkillType skillType;
    public UnitCustomAnimation customAnimation;
    public bool canBeLaunchByEverybody;
    public ArrowTargetType tutorialArrowTargetType;
    public UnitTeam tutorialArrowUnitTeam;
    public string nodeName = "";
    public string animationName = "";
    public bool animationLoop;
    public TransformLite transform = new();
    /// <summary>
    /// Stays 10 when nothing sets it, whereas the other numbers of an action start at 0.
    /// </summary>
    public float valueGaugeAdd = 10;
    public string buttonName = "";
    public BattleScriptActionForceActionType forceActionType;
    /// <summary>
    /// Created along with the action, so its fields can be read even when no settings are given.
    /// </summary>
    public BattleScriptForceActionConfig forceActionData = new();
    public bool preventAutoButtonDuringAction;
    public string messageToShow = "";
    public DivineAuraState divineAuraState;
    public string feedbackString = "";
}

/// <summary>How the player is shown what to press.</summary>
public sealed class BattleScriptForceActionConfig
{
    public float displayDelayInSeconds;
    public bool safeArea;
    public ComponentReference? customCharacterReference;
    public bool showCharacter;
    public ComponentReference? customTextBoxReference;
    public bool showTextBox;
    public string text = "";
    public List<string> additionnalHighlights = [];
    public bool preventPlayerAction;
}
