namespace TinAndThread;

/// <summary>Looks into a room before the fight: who waits, how strong they are, what they guard.</summary>
public sealed class CastleBattlePopup : BasePopup
{
    /// <param name="accessible">The player stands before its door.</param>
    public sealed class NavigationData(CastleData castle, AccountCastle run, CastleCellView room, bool accessible, Action startBattle)
        : NavigationLayerData(SceneType.MENU, ScreenType.CASTLE_BATTLE_POPUP)
    {
        public CastleData castle = castle;
        public AccountCastle run = run;
        public CastleCellView room = room;
        public bool accessible = accessible;
        public Action startBattle = startBattle;
    }

    const float Stage = 330, Foe = 230;
    const int MostRewards = 4;

    static readonly (string Title, string Ribbon, string Window)[] looks = [("CASTLE_FIGHT", "blue", "violet"), ("CASTLE_GANG", "plum", "purple"), ("CASTLE_LORD", "red", "crimson")];

    Image title = null!, backgroundUnits = null!;
    Label floorNameText = null!, battlePowerText = null!, trick = null!;
    StackLayout rewardContent = null!, units = null!;
    Button battleButton = null!;
    NavigationData navData = null!;

    [Screen(ScreenType.CASTLE_BATTLE_POPUP)]
    static SceneObject Template() => Ui.For<CastleBattlePopup>(popup =>
    {
        popup.backgroundUnits = Ui.Piece(Kit.Window("violet"), Ui.Glow(Palette.Cream.WithAlpha(80)).Fill(-60), (popup.units = Ui.Row(-34).Aligned(Align.Bottom)).Fill((24, 0, 24, 18)));
        var power = Ui.Piece(Kit.Chip, Ui.Row(6, Ui.Icon("sign-battle", 40), popup.battlePowerText = Ui.Text("", Style.Label)).Pad(10, 0, 20, 0)).Height(50);
        var frame = Ui.Popup("CASTLE_FIGHT", 1060, Ui.Column(22,
            popup.backgroundUnits.Height(Stage),
            Ui.Row(20, popup.floorNameText = Ui.Text("", Style.Heading), Ui.Space(), power),
            popup.trick = Ui.Paragraph("", Style.Note),
            Ui.Row(24, (popup.rewardContent = Ui.Row(14)).Wide(), popup.battleButton = Ui.Button("CASTLE_FIGHT_ON", Look.Go, popup.OnStartBattle, "sign-battle", 108).Width(360))), close: popup.OnReturnButton);
        popup.title = frame.Object.Children.Select(static child => child.Get<Image>()).First(static image => image?.Piece?.Picture.StartsWith("ui/ribbon") == true)!;
        return frame.Object;
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        navData = (NavigationData)navigationData;
        var (castle, run, room) = (navData.castle, navData.run, navData.room);
        var (floor, type) = (run.currentPosition.GetFloor(), CastleLineups.BattleTypeOf(room.CellType));
        var look = looks[(int)type];
        (title.Piece, backgroundUnits.Piece) = (Kit.Ribbon(look.Ribbon), Kit.Window(look.Window));
        floorNameText.Say(() => castle.GetFloorTitle(floor));
        battlePowerText.Text = TextProvider.BigNumbers(room.BattlePower);
        var lord = type == CastleBattleType.Boss ? CastleLineups.LordOf(castle, floor) : null;
        title.Object.GetInChildren<Label>()!.Key = lord?.GetNameLoca() ?? look.Title;
        foreach (var unit in room.Units) Show(unit, isLord: unit.unitData == lord);
        ShowTrick(room.Units.Any(unit => unit.unitData == lord) ? lord : null);
        var possible = castle.GetLootsOfBattle(floor, type).Where(static loot => !loot.IsFirstLootOnly).SelectMany(static loot => RewardUtils.GetPossible(loot.lootData));
        foreach (var (item, quantity) in possible.Where(static reward => !reward.Item.IsHidden).DistinctBy(static reward => reward.Item).Take(MostRewards))
            RewardUtils.Create(true, item, (long)(quantity * CastleBoosts.Of(castle, run, item)), rewardContent.Object, static () => UIReward.Tile(92), preview: true, popupAnim: false);
        if (castle.GivesBlessings(floor, type)) rewardContent.Object.Add(Ui.Picture("castles/gift", 92, 92).Object);
        battleButton.IsInteractable = navData.accessible;
        battleButton.Refused += static () => PopupManager.NotifyUserLoca("CASTLE_TOO_FAR");
    }

    public void OnStartBattle()
    {
        Close();
        navData.startBattle();
    }

    void Show(PlayableUnitConfig unit, bool isLord)
    {
        if (unit.unitData?.prefabAssetReference?.id is not { } look || !FigureLibrary.Current.Has(look)) return;
        var figure = Ui.Figure(look, isLord ? Foe * 1.35f : Foe, isLord ? Stage - 40 : Foe);
        figure.Figure.FacesLeft = true;
        if (WoundBar.Of(unit.startingHpPercentage, Foe * 0.6f) is { } health) figure.Object.Add(health.At(Align.Bottom, 0, 14).Object);
        units.Object.Add(figure.Object);
    }

    /// <summary>The last of a lord's skills is what he is feared for.</summary>
    void ShowTrick(PlayableUnitData? lord)
    {
        var skill = lord?.skills.actionSkills.LastOrDefault()?.skillList.FirstOrDefault();
        trick.Object.IsActive = skill is not null;
        if (skill is not null) trick.Say(() => TextProvider.GetText("CASTLE_LORD_TRICK", TextProvider.GetText(skill.nameLoca), TextProvider.GetText(skill.descriptionLoca)));
    }
}
