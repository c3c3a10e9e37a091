using System.Numerics;

namespace TinAndThread;

/// <summary>The player must press one button; all others rest.</summary>
public partial class TutorialForceActionStepData() : TutorialStepData(TutorialStepType.FORCE_ACTION)
{
    public float displayDelayInSeconds;
    public bool clickAnywhere;
    public bool skipIfAbsent;
    public bool safeArea;
    public ComponentReference? customCharacterReference;
    public bool showCharacter;
    public ComponentReference? customTextBoxReference;
    public bool showTextBox;
    public string text = "";
    public bool showArrow = true;
    public float arrowDelayInSeconds;
    public Vector2 offsetPosition;

    /// <summary>The names of further objects to show clearly.</summary>
    public List<string> additionnalHighlights = [];
    public bool needConnectionValidation;
    public bool forceRetry = true;
}
