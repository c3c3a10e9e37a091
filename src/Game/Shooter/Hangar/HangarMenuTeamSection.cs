namespace TinAndThread;

/// <summary>One team of the hangar, a card for each place.</summary>
public sealed class HangarMenuTeamSection : Component
{
    readonly List<UnitMiniItem> buttons = [];
    readonly List<PlayableUnitConfig?> teamConfig = [];
    HangarMenu hangarMenu = null!;
    TraitEnum allowedTraits;
    TeamType teamType;
    int teamId;

    public required StackLayout buttonParent;

    public IReadOnlyList<PlayableUnitConfig?> TeamConfig => teamConfig;

    public static HangarMenuTeamSection Make()
    {
        var row = Ui.Row(14);
        return row.With(new HangarMenuTeamSection { buttonParent = row });
    }

    public void Init(HangarMenu hangarMenu, int teamId, TeamType teamType, List<PlayableUnitConfig?> team, TraitEnum allowedTraits)
    {
        (this.hangarMenu, this.teamId, this.teamType, this.allowedTraits) = (hangarMenu, teamId, teamType, allowedTraits);
        teamConfig.Clear();
        teamConfig.AddRange(team);
        foreach (var old in buttonParent.Object.Children.ToArray()) old.DestroyNow();
        buttons.Clear();
        for (var slot = 0; slot < team.Count; slot++)
        {
            var (place, card) = (slot, UnitMiniItem.Card());
            buttons.Add(card);
            var room = Ui.Touchable(() => OpenWeaponSelection(place), Ui.Piece(Kit.Slot).Fill(), Ui.Icon("sign-plus", 56).At(Align.Centre), card).Size(138, 196);
            buttonParent.Object.Add(room.Object);
        }
        Refresh();
    }

    public void Refresh()
    {
        for (var slot = 0; slot < teamConfig.Count; slot++) Show(slot);
    }

    public void OpenWeaponSelection(int slot)
    {
        if (!UserInfo.Get()!.GetUnitManager().GetUnitList().Any(unit => (unit.unitData!.traitMask & allowedTraits) != 0))
        {
            PopupManager.NotifyUserLoca("HANGAR_GUNS_LATER", TextProvider.GetText("SHOOTER_3"));
            return;
        }
        var filters = new FilterList();
        foreach (var trait in Enum.GetValues<TraitEnum>())
            if ((trait & ~allowedTraits) == 0) filters.UpdateFilter(trait);
        MenuLoader.GetInstance()!.OpenMenu(new ShooterUnitListMenuData(filters, hideFilter: true, hideNonPossessed: true, teamId == 0 ? ShooterUnitList.Guns : ShooterUnitList.Toys, hideTabButtons: true, noBadge: true, (unit, _) => OnWeaponSelected(unit, slot)));
    }

    /// <summary>Who stood elsewhere changes places with whoever was here.</summary>
    public void OnWeaponSelected(PlayableUnitConfig? unit, int slot)
    {
        if (unit is null || teamConfig[slot] == unit) return;
        if (teamConfig.IndexOf(unit) is >= 0 and var before)
        {
            teamConfig[before] = teamConfig[slot];
            Show(before);
        }
        teamConfig[slot] = unit;
        Show(slot);
        UserInfo.Get()!.GetTeamManager().GetTeamWithSlot(teamId, teamType)?.SetTeam(teamConfig);
        User.GetInstance()!.SaveLocally();
        hangarMenu.RecomputePower();
    }

    void Show(int slot)
    {
        buttons[slot].Init(teamConfig[slot], selected: false, () => OpenWeaponSelection(slot));
        buttons[slot].Object.IsActive = teamConfig[slot] is not null;
    }
}
