using System.Collections;

namespace TinAndThread;

public sealed partial class MenuManager
{
    const string AbovePopups = "Popup", AboveMenus = "AboveDefault";

    public BasePopup CreatePopup(Template template)
    {
        Pointers.ForgetClicks();
        var popup = template.Place(popupContainer).GetInChildren<BasePopup>(alsoInactive: true)
            ?? throw new InvalidOperationException($"{template.Id} is no popup.");
        sceneHistory.Push(popup);
        TransitionPopupOverlay();
        UpdateHeaderOrder(popup.IsUnderHeader);
        return popup;
    }

    public void ClosePopup(BasePopup closed)
    {
        Pointers.ForgetClicks();
        sceneHistory.Remove(closed);
        UpdateHeaderOrder(ActivePopup?.IsUnderHeader == true);
        TransitionPopupOverlay();
    }

    /// <summary>Closes what lies above such a popup. False when there is none.</summary>
    public bool BringToFront<T>(Func<T, bool> isSought) where T : BasePopup
    {
        if (!sceneHistory.Popups.OfType<T>().Any(isSought)) return false;
        while (ActivePopup is { } popup && !(popup is T found && isSought(found))) popup.ForceClose();
        return true;
    }

    /// <summary>The first active component of that type under the popups.</summary>
    public static T? GetPopupInChildren<T>() where T : class =>
        GetInstance() is { } manager && manager.popupContainer.Exists() ? manager.popupContainer.GetInChildren<T>() : null;

    /// <summary>The header lies over popups that ask for it, else between the menus and the popups.</summary>
    public void UpdateHeaderOrder(bool setAbove)
    {
        if (header.Exists()) header.SortingLayer = setAbove ? AbovePopups : AboveMenus;
        if (Header.GetInstance() is { } bar) bar.IsAbovePopup = setAbove;
    }

    /// <summary>Puts the veil just under the top popup, once the closed ones are gone.</summary>
    public void TransitionPopupOverlay()
    {
        if (IsRunning) StartRoutine(DoTransitionPopupOverlay());
    }

    IEnumerator DoTransitionPopupOverlay()
    {
        yield return null;
        popupOverlay.IsActive = IsPopupActive;
        if (ActivePopup is not { } popup) yield break;
        // Taken out and put back, or it would count itself.
        popupOverlay.Index = 0;
        popupOverlay.Index = Math.Max(0, TopLevel(popup.Object).Index - 1);
    }

    SceneObject TopLevel(SceneObject thing)
    {
        while (thing.Parent is { } parent && parent != popupContainer) thing = parent;
        return thing;
    }

    public void OnBackgroundClicked()
    {
        if (ActivePopup is { } popup) popup.OnTapBeside();
        else popupOverlay.IsActive = false;
    }
}
