namespace TinAndThread;

public sealed partial class UnitDetail
{
    const float SheetWidth = 816, SheetHeight = 908, Floor = 270;

    /// <summary>Of what the tabs show.</summary>
    public const float PageHeight = 372;

    [Screen(ScreenType.UNIT_DETAIL)]
    static SceneObject Template() => Ui.For<UnitDetail>(detail =>
    {
        detail.headers =
        [
            new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT),
            new(HeaderEnum.GOLD, HeaderSide.RIGHT), new(HeaderEnum.NECTAR, HeaderSide.RIGHT),
        ];
        (detail.title, detail.musicConfig) = ("HEROES", MusicEnum.MAIN_MENU);
        return Ui.Layers(
            WindowSill.Make(), detail.background = LoadedImage.Cover(), detail.material = Ui.Layers().Fill().Object,
            Ui.Safe(
                detail.Stage().Fill((0, 0, SheetWidth + 32, 0)),
                detail.Sheet().Size(SheetWidth, SheetHeight).At(Align.Right, -32, 54))).Fill();
    }).Object;

    /// <summary>The toy on its music box, and on a note what it does that others don't.</summary>
    LayerLayout Stage()
    {
        gift = Ui.Paragraph("", Style.Paper.Sized(27)).Aligned(Align.Centre);
        var power = Ui.Text("", Style.Heading.Sized(36)).Aligned(Align.Right).Wide();
        unitPowerText = power.With(ModifiedStat.Of(power, Palette.Gold));
        unitViewer = UnitViewerImage.Make(860, 741);
        return Ui.Layers(
            backgroundUnitViewer = Ui.Layers().Size(10, 10).At(Align.Bottom, 0, -Floor - 300),
            Ui.Picture("world/podium", 640, 220).At(Align.Bottom, 0, -160),
            unitViewer.At(Align.Bottom, 0, -Floor),
            arrowsContainer = Ui.Layers(Arrow(OnPreviousUnitButtonClick, isMirrored: true).At(Align.Left, 64), Arrow(OnNextUnitButtonClick).At(Align.Right, -24)).Fill(),
            PinnedNote.Pin(Ui.Piece(Kit.Speech, Ui.Layers(gift).Pad(24, 30, 24, 26)).Width(270), -4).At(Align.TopLeft, 64, 170),
            frontUnitViewer = Ui.Layers().Size(700, 200).At(Align.Bottom, 0, -Floor - 440),
            Ui.Row(36,
                Ui.Piece(Kit.Pill, Ui.Row(20, Ui.Text("UNIT_POWER", Style.Note), power).Pad(36, 0, 36, 6)).Size(300, 72),
                (evolutionBlock = UnitEvolution.Make(UIStarContainer.Row(42), OnStarLevelUpButtonClick)).Object).At(Align.Bottom, 0, -60));

        static Button Arrow(Action clicked, bool isMirrored = false)
        {
            var arrow = Ui.RoundButton("sign-play", Look.Way, clicked);
            arrow.Icon!.IsMirrored = isMirrored;
            return arrow;
        }
    }

    /// <summary>What there is to know about it.</summary>
    LayerLayout Sheet()
    {
        SceneObject stats = Ui.Card(
            (hp = StatRow.Make("ui/icon-skill-heal", "UNIT_HEALTH")).Object, (attack = StatRow.Make("ui/icon-skill-attack-up", "UNIT_ATTACK")).Object,
            (critRate = StatRow.Make("ui/icon-stat-crit-rate", "UNIT_CRIT_RATE")).Object, (critDamage = StatRow.Make("ui/icon-stat-crit-damage", "UNIT_CRIT_DAMAGE")).Object);
        var tabs = Ui.Row(12).Pad(24, 0, 24, 0).Height(64);
        (bar.tabPrefab, bar.tabContainter) = (new(Rider), tabs);
        SceneObject skills = Ui.Piece(Kit.Card, Ui.Column(0, skillsContainer = Ui.Column(0)).Pad(28, 4, 28, 14));
        levelBlock = UnitLevelUp.Make();
        var story = Ui.Paragraph("", Style.Note.Sized(28));
        unitDescName = story;
        gearsBlock = UnitGearsDetails.Make();
        SceneObject growth = Ui.Column(0, levelBlock.Object, story);
        var more = Ui.RoundButton("mark-paper", Look.Way, () => { if (stats.IsActive) OnOpenMoreDetails(); else OnOpenSkillList(); }, 60);
        defaultSelected = AddPage("UNIT_TAB_STATS", HeaderEnum.NECTAR, stats, growth, more.Object);
        AddPage("UNIT_TAB_SKILLS", HeaderEnum.NECTAR, skills, growth, more.Object);
        SceneObject shooting = Shooting();
        gearsBlock.MarkTab(gearTab = AddPage("UNIT_TAB_GEAR", HeaderEnum.LEVELING_CURRENCY, gearsBlock.Object, gearsBlock.Foot, shooting));
        multiState = tabs.With(new MultiStateUI());
        states = [new(() => story.Object.IsActive = true), new(() => story.Object.IsActive = true), new(() => story.Object.IsActive = false)];
        rarityBtn = Ui.Colour(Palette.Gold, 19);
        return Ui.Panel(Ui.Column(0,
            Ui.Row(16, (unitFirstName = Ui.Text("", Style.Heading.Sized(50))).Shrinks(30).Wide(), evolutionBlock.starContainer).Height(64),
            Ui.Row(24,
                Ui.Touchable(OnOpenMoreDetails, Ui.Row(24, (traitList = ClassTraitList.Named(54)).Object, (classList = ClassTraitList.Named(54)).Object)), Ui.Space(),
                Ui.Layers(Ui.Colour(Palette.Ink, 23).Fill(), rarityBtn.Fill(4), (rarityText = Ui.Text("", Style.Paper.Sized(25))).Aligned(Align.Centre).In((28, 0, 28, 3))).Height(46)).Height(60),
            Ui.Space(22), Ui.Layers(tabs, more.At(Align.Right, -20, -6)), Ui.Layers(stats, skills, gearsBlock, shooting).Height(PageHeight), Ui.Space(32), Ui.Layers(growth, gearsBlock.Foot)));
    }

    /// <summary>A long word is as large as the short ones.</summary>
    static Tab Rider()
    {
        var tab = Tab.Rider();
        tab.Get<LayoutElement>()!.MinWidth = 160;
        return tab;
    }

    /// <summary>The guns of the airship wear nothing. Their page tells how they shoot.</summary>
    LayerLayout Shooting()
    {
        var card = Ui.Card(
            Row("ui/icon-mark-cork", "UNIT_MAGAZINE", out magazineSizeText), Row("ui/icon-mark-refresh", "UNIT_RELOAD", out reloadtimeText), Row("ui/icon-sign-fast", "UNIT_FIRE_RATE", out fireRateText)).Fill((0, 0, 0, PageHeight - UnitGearsDetails.Height));
        traitConditionalElements.Add((TraitEnum.Gunship_Main | TraitEnum.Gunship_Secondary, card));
        return Ui.Layers(card).Fill();

        static SceneObject Row(string icon, string nameKey, out ModifiedStat stat)
        {
            var value = Ui.Text("", Style.Paper.Sized(32)).Aligned(Align.Right);
            stat = value.With(ModifiedStat.Of(value, Palette.Plum, isOnPaper: true));
            return Ui.Row(14, Ui.Picture(icon, 60, 60), Ui.Text(nameKey, Style.Paper.Sized(28)).Shrinks(22).Wide(), value.Width(100)).Height(84);
        }
    }

    /// <param name="money">What the page spends besides buttons.</param>
    Tab AddPage(string title, HeaderEnum money, params SceneObject[] parts)
    {
        Show(false);
        return CreateTab(() =>
        {
            Show(true);
            if (headers[^1].headerEnum == money) return;
            headers[^1] = new(money, HeaderSide.RIGHT);
            InitHeader();
        }, () => Show(false), title);

        void Show(bool isShown)
        {
            foreach (var part in parts) part.IsActive = isShown;
        }
    }
}
