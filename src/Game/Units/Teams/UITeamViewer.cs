using System.Numerics;

namespace TinAndThread;

/// <summary>Shows a team on its two steps, and keeps who is in it while the player changes it.</summary>
public sealed class UITeamViewer : UiBehaviour
{
    /// <summary>The chips hang on the edges of the steps, so far below the feet.</summary>
    const float BackChip = 86, FrontChip = 108;

    const float BackSize = 0.77f, FrontSize = 0.86f, LowestFeet = 60;
    const int Outside = -1;

    /// <summary>By their number in battle, from the middle of the lower edge; the two in front come first.</summary>
    static readonly (Vector2 Feet, float Size)[] places =
    [
        (new(340, -166), FrontSize), (new(15, -166), FrontSize),
        (new(510, -350), BackSize), (new(180, -350), BackSize), (new(-155, -350), BackSize), (new(-345, -350), BackSize),
    ];

    readonly TeamHandler team = new();
    readonly TeamPlace[] stands = [.. places.Select(static _ => TeamPlace.Make())];
    readonly List<EditTeamUnitViewer> viewers = [];
    LayerLayout stage = null!;
    TeamConfig? teamConfig;
    Action<PlayableUnitConfig>? onUnitClickCallback;
    IBoostConfig? boostConfig;
    int teamId;
    bool teamEdited;

    /// <summary>Told when somebody was pulled out of the team or to another place.</summary>
    public event Action? Rearranged;

    /// <summary>Told while a finger pulls somebody.</summary>
    public event Action? Pulled;

    /// <param name="numberMax">With the empty places, as the battle counts them.</param>
    public IReadOnlyList<PlayableUnitConfig?> GetTeamUnitConfigs(bool numberMax) => team.GetTeamUnitConfigs(numberMax);
    public bool IsTeamEdited => teamEdited;

    public static UITeamViewer Make() => Ui.For<UITeamViewer>(viewer =>
    {
        var steps = Ui.Layers(Ui.Picture("world/team-steps", 1400, 410).At(Align.Bottom), Plate("TEAM_BACK", -500, -284), Plate("TEAM_FRONT", -560, -72)).Size(1400, 640);
        for (var i = 0; i < places.Length; i++) steps.Object.Add(viewer.stands[i].Object.Get<LayerLayout>()!.At(Align.Bottom, places[i].Feet.X, places[i].Feet.Y + 29).Object);
        steps.Object.Add((viewer.stage = Ui.Layers().Fill()).Object);
        for (var i = 0; i < places.Length; i++) viewer.stage.Object.Add(viewer.stands[i].chip.At(Align.Bottom, places[i].Feet.X, places[i].Feet.Y + (places[i].Size == FrontSize ? FrontChip : BackChip)).Object);
        return steps.Object;

        static Image Plate(string key, float x, float y) =>
            Ui.Piece(Kit.Plate, Ui.Text(key, Style.Paper.Sized(23)).Aligned(Align.Centre).Shrinks(14).In((16, 0))).Size(180, 46).At(Align.Bottom, x, y);
    });

    /// <param name="teamId">Which of the teams that <paramref name="boostConfig"/> knows.</param>
    public void Init(TeamConfig teamConfig, Action<PlayableUnitConfig> onUnitClickCallback, IBoostConfig? boostConfig, int teamId)
    {
        (this.teamConfig, this.onUnitClickCallback, this.boostConfig, this.teamId) = (teamConfig, onUnitClickCallback, boostConfig, teamId);
        team.Init(teamConfig.GetUnits());
        Refresh();
    }

    public bool TeamContains(PlayableUnitConfig unit) => team.Contains(unit);
    public EditTeamUnitViewer? GetUnitViewer(PlayableUnitConfig unit) => viewers.Find(viewer => viewer.Unit == unit);
    public void AddUnit(PlayableUnitConfig unit) => Edit(() => team.AddUnit(unit));
    public void RemoveUnit(PlayableUnitConfig unit) => Edit(() => team.RemoveUnit(unit));

    /// <summary>A toy can also be pulled upwards from its card, right onto a place. Dropped outside again, it leaves the team as it was.</summary>
    public void LetCome(PlayableUnitConfig unit, Component card, Action join)
    {
        EditTeamUnitViewer? pulled = null;
        PlayableUnitConfig?[] before = [];
        var drag = card.With(new DragArea { Wants = static moved => -moved.Y > MathF.Abs(moved.X) * 0.6f });
        drag.Began += finger =>
        {
            before = [.. team.GetTeamUnitConfigs(numberMax: true)];
            if (!TeamContains(unit)) join();
            pulled = GetUnitViewer(unit);
            pulled?.ComeTo(finger);
        };
        drag.Dragged += finger => pulled.OrNull()?.Follow(finger);
        drag.Dropped += finger =>
        {
            pulled.OrNull()?.Drop(finger);
            if (before.Contains(unit) || TeamContains(unit)) return;
            Replace(before);
            Rearranged?.Invoke();
        };
    }

    /// <summary>The whole team anew. Answers whether it is another one.</summary>
    public bool Replace(IEnumerable<PlayableUnitConfig?> units)
    {
        PlayableUnitConfig?[] before = [.. team.GetTeamUnitConfigs(numberMax: true)];
        Edit(() => team.Init(units));
        return !before.SequenceEqual(team.GetTeamUnitConfigs(numberMax: true));
    }

    /// <summary>What is to be saved; the saved team itself stays as it is.</summary>
    public TeamConfig CreateTeamConfig()
    {
        var edited = new TeamConfig { id = teamConfig!.id, teamType = teamConfig.teamType, slot = teamConfig.slot };
        edited.SetTeam(team.GetTeamUnitConfigs(numberMax: true));
        return edited;
    }

    void Edit(Action change)
    {
        change();
        teamEdited = true;
        Refresh();
    }

    /// <summary>To be called again when the toys in it have grown.</summary>
    public void Refresh()
    {
        var team = this.team.GetTeamUnitConfigs(numberMax: true);
        foreach (var viewer in viewers.FindAll(viewer => !team.Contains(viewer.Unit)))
        {
            viewers.Remove(viewer);
            viewer.Object.Destroy();
        }
        // The back row is drawn first.
        for (var i = places.Length - 1; i >= 0; i--)
        {
            stands[i].Show(team[i]);
            if (team[i] is not { } unit) continue;
            var viewer = GetUnitViewer(unit) ?? Place(unit);
            viewer.StandAt(places[i].Feet, places[i].Size);
            viewer.Object.Index = int.MaxValue;
        }
        // Broad toys in front hide nobody's level.
        foreach (var stand in stands) stand.chip.Object.Index = int.MaxValue;
        foreach (var viewer in viewers) viewer.ShowFamily(GetFamilySkills(viewer.Unit.unitData!.traitMask));
    }

    /// <summary>What toys of one trade have learned for all of it; nobody shares it alone.</summary>
    SkillData[] GetFamilySkills(TraitEnum trade) => viewers.FindAll(viewer => viewer.Unit.unitData!.traitMask == trade) is { Count: > 1 } family
        ? [.. family.Select(static viewer => viewer.Unit.GetSkillData(BattleLib.SkillType.PassiveFamily)).OfType<SkillData>()] : [];

    EditTeamUnitViewer Place(PlayableUnitConfig unit)
    {
        var viewer = EditTeamUnitViewer.Make(unit, clicked => onUnitClickCallback?.Invoke(clicked), trigger: teamEdited ? "Victory" : "");
        viewer.Pulled += pulled =>
        {
            Aim(FindPlace(pulled));
            Pulled?.Invoke();
        };
        viewer.Dropped += Drop;
        var boosts = new Dictionary<string, BoostData>();
        boostConfig?.GetStartingBoost(unit.unitData!, boosts, teamId);
        viewer.ShowBoosts(boosts);
        stage.Object.Add(viewer.Object);
        viewers.Add(viewer);
        return viewer;
    }

    void Drop(EditTeamUnitViewer viewer)
    {
        Aim(Outside);
        if (FindPlace(viewer) is not Outside and var place) Edit(() => team.Swap(team.IndexOf(viewer.Unit), place));
        else RemoveUnit(viewer.Unit);
        Rearranged?.Invoke();
    }

    void Aim(int place)
    {
        for (var i = 0; i < stands.Length; i++) stands[i].IsAimedAt = i == place;
    }

    /// <summary>The nearest place, unless the toy hangs below the steps.</summary>
    static int FindPlace(EditTeamUnitViewer viewer) =>
        viewer.Feet.Y > LowestFeet ? Outside : Enumerable.Range(0, places.Length).MinBy(i => Vector2.DistanceSquared(places[i].Feet, viewer.Feet));
}
