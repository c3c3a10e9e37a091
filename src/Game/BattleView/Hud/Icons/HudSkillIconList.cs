/*
 * Keeps a config for each active effect that has an icon, and pages through them in a fixed set of
 * HudSkillIcon places. Events change the list directly or ask for a full check through
 * shouldCheckListRefresh. OnFrame makes that check, then returns to the first page if listUpdated
 * is set, or else lets TurnPage count the time. The list owns its configs and disposes those it
 * drops.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>The effects on a unit, those that end soonest first; more than fit are shown page by page.</summary>
public sealed class HudSkillIconList : UiBehaviour
{
    public int nbIcons = 5;

    /// <summary>Seconds for which a page is shown.</summary>
    public float rotationTimer = 2;
    public required SceneObject container;
    public required Func<HudSkillIcon> template;

    readonly List<HudSkillIcon> places = [];
    List<HudSkillIconConfig> skillIcons = [];
    UnitMoments? moments;
    Unit? unit;
    int firstToShow;
    float currentTimer;
    bool shouldCheckListRefresh, listUpdated;

    public IReadOnlyList<HudSkillIconConfig> SkillIcons => skillIcons;
    public int FirstToShow => firstToShow;

    public void Init(Unit unit)
    {
        this.unit = unit;
        moments?.Dispose();
        moments = new UnitMoments(unit, () => shouldCheckListRefresh = true);
        unit.OnSkillEffectReceivedEvent += OnNewSkill;
        unit.OnSkillEffectEndEvent += OnEndSkill;
        moments.Ended += () =>
        {
            unit.OnSkillEffectReceivedEvent -= OnNewSkill;
            unit.OnSkillEffectEndEvent -= OnEndSkill;
        };
        shouldCheckListRefresh = true;
    }

    public void ReleaseIcons()
    {
        SceneFieldManager.GetInstance()?.sceneWilleChangeCallback.Remove(ReleaseIcons);
        foreach (var icon in skillIcons) icon.Dispose();
        // The empty list lets OnDestroyed call this again after a scene change without disposing
        // anything twice.
        skillIcons = [];
    }

    protected override void OnStarted()
    {
        // nbIcons must be set before this runs: a later change would alter the size of a page but
        // not the number of places.
        for (var i = 0; i < nbIcons; i++) places.Add(container.Add(template()));
        SceneFieldManager.GetInstance()?.sceneWilleChangeCallback.Add(ReleaseIcons);
    }

    protected override void OnFrame()
    {
        // The check comes first because it may set listUpdated, which is then handled in the same
        // frame.
        if (shouldCheckListRefresh) RefreshSkillIconList();
        if (listUpdated)
        {
            (firstToShow, currentTimer, listUpdated) = (0, 0, false);
            UpdateVisibleSkillIcons();
        }
        else if (skillIcons.Count > nbIcons) TurnPage();
    }

    protected override void OnDestroyed()
    {
        moments?.Dispose();
        ReleaseIcons();
    }

    void TurnPage()
    {
        currentTimer += Clock.Delta;
        if (currentTimer < rotationTimer) return;
        // The rest is carried over: at 2.03 seconds with a limit of 2, the next page starts at
        // 0.03.
        currentTimer -= rotationTimer;
        // With 12 effects and 5 places the pages start at 0, 5 and 10; 15 is past the end and
        // becomes 0. The last page fills two places, and the others get null, which hides them.
        firstToShow += nbIcons;
        if (firstToShow >= skillIcons.Count) firstToShow = 0;
        UpdateVisibleSkillIcons();
    }

    void RefreshSkillIconList()
    {
        shouldCheckListRefresh = false;
        if (!unit.Exists()) return;
        var present = new List<HudSkillIconConfig>();
        foreach (var effect in unit.battleLibUnit.attachedSkillEffects)
            if (!effect.IsResting) AddOrUpdateSkill(effect, present);
        // A differing count reveals effects that went away. If one went and another came, the
        // counts agree, but AddOrUpdateSkill has already set the flag.
        listUpdated |= present.Count != skillIcons.Count;
        foreach (var gone in skillIcons.Except(present)) gone.Dispose();
        skillIcons = present;
    }

    void AddOrUpdateSkill(SkillEffect effect, List<HudSkillIconConfig> list)
    {
        if (skillIcons.Find(icon => icon.skillEffect == effect) is { } known)
        {
            // The operator |= runs UpdateValues even when the flag is already set, so no duration
            // is left behind.
            listUpdated |= known.UpdateValues();
            // A refresh collects into a new list, which needs the known config; OnNewSkill passes
            // skillIcons itself, where adding it would make a duplicate.
            if (list != skillIcons) list.Add(known);
        }
        else if (HudSkillIconConfig.IconOf(effect) is not null)
        {
            list.Add(new HudSkillIconConfig(effect));
            listUpdated = true;
        }
    }

    void UpdateVisibleSkillIcons()
    {
        skillIcons.Sort(static (one, other) => one.duration.CompareTo(other.duration));
        for (var i = 0; i < places.Count; i++) places[i].SetSkillIconConfig(skillIcons.ElementAtOrDefault(firstToShow + i));
    }

    void OnNewSkill(Unit _, SkillEffect? effect)
    {
        if (effect is null) shouldCheckListRefresh = true;
        else
        {
            var known = skillIcons.Count;
            AddOrUpdateSkill(effect, skillIcons);
            // The list grows just for a new effect with an icon, so a renewed or iconless one
            // makes no sound.
            if (skillIcons.Count > known) SoundManager.GetInstance()?.PlayBattleSound(ClipSounds.Make((effect.skillEffectData.category & SkillEffectCategory.Debuff) != 0 ? "weaker" : "stronger"));
        }
    }

    void OnEndSkill(Unit _, SkillEffect? effect)
    {
        var index = skillIcons.FindIndex(icon => icon.skillEffect == effect);
        if (effect is null) shouldCheckListRefresh = true;
        else if (index >= 0)
        {
            skillIcons[index].Dispose();
            skillIcons.RemoveAt(index);
            listUpdated = true;
        }
    }
}
