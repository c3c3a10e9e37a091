/*
 * Shows a row of class icons for one side and opens a popup comparing both sides. Init stores the
 * classes, takes the pause callbacks from the running battle and fills the places; ChangeState
 * decides whether the button is seen and usable. A press pauses the battle once the popup has
 * opened, and closing the popup resumes it.
 */
namespace TinAndThread;

/// <summary>Shows the classes of one side, and opens what they give together.</summary>
public sealed class HudAuraWidget : UiBehaviour
{
    public delegate bool CanOpenPopup();

    const float IconSize = 34;

    /// <summary>One place for each unit; its first child marks it as empty.</summary>
    public LoadedImage[] elementsContainer = [];
    public MultiStateUI multiStateUI = null!;

    /// <summary>By <see cref="DivineAuraState"/>.</summary>
    public MultiStateUI.State[] states = [];
    int teamId;
    BattleModeEnum gameMode;
    ClassEnum[] classesAllies = [], classesEnemies = [];
    Action<BasePopup>? onOpen;
    Action? onClose;
    CanOpenPopup? canNotOpen;

    public static HudAuraWidget Make() => Ui.For<HudAuraWidget>(aura =>
    {
        aura.elementsContainer = [.. Enumerable.Range(0, GameConstants.maxUnitsPerTeam).Select(static _ => Place())];
        var row = Ui.Row(2).Pad(10, 4, 10, 6);
        foreach (var place in aura.elementsContainer) row.Object.Add(place);
        var button = Ui.Touchable(aura.OnPressWidget, Ui.Piece(Kit.Chip, row)).Height(48);
        aura.multiStateUI = button.With(new MultiStateUI());
        aura.states = [Look(true, true), Look(true, false), Look(false, false)];
        return button;

        MultiStateUI.State Look(bool isShown, bool isUsable) => new(() => (button.Object.IsActive, button.IsInteractable) = (isShown, isUsable));
    });

    /// <param name="classEnums">Of the side shown; 0 for a free place.</param>
    public void Init(IReadOnlyList<ClassEnum> classEnums, int teamId, BattleModeEnum gameMode, IReadOnlyList<ClassEnum>? classEnumsEnemies)
    {
        (this.teamId, this.gameMode) = (teamId, gameMode);
        (classesAllies, classesEnemies) = ([.. classEnums], [.. classEnumsEnemies ?? []]);
        // Without a running battle the callbacks stay as they were, so at first the popup opens
        // without pausing anything.
        if (BattleRunner.instance is { } runner) (onOpen, onClose, canNotOpen) = (runner.SetPauseTime, runner.StopPauseTime, runner.IsEndRegistered);
        for (var i = 0; i < elementsContainer.Length; i++)
        {
            var mask = classesAllies.ElementAtOrDefault(i);
            // A mask may hold several classes, and the lowest matching value wins: if 2 and 4 are
            // both classes, 6 gives 2. Units beyond the list have mask 0 and show as empty.
            var (place, first) = (elementsContainer[i], Enum.GetValues<ClassEnum>().FirstOrDefault(unitClass => (mask & unitClass) != 0));
            place.LoadIcon(first == 0 ? null : GameDataManager.Current?.GetClassIcon(first));
            place.Object.Children[0].IsActive = first == 0;
        }
    }

    public void ChangeState(DivineAuraState state) => multiStateUI.ChangeState(states[(int)state]);

    /// <summary>The battle stands still while the popup is open.</summary>
    public void OnPressWidget()
    {
        // Once the end of the battle is registered, a press does nothing.
        if (canNotOpen?.Invoke() == true) return;
        // Init stores the shown side as allies, whichever team it is. For any team but 0 the lists
        // are swapped, so the popup gets team 0 first.
        var (own, others) = teamId == 0 ? (classesAllies, classesEnemies) : (classesEnemies, classesAllies);
        var popup = PopupManager.OpenPopup<DivineAuraPopup>(new DivineAuraPopup.NavigationData(own, others, gameMode, showlAllies: teamId == 0), betweenInit: opened =>
        {
            if (onClose is not null) opened.AddOnCloseCallback(onClose);
        });
        // Pauses only if a popup really opened, since its closing is what ends the pause.
        if (popup is not null) onOpen?.Invoke(popup);
    }

    static LoadedImage Place()
    {
        var place = LoadedImage.Icon(IconSize, IconSize);
        // Init switches this mark through Children[0], so it must stay the first child.
        place.Object.Add(Ui.Colour(new(0xff4b3b74), IconSize).Fill(10));
        return place;
    }
}
