/*
 * Fills a sideways list with skill cards in one of two ways, chosen by which constructor made the
 * navigation data. Family skills are simply added in their order and centred if they leave room.
 * For a single toy the skills it already has come first, followed by the later levels in the order
 * in which rising unit levels unlock them. The list then jumps to the first card still locked.
 * Every card goes through Add, so both ways share the same setup.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>The skills of a toy as they are and as they will be, from left to right; or those of a family of toys.</summary>
public sealed class PopupSkillList : BasePopup
{
    public sealed class NavigationData : NavigationLayerData
    {
        public PlayableUnitData? unitData;
        public PlayableUnitConfig? playableUnitConfig;
        public int unitLevel;
        public SkillData[]? familySkillsData;

        public NavigationData(PlayableUnitData unitData, PlayableUnitConfig? playableUnitConfig, int unitLevel) : base(SceneType.MENU, ScreenType.SKILL_LIST_POPUP) =>
            (this.unitData, this.playableUnitConfig, this.unitLevel) = (unitData, playableUnitConfig, unitLevel);

        /// <summary>
        /// Leaves the toy null, so Init has to test for a family before it touches unitData.
        /// </summary>
        public NavigationData(SkillData[] familySkillsData) : base(SceneType.MENU, ScreenType.SKILL_LIST_POPUP) => this.familySkillsData = familySkillsData;
    }

    const float Side = 60;

    public Template<SkillCard> skillCardPrefab = new(SkillCard.Make);
    ScrollView scrollList = null!;

    [Screen(ScreenType.SKILL_LIST_POPUP)]
    static SceneObject Template() => Ui.For<PopupSkillList>(popup => Ui.Layers(
        (popup.scrollList = Ui.ScrollAcross(Ui.Row(32).Pad(Side, 0, Side, 0))).Fill((0, 130, 0, 60)),
        Ui.Safe(Ui.RoundButton("nav-close", Look.Danger, popup.Close).At(Align.TopRight, -32, 24))).Fill()).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var wishes = (NavigationData)navigationData;
        if (wishes.familySkillsData is { } family)
        {
            foreach (var skill in family) Add(wishes, new() { skill = skill, tier = 1, skillType = SkillType.PassiveFamily });
            // The widths read next are only right once the new cards have been laid out.
            Layout.RebuildNow((RectTransform)Transform);
            // Half the spare width is added to the usual margin: a view of 1600 with content of
            // 900 gives 60 + 350 = 410 on each side. Content wider than the view gives no spare
            // width and keeps 60.
            var side = Side + MathF.Max(0, scrollList.Rect.Size.X - scrollList.Content.Size.X) / 2;
            scrollList.Content.Object.Get<StackLayout>()!.Pad(side, 0, side, 0);
            return;
        }
        var kinds = (SkillType[])[.. SkillSlots.Actions, SkillType.Ultimate, .. SkillSlots.Passives];
        // The level each kind of skill has now. The loop over later unit levels counts these up as
        // it hands out cards.
        var reached = kinds.ToDictionary(kind => kind, kind => UnitStatsHelpers.ComputeSkillLevel(wishes.unitLevel, StepsOf(kind), wishes.unitData!.LevelsOf(kind)));
        foreach (var (kind, level) in reached.Where(skill => skill.Value > 0))
            Add(wishes, new() { skill = wishes.unitData!.GetSkill(kind, level), tier = level, skillType = kind });
        SkillCard? firstLocked = null;
        // Going by unit level outside and by kind inside sorts the cards by when they unlock. With
        // steps 1, 10 and 20, a toy at level 5 has reached 1, so level 2 is added at 10 and level
        // 3 at 20. Steps beyond the highest unit level get no card.
        for (var unitLevel = wishes.unitLevel + 1; unitLevel <= GameConstants.maxUnitLevel; unitLevel++)
            foreach (var kind in kinds)
                if (reached[kind] < Math.Min(StepsOf(kind).Count, wishes.unitData!.LevelsOf(kind).Count) && StepsOf(kind)[reached[kind]] == unitLevel)
                {
                    // Initialisers run in the order written: the level is raised while fetching
                    // the skill, and tier then reads the raised value. Swapped, tier would be one
                    // too low.
                    var card = Add(wishes, new() { skill = wishes.unitData.GetSkill(kind, ++reached[kind]), tier = reached[kind], unlockLevel = unitLevel, skillType = kind });
                    firstLocked ??= card;
                }
        // Scrolling to a card needs its final position, so the layout is forced first. If nothing
        // is locked, the list stays at its start.
        Layout.RebuildNow((RectTransform)Transform);
        if (firstLocked is not null) scrollList.Show((RectTransform)firstLocked.Transform, atOnce: true);

        static IReadOnlyList<int> StepsOf(SkillType kind) => UnitStatsHelpers.GetSkillUnlockLevelList(kind) ?? [];
    }

    SkillCard Add(NavigationData wishes, SkillCardData data)
    {
        var card = skillCardPrefab.Place(scrollList.Content.Object);
        card.Init(wishes.unitData, wishes.playableUnitConfig, MenuManager.GetInstance()?.RewardDetail, data);
        return card;
    }
}
