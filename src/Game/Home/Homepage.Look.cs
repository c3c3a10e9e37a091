using System.Numerics;
using SkiaSharp;
using Feature = TinAndThread.GameDataManager.LockedFeature.Feature;

namespace TinAndThread;

public sealed partial class Homepage
{
    /// <summary>Where the rest of the team stands around its leader: across the shelf, by size.</summary>
    static readonly (float X, float Y, float Size)[] places = [(698, 716, 0.8f), (1242, 716, 0.82f), (1394, 704, 0.74f), (556, 704, 0.7f), (1534, 694, 0.7f)];
    static readonly Vector2 leaderPlace = new(960, 698);
    const float LeaderSize = 1.42f;

    /// <summary>Its place on the shelf, with the button that hangs below it; the row of ways into the game must not reach up to that.</summary>
    static readonly SKRect chestPlace = SKRect.Create(218, 446, 300, 320);
    const float ChestMargin = 12, ChestButton = 34, WaysHeight = 184;

    /// <summary>From this battle on only the strongest toys ask for attention.</summary>
    const int ManyHeroes = 10;

    SceneObject team = null!;
    NightLight nightLight = null!;
    Label leaderName = null!, battleTitle = null!, nextDoor = null!;
    UIStarContainer stars = null!;
    Image leaderPlate = null!;
    LayerLayout chest = null!;

    [Screen(ScreenType.HOME)]
    static SceneObject Template() => Ui.For<Homepage>(home =>
    {
        home.headers =
        [
            new(HeaderEnum.PLAYER_PROFILE, HeaderSide.LEFT), new(HeaderEnum.ENERGY, HeaderSide.RIGHT), new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT),
            new(HeaderEnum.HARD_CURRENCY, HeaderSide.RIGHT), new(HeaderEnum.INBOX_BUTTON, HeaderSide.RIGHT), new(HeaderEnum.SETTING_BUTTON, HeaderSide.RIGHT),
        ];
        home.musicConfig = MusicEnum.MAIN_MENU;
        home.allowDLCUpdateCheck = true;
        home.modeLockedId = BattleOf(Feature.MISSIONS);
        home.modes =
        [
            new() { modeButton = UiHomeButton.Make("nav-heroes", "HEROES", ScreenType.UNIT_LIST, Count(new ConciergeBadge { tracked = [new() { updater = new HeroesBadgeUpdater { maxBattleID = ManyHeroes } }, new() { updater = new MusicBoxInvitation.BadgeUpdater() }] },
                Notification.Type.UNIT_INVENTORY_UPDATE, Notification.Type.CURRENCY_UPDATE, Notification.Type.ITEM_UPDATE), home.OnHeroesButton) },
            new() { modeButton = UiHomeButton.Make("nav-shop", "SHOP", ScreenType.SHOP, Badge.Count(new ShopBadge { countsOnlyGifts = true })) },
            new() { modeButton = UiHomeButton.Make("nav-missions", "MISSIONS", ScreenType.MISSIONS, Count(new MissionBadgeUpdater(), Notification.Type.MISSION_LIST_UPDATE)), battleID = BattleOf(Feature.MISSIONS) },
            new() { modeButton = UiHomeButton.Make("nav-guild", "GUILD", ScreenType.GUILD_HALL, Count(new ChatBadgeUpdater())), battleID = BattleOf(Feature.GUILD) },
            new() { modeButton = UiHomeButton.Make("nav-events", "EVENTS", ScreenType.EVENTS, Count(new EventsBadgeUpdater(), Notification.Type.EVENTS_REFRESH)), battleID = BattleOf(Feature.EVENT_MINING) },
            new() { modeButton = UiHomeButton.Make("nav-adventures", "HOME_ADVENTURES", ScreenType.MINIGAME_LIST, Count(new MinigameBadgeUpdater(), Notification.Type.UNIT_INVENTORY_UPDATE, Notification.Type.ITEM_UPDATE)), battleID = BattleOf(Feature.MINIGAMES), hiddenUntilUnlocked = true },
            // Something to long for from the beginning.
            new() { modeButton = UiHomeButton.Make("aim-auto", "HANGAR", ScreenType.HANGAR_MENU, open: home.OnHangar), battleID = BattleOf(Feature.SHOOTER) },
            new() { modeButton = UiHomeButton.Make("nav-castle", "HOME_CASTLE", ScreenType.CASTLE, mode: ModeType.CASTLE), battleID = BattleOf(Feature.CASTLE) },
            Mode(UiHomeButton.Make("nav-mirror", "HOME_MIRROR", ScreenType.MIRROR, mode: ModeType.MIRROR), Feature.MIRROR),
            Mode(UiHomeButton.Make("nav-towers", "HOME_TOWERS", ScreenType.FACTION_TOWER_HUB), Feature.FACTION_TOWER),
            Mode(UiHomeButton.Make("nav-arena", "HOME_ARENA", ScreenType.PVP_MENU, Count(new ArenaBadgeUpdater(), Notification.Type.EVENTS_REFRESH, Notification.Type.ITEM_UPDATE), mode: ModeType.PVP_ARENA), Feature.PVP_ARENA),
            Mode(UiHomeButton.Make("nav-bean", "HOME_BEAN", ScreenType.MAGIC_BEAN, mode: ModeType.MAGIC_BEAN), Feature.MAGIC_BEAN),
        ];
        // Nobody should wait for a door that leads nowhere yet.
        home.modes.RemoveAll(mode => !ScreenTemplates.IsBuilt(mode.modeButton.openType));
        return Ui.Layers(
            Room.Long("world/home-shelf",
                home.nightLight = NightLight.Make(),
                home.team = Ui.Layers().Fill().Object,
                home.chest = Ui.Layers(home.Chest()).Size(chestPlace.Width, chestPlace.Height).At(Align.TopLeft, chestPlace.Left, chestPlace.Top),
                // On wide screens the ways into the game reach up to it.
                home.leaderPlate = Ui.Piece(Kit.Plate, Ui.Row(14,
                    (home.leaderName = Ui.Text("", Style.Paper.Sized(32))).Aligned(Align.Right).Shrinks().Wide(),
                    Ui.Piece(Kit.Chip, Ui.Layers(home.stars = UIStarContainer.Row(28)).Pad(14, 0, 14, 0)).Height(44)).Pad(36, 0, 24, 0)).Size(520, 66).At(Align.TopLeft, 700, 752)),
            Ui.Safe(
                Ui.Row(10, [.. home.modes.Select(mode => mode.modeButton.Object)]).At(Align.BottomLeft, 32, -24),
                EventButtonsManager.Make().At(Align.TopLeft, 32, 140),
                UIShopShortcut.Make().At(Align.TopRight, -32, 140),
                BattleButton(home).At(Align.BottomRight, -32, -50),
                (home.nextDoor = Ui.Text("", Style.Picture.Sized(21))).Aligned(Align.Centre).Shrinks(15).Size(430, 30).At(Align.BottomRight, -32, -14),
                Ui.Button("MAP", Look.Way, home.OnStoryMap, "nav-map", 76).Width(230).At(Align.BottomRight, -32, -206),
                Porter(home).At(Align.BottomRight, -290, -206))).Fill();
    }).Object;

    /// <summary>Glows and sparkles while something worth a tap lies in it, and says when nothing more fits.</summary>
    Button Chest()
    {
        var chest = Ui.Picture(IdleButton.ChestPictures[0], 260, 260).At(Align.Centre);
        var shine = Ui.Layers(Ui.Glow(Palette.Gold.WithAlpha(110)).Size(500, 460).At(Align.Centre), Sparkle(-150, -50, 40), Sparkle(-84, -128, 30), Sparkle(6, -164, 48), Sparkle(80, -126, 30)).Fill();
        var collect = Ui.Button("COLLECT", Look.Reward, OnIdleButton, height: 68).Width(196).At(Align.Bottom, 0, 34);
        var full = Ui.Tag("IDLE_MODE_FINISHED", "red", 21).At(Align.Top, 0, -24);
        var touched = Ui.Touchable(OnIdleButton, shine, chest, collect, full);
        touched.Object.Add(new IdleUIButton { character = chest, button = collect, collectable = shine.Object, idleFullCustomObjects = full.Object, idleAnimNames = IdleButton.ChestPictures, open = "world/chest-home-open" });
        return touched;

        static Image Sparkle(float x, float y, float size) => Ui.Picture("world/sparkle", size, size).At(Align.Centre, x, y);
    }

    /// <summary>Not in the way before its time.</summary>
    static UnlockHomepageButton Mode(UiHomeButton way, Feature feature) => new() { modeButton = way, battleID = BattleOf(feature), hiddenUntilUnlocked = true };

    static int BattleOf(Feature feature) => GameDataManager.Current?.GetUnlockId(feature) ?? -1;

    /// <summary>A bell for the porter. It tells when a gift lies at his desk.</summary>
    static Button Porter(Homepage home)
    {
        var bell = Ui.RoundButton("mark-bell", Look.Way, home.OpenConcierge, 76);
        bell.Object.Add(Count(new ConciergeBadge { tracked = [new() { updater = new VIPBadgeUpdater() }] }, Notification.Type.VIP_LVL, Notification.Type.VIP_COLLECTED).At(Align.TopRight, 8, -8).Object);
        return bell;
    }

    static ButtonBadge Count(BadgeUpdaterBase updater, params Notification.Type[] changes) =>
        Badge.Count(new ButtonBadge { badge = new DynamicBadge { updater = updater }, notifs = changes });

    static Button BattleButton(Homepage home)
    {
        var words = Ui.Column(0, Ui.Text("BATTLE", Style.Hero).Aligned(Align.Centre), (home.battleTitle = Ui.Text("", Style.Picture.Sized(25))).Aligned(Align.Centre).Shrinks(17)).Pad(0, 0, 14, 0);
        var button = Ui.Button(null, Look.Go, home.StartBattle, height: 150).Width(430);
        button.Content!.Object.Add(Ui.Icon("sign-battle", 116).Object);
        button.Content.Object.Add(words.Object);
        return button;
    }

    void SelectBattle(BattleData? battle)
    {
        battleData = battle;
        battleTitle.Say(() => battle is null ? "" : battle.mode == BattleModeEnum.MAGIC_BEAN ? TextProvider.GetText("HOME_LEAF", battle.GetNodeText(), $"{Beanstalk.GetBattleIds().Count}") : battle.GetNameLoca());
        var next = GameDataManager.Current!.features.Where(static door => door is { nameLoca.Length: > 0, battle: not null } && !History.IsBattleFinished(door.BattleId)).MinBy(static door => door.BattleId);
        nextDoor.Say(() => next is null ? "" : TextProvider.GetText("DOOR_NEXT", TextProvider.GetText(next.nameLoca), next.battle!.GetNameLoca()));
    }

    void ShowTeam()
    {
        nightLight.Refresh();
        foreach (var stand in team.Children.ToArray()) stand.DestroyNow();
        var units = Player.GetTeamManager().GetOrCreateDefaultTeam()?.OfType<PlayableUnitConfig>().ToArray() ?? [];
        leaderName.Say(() => units.FirstOrDefault()?.unitData?.GetNameLoca() ?? "");
        stars.SetStarLevel(units.FirstOrDefault()?.GetStar() ?? 0);
        for (var i = units.Length - 1; i > 0; i--) Stand(units[i], new Vector2(places[i - 1].X, places[i - 1].Y), places[i - 1].Size);
        if (units.Length > 0) Stand(units[0], leaderPlace, LeaderSize);
    }

    /// <summary>Who talks has left the shelf, so that nobody is seen twice.</summary>
    protected override void OnFrame()
    {
        var dialog = PopupManager.GetInstance()?.CurrentDialogRunner.OrNull();
        foreach (var stand in team.Children) stand.IsActive = dialog?.TakesPart(stand.Name) != true;
        leaderPlate.Object.IsActive = dialog?.IsDialogRunning() != true;
        KeepChestInView();
    }

    /// <summary>Where a window cuts the room, it moves in, and makes itself smaller before it hides the toys.</summary>
    void KeepChestInView()
    {
        var room = chest.Object.GetInParents<Room>()!;
        var (zoom, left, top) = (room.Rect.Scale.X, room.Cut.X + ChestMargin, room.Cut.Y);
        var size = Math.Clamp((chestPlace.Right - left) / chestPlace.Width, 1 / zoom, 1);
        var foot = MathF.Min(chestPlace.Bottom, top + (Rect.Height - WaysHeight) / zoom - ChestButton * size);
        var (x, plate) = (MathF.Max(chestPlace.Left, left), leaderPlate.Rect.Position);
        if (x + chestPlace.Width * size > plate.X) foot = MathF.Min(foot, plate.Y - ChestButton * size);
        (chest.Rect.Position, chest.Rect.Scale) = (new(x, foot - chestPlace.Height * size), new(size));
    }

    void Stand(PlayableUnitConfig unit, Vector2 place, float size) =>
        team.Add(new SceneObject(unit.unitData!.Look, new Transform { Position = place, Scale = new Vector2(size) }, new Figure(unit.unitData.Look) { FacesLeft = place.X > leaderPlace.X }));
}
