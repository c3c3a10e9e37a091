namespace TinAndThread;

/// <summary>One of the moons to choose from: the fuller, the richer.</summary>
public static class EventDifficulty
{
    public const float Width = 418;
    const float Height = 730, Margin = 18, RewardsWidth = Width - 2 * Margin, Tile = 84;
    const int Moons = 4;

    static readonly string[] windows = ["teal", "blue", "purple", "crimson"];

    /// <summary>Who waits under which moon.</summary>
    internal static readonly string[] foes = ["dust-bunny", "moth", "moth-guard", "moth-queen"];

    /// <summary>Its moon, counted from 1. Whatever is darker than the last one looks like it.</summary>
    internal static int MoonOf(int id) => Math.Min(id + 1, Moons);

    public static string NameOf(int id) => $"EVENT_DIFFICULTY_MOON_{MoonOf(id)}";

    public static LayerLayout Make(int id, EventData eventData, IDifficultyEvent.Difficulty difficulty, bool isChosen, bool isNew, Action go)
    {
        var place = MoonOf(id) - 1;
        var colour = GameDataManager.Current!.EventDifficultySettings.GetColor(place);
        var foe = Ui.Figure(foes[place], 210, 220).At(Align.BottomLeft, 44, -14);
        Label title = Ui.Text("", Style.Paper.Sized(40)).Aligned(Align.Centre).Shrinks(), count = Ui.Text("", Style.PaperNote).Shrinks(), power = Ui.Text("", Style.Paper);
        var rewards = Ui.Row(12).Aligned(Align.Centre);
        var button = Ui.Button(isChosen ? "EVENT_DIFFICULTY_CONTINUE" : "EVENT_DIFFICULTY_GO", isChosen ? Look.Go : Look.Second, go, height: 92);
        var padlock = Ui.Icon("sign-lock", 130).At(Align.BottomRight, 6, 10);
        padlock.Object.IsActive = !difficulty.Available;
        Fill(eventData, difficulty, title, count, power, rewards);
        if (title.Key == "" && title.Text == "") title.Key = NameOf(id);
        if (!difficulty.Available && difficulty is SpecialEventData.Difficulty { conditionLoca: var reason })
        {
            button.Look = Look.Resting;
            button.Clicked -= go;
            button.Clicked += () => PopupManager.NotifyUserLoca(reason);
            button.Label!.Text = TextProvider.GetText(reason);
        }
        var card = Ui.Piece(Kit.Card, Ui.Column(12,
            Ui.Layers(Ui.Piece(Kit.Window(windows[place]), Ui.Picture($"world/moon-{place + 1}", 190, 190).At(Align.TopRight, -6, 6), foe).Fill(), padlock).Height(326),
            title,
            Ui.Colour(colour, 3).Height(6),
            Ui.Row(8, count.Wide(), Ui.Icon("sign-battle", 42), power).Height(44),
            rewards.Height(98),
            Ui.Space().Tall(),
            button).Pad(Margin, Margin, Margin, 28)).Fill();
        if (!difficulty.Available) card.Colour = new(0xffc9bcdf);
        var tag = Ui.Tag("EVENT_NEW", "red", 25).At(Align.TopRight, 12, -8);
        tag.Object.IsActive = isNew;
        return Ui.Layers(isChosen ? Ui.Layers(Ui.Colour(Palette.Ink, 34).Fill(-14), Ui.Colour(new(0xffffc93c), 30).Fill(-9)).Fill() : null, card, tag).Size(Width, Height);
    }

    static void Fill(EventData eventData, IDifficultyEvent.Difficulty difficulty, Label title, Label count, Label power, StackLayout rewards)
    {
        if (difficulty is SpecialEventData.Difficulty special)
        {
            var battles = special.region.GetBattleDatas().OfType<BattleData>().ToList();
            var won = battles.TakeWhile(battle => UserInfo.Get()!.GetBattleHistoryManager().IsBattleFinished(battle)).Count();
            title.Text = TextProvider.GetText(special.power);
            if (won == battles.Count) count.Says("EVENT_DIFFICULTY_COMPLETED");
            else count.Says("EVENT_DIFFICULTY_BATTLES", $"{won}", $"{battles.Count}");
            power.Text = TextProvider.BigNumbers(battles.Count == 0 ? 0 : battles.Max(battle => battle.GetBattlePower()));
            // What a darker night gives more.
            List<LongReward> gains = [.. special.rewards];
            if (eventData is RulesEventData { ScoreItem: { } stars }) gains.Insert(0, new(stars, battles.Sum(BattleSettlement.GetScore)));
            var size = MathF.Min(Tile, (RewardsWidth + rewards.Spacing) / gains.Count - rewards.Spacing);
            foreach (var gain in gains) RewardUtils.Create(true, gain.item, gain.quantity, rewards.Object, () => UIReward.Tile(size), preview: true, popupAnim: false);
        }
        else if (difficulty is HeroEventData.Difficulty hero && eventData is HeroEventData castle)
        {
            count.Says(hero.scoreBoost > 0 || hero.currencyBoost > 0 ? "HERO_EVENT_DIFFICULTY_BOOST" : "EVENT_DIFFICULTY_NO_BOOST");
            power.Says("HERO_EVENT_DIFFICULTY_LVL", $"{Math.Max(1, (castle.GetAccountCastle()?.baseLvl ?? 0) + hero.lvlDelta)}");
            foreach (var (item, boost) in new[] { (castle.ScoreItem, hero.scoreBoost), (castle.GachaItem, hero.currencyBoost) })
                if (item is not null && boost > 0) rewards.Object.Add(Ui.Row(6, Icon(item), Boost(boost)).Object);
        }

        static Label Boost(int percent)
        {
            var text = Ui.Text("", Style.Paper);
            text.Says("EVENT_DIFFICULTY_PLUS", $"{percent}");
            return text;
        }

        static ItemIcon Icon(ItemData item)
        {
            var icon = ItemIcon.Make(64);
            icon.Init(item);
            return icon;
        }
    }
}
