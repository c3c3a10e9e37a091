namespace TinAndThread;

/// <summary>Who has how many points: the best, or those around the player. On the stairs beside it stand his neighbours.</summary>
public sealed class LeaderboardPanel : LeaderboardDependentPanel
{
    const int Shown = 100, Around = 5;

    const float StepWidth = 178, ToySize = 180;

    static readonly (float Height, uint Colour)[] stairs = [(130, 0xff4d8fc4), (230, 0xff9a5cb8), (340, 0xffe0a93b)];

    readonly List<LeaderboardItem> items = [];
    StackLayout list = null!;
    LayerLayout place = null!;
    ScrollView scroll = null!;
    SceneObject steps = null!, empty = null!;
    Tab top = null!, close = null!;
    bool isTop = true;
    (bool IsTop, LeaderboardTypeEnum Type)? displayed;

    public override string TabKey => "LEADERBOARD";

    protected override SceneObject Make()
    {
        scroll = Ui.Scroll(list = Ui.Column(12).Stretched().Pad(12, 16, 12, 12));
        (top, close) = (Tab.Pill(), Tab.Pill());
        top.button.Clicked += () => Show(isTop: true);
        close.button.Clicked += () => Show(isTop: false);
        var window = Ui.Piece(Kit.Window("violet"), place = Ui.Layers().Fill(8), steps = Ui.Layers().Fill(8).Object, Ui.Fade(Palette.Veil.WithAlpha(0), Palette.Veil.WithAlpha(90)).Height(120).Along(Align.Bottom)).Clipped(16).Width(534);
        return Ui.Row(24,
            Ui.Column(14,
                Ui.Row(16, top, close, Ui.Space(), MakeSwitch()).Height(76),
                Ui.Layers(scroll.Fill(), empty = Ui.Text("BOARD_EMPTY", Style.Note).Aligned(Align.Centre).Object).Tall()).Wide(),
            window).Stretched().Object;
    }

    public override void Init(RulesEventData eventData)
    {
        base.Init(eventData);
        place.Object.Add(EventPlace.Of(eventData).Object);
        top.title.Says("BOARD_TOP", $"{Shown}");
        close.title.Says("BOARD_CLOSE");
        // A tap on the player's own row leads to his name and his picture.
        list.Hears([Notification.Type.PROFILE_RENAME, Notification.Type.PROFILE_PICTURE], Fill);
    }

    void Show(bool isTop)
    {
        this.isTop = isTop;
        Display();
    }

    protected override void Display()
    {
        base.Display();
        (isTop ? top : close).SelectWithoutCallback();
        (isTop ? close : top).Unselect();
        Fill();
        // Back from another tab the list stands where the player left it.
        if (displayed == (isTop, shownLbType)) return;
        displayed = (isTop, shownLbType);
        scroll.Position = default;
        // As soon as the rows have found their places.
        if (!isTop && items.Find(static item => item is { IsMine: true, Object.IsActive: true }) is { } mine) scroll.After(0, () => scroll.Show((RectTransform)mine.Transform, atOnce: true));
    }

    void Fill()
    {
        var places = eventData.eventSharedData.isTutorial ? eventData.GetFakePlaces() : Board?.GetPlaces() ?? [];
        var own = places.FindIndex(place => place.IsMine);
        var shown = isTop ? places.Take(Shown).ToList() : places.Skip(Math.Max(0, own - Around)).Take(2 * Around + 1).ToList();
        while (items.Count < shown.Count)
        {
            items.Add(LeaderboardItem.Make());
            list.Object.Add(items[^1].Object);
        }
        for (var i = 0; i < items.Count; i++)
        {
            items[i].Object.IsActive = i < shown.Count;
            if (i < shown.Count) items[i].Init(shown[i], eventData.ScoreItem, shownLbType == LeaderboardTypeEnum.GUILD);
        }
        empty.IsActive = shown.Count == 0;
        ShowSteps(isTop ? places.Take(3).ToList() : places.Skip(Math.Clamp(own - 1, 0, Math.Max(0, places.Count - 3))).Take(3).ToList());
    }

    /// <summary>The better the place, the higher the step.</summary>
    void ShowSteps(List<EventBoard.Place> places)
    {
        foreach (var step in steps.Children.ToArray()) step.DestroyNow();
        for (var i = 0; i < places.Count && places.Count == stairs.Length; i++)
        {
            var (x, (height, colour)) = (i * StepWidth, stairs[i]);
            var place = places[^(i + 1)];
            var number = Ui.Piece(Kit.Chip, Ui.Text(place.Rank.ToString("n0", TextProvider.NumberFormat), Style.Label).Aligned(Align.Centre).In((18, 0))).Height(50).At(Align.Top, 0, 26);
            steps.Add(Ui.Layers(Ui.Colour(Palette.Ink).Fill((0, 0, -6, 0)), Ui.Colour(new(colour)).Fill((0, 6, 0, 0)), number).Size(StepWidth, height).At(Align.BottomLeft, x, 0).Object);
            steps.Add(Ui.Figure(ToyOf(place), ToySize, ToySize * 1.1f).At(Align.BottomLeft, x + (StepWidth - ToySize) / 2, -height + 10).Object);
        }
    }

    /// <summary>Everybody sends the toy of his picture, a guild the one whose turn it is.</summary>
    static string ToyOf(EventBoard.Place place)
    {
        if (place.Guild is not null)
        {
            var toys = GameDataManager.Current!.GetPlayableUnitDataList().Values.Where(static toy => !toy.hideInUnitList && (toy.traitMask & GameConstants.UNITS_CLASS_TRAITS) != 0).ToList();
            return toys[place.Rank % toys.Count].Look;
        }
        var id = place.Player?.GetPictureId() ?? UserInfo.Get()!.ProfilePicture;
        var picture = GameDataManager.Current!.ProfilePictureRegistry.Records.FirstOrDefault(data => data.internalId == id)?.picture?.id ?? "";
        // Within its frame, and maybe before its mood.
        return picture.Split('/').FirstOrDefault(FigureLibrary.Current.Has) ?? "tin-soldier";
    }
}

/// <summary>A place on a board. A tap shows who has it, where there is more to know.</summary>
public sealed class LeaderboardItem : Component
{
    const float Height = 92, PictureSize = 66;

    Label rankText = null!, nameText = null!, scoreText = null!;
    PlayerPicture picture = null!;
    UIGuildIcon guildIcon = null!;
    LoadedImage unit = null!;
    Image background = null!, crown = null!;
    EventBoard.Place? place;

    /// <summary>The player's own, on a board of guilds.</summary>
    GuildInfo? ownGuild;

    public bool IsMine => place?.IsMine == true;

    public static LeaderboardItem Make() => Ui.For<LeaderboardItem>(item => Ui.Touchable(item.OnClick,
        (item.background = Ui.Piece(Kit.Card, Ui.Row(18,
            (item.rankText = Ui.Text("", Style.Paper.Sized(36))).Aligned(Align.Centre).Shrinks(22).Width(84),
            Ui.Layers(item.picture = PlayerPicture.Round(PictureSize), item.guildIcon = UIGuildIcon.Make(PictureSize), (item.crown = Ui.Picture("items/crown-of-pins", 42, 42)).At(Align.Top, 0, -24)).Size(PictureSize, PictureSize),
            (item.nameText = Ui.Text("", Style.Paper)).Shrinks().Wide(),
            (item.scoreText = Ui.Text("", Style.Paper)).Aligned(Align.Right),
            item.unit = LoadedImage.Icon(48, 48)).Pad(14, 0, 24, 8))).Height(Height)));

    /// <param name="ofGuilds">Then the player's row is his guild's.</param>
    public void Init(EventBoard.Place place, ItemData? score, bool ofGuilds)
    {
        ownGuild = ofGuilds && place.IsMine ? UserInfo.Get()!.GuildManager.Guild : null;
        var guild = place.Guild ?? ownGuild;
        (picture.Object.IsActive, guildIcon.Object.IsActive) = (guild is null, guild is not null);
        this.place = place;
        crown.Object.IsActive = place.Rank == 1;
        // Of another guild nobody knows more than its row says.
        Get<Button>()!.IsInteractable = place.Guild is null;
        rankText.Text = place.Rank.ToString("n0", TextProvider.NumberFormat);
        nameText.Text = guild?.name ?? place.Player?.friendlyName ?? UserInfo.Get()!.GetName();
        scoreText.Text = place.Score.ToString("n0", TextProvider.NumberFormat);
        background.Colour = place.IsMine ? new(0xffffd36a) : SkiaSharp.SKColors.White;
        if (guild is not null) guildIcon.Init(guild.icon);
        else if (place.Player is { } player) picture.LoadPlayerPicture(player.GetPictureId());
        else picture.LoadMine();
        if (score is not null) unit.LoadIcon(score.iconRef);
    }

    void OnClick()
    {
        if (ownGuild is not null) GuildProfilePopup.Open(new(ownGuild));
        else if (place is { Guild: null } && PopupManager.HasPopupPrefab(ScreenType.PROFILE_POPUP)) PopupManager.OpenPopup(new ProfilePopupData(place.Player));
    }
}
