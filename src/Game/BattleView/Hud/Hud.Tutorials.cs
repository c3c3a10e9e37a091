using System.Numerics;

namespace TinAndThread;

/// <summary>Pointers and forced actions for those who learn to play.</summary>
public sealed partial class Hud
{
    sealed record Arrow(SceneObject Node, Transform Target, TransformLite? Displacement);

    readonly Dictionary<string, Arrow> tutorialArrows = [];
    readonly List<string> blacklistedTutorialArrows = [];
    SceneObject tutorialArrowsNode = null!;

    /// <summary>The one that sits on a button, and shows while the button can be pressed.</summary>
    SceneObject? buttonArrow;
    Button? tutorialArrowButton;

    /// <summary>A name has one arrow: the newest.</summary>
    public void DisplayTutorialArrow(string nodeName, TransformLite? displacement, ArrowTargetType targetType)
    {
        if (blacklistedTutorialArrows.Remove(nodeName) || nodeName == "") return;
        var own = targetType == ArrowTargetType.Button ? Transform.FindChildRecursively(nodeName)?.Object : null;
        if ((own ?? World.Current.Scenes.Find(nodeName)) is not { } target) return;
        TryRemovingTutorialArrow(nodeName);
        var node = TutorialPointer.Make();
        var isOnField = targetType == ArrowTargetType.Unit;
        (isOnField ? tutorialArrowsNode : target).Add(node);
        if (isOnField) Turn(node, displacement);
        else PlaceOnButton(node, displacement);
        tutorialArrows[nodeName] = new(node, target.Transform, displacement);
        FollowArrows();
    }

    public void DisplayTutorialArrwOnButton(string buttonName, TransformLite? displacement)
    {
        buttonArrow?.Destroy();
        buttonArrow = null;
        tutorialArrowButton = buttonName == "" ? null : Transform.FindChildRecursively(buttonName)?.Object.GetInChildren<Button>(alsoInactive: true);
        if (tutorialArrowButton is null) return;
        buttonArrow = tutorialArrowButton.Object.Add(TutorialPointer.Make());
        PlaceOnButton(buttonArrow, displacement);
        FollowArrows();
    }

    public bool TryRemovingTutorialArrow(string nodeName)
    {
        if (!tutorialArrows.Remove(nodeName, out var arrow)) return false;
        if (arrow.Node.Exists()) arrow.Node.Destroy();
        return true;
    }

    public void BlackListArrow(string nodeName) => blacklistedTutorialArrows.Add(nodeName);
    public void ActivateAllTutorialArrows() => SetArrowsActive(true);
    public void DeactivateAllTutorialArrows() => SetArrowsActive(false);

    public Action ForceAction(BattleScriptForceActionConfig config, string? buttonName, Action completed)
    {
        var action = new HudForceAction(new HudForceActionConfig(config, buttonName), name => Object.Find(name) ?? World.Current.Scenes.Find(name), () => Object.Add(HudForceActionLayer.Make()));
        action.onActionComplete += completed;
        Object.Add(action);
        return action.Remove;
    }

    void SetArrowsActive(bool isActive)
    {
        foreach (var arrow in tutorialArrows.Values)
            if (arrow.Node.Exists()) arrow.Node.IsActive = isActive;
    }

    void FollowArrows()
    {
        if (buttonArrow is not null) buttonArrow.IsActive = tutorialArrowButton is HudPlayerActionbutton action ? action.CanBeChosen : tutorialArrowButton?.IsUsable == true;
        foreach (var arrow in tutorialArrows.Values)
            if (arrow.Node.Parent == tutorialArrowsNode && arrow.Target.Object.Exists())
                ((RectTransform)arrow.Node.Transform).Follow(Camera, arrow.Target.WorldPosition + Offset(arrow.Displacement));
    }

    void ClearArrows()
    {
        foreach (var name in tutorialArrows.Keys.ToArray()) TryRemovingTutorialArrow(name);
        blacklistedTutorialArrows.Clear();
    }

    static void PlaceOnButton(SceneObject node, TransformLite? displacement)
    {
        var (rect, middle) = ((RectTransform)node.Transform, new Vector2(0.5f));
        rect.SetAnchors(middle, middle);
        rect.Position = Offset(displacement);
        Turn(node, displacement);
    }

    static void Turn(SceneObject node, TransformLite? displacement)
    {
        if (displacement is null) return;
        node.Transform.Rotation = displacement.rotation.Z;
        node.Transform.Scale = new Vector2(displacement.scale.X, displacement.scale.Y);
    }

    static Vector2 Offset(TransformLite? displacement) => displacement is null ? default : new Vector2(displacement.position.X, displacement.position.Y);
}
