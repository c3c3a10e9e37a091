using System.Collections;
using System.Numerics;
using BattleLib;
using RuleUnit = BattleLib.Unit;

namespace TinAndThread;

/// <summary>
/// Beside the way on the map, the toys who don't walk with the player fight for what the chest gathers: a small battle by the
/// rules, without end. Nothing of it counts.
/// </summary>
public sealed class IdleBattle : UiBehaviour
{
    public const float Width = 520, Height = 210;

    const int MostUnits = 3;
    const float Tall = 112, Wide = 107, MapAtRest = 0.5f, BeforeBattle = 0.8f, BetweenActions = 0.15f, AfterBattle = 1.6f, Fade = 0.4f;

    /// <summary>Of a toy, in its own units: who is smaller in a battle is smaller here, and so are his blows.</summary>
    const float ToyHeight = 300;

    /// <summary>For those who jump and fly.</summary>
    const float Room = 400;

    /// <summary>Of the player's toys, by slot. Their foes stand as in a mirror.</summary>
    static readonly Vector2[] places = [new(231, 124), new(150, 156), new(223, 207)];

    readonly Dictionary<RuleUnit, Fighter> fighters = [];
    readonly RectTransform field = (RectTransform)Ui.Layers().Size(Width, Height).At(Align.TopLeft).Object.Transform;
    readonly Mask mask = new() { Margin = -Room };
    IdleLootAnimation loots = null!;
    RegionData region = null!;

    sealed record Fighter(Figure Figure, string? Colour);

    /// <summary>What one unit did, and who lies there afterwards.</summary>
    sealed record Turn(RuleUnit Actor, SkillLook? Look, RuleUnit[] Targets, HashSet<RuleUnit> Fallen);

    /// <summary>None before the toys have anything to gather, or while all of them walk with the player.</summary>
    public static IdleBattle? Make(RegionData region)
    {
        if (UserInfo.Get()?.GetIdleManager().IsStarted() != true || Toys().Count == 0) return null;
        var loots = IdleLootAnimation.Make();
        var battle = new IdleBattle { region = region, loots = loots };
        Ui.Make(battle, [loots.Object, battle.field.Object]).Size(Width, Height).With(battle.mask);
        return battle;
    }

    protected override void OnEnabled() => StartRoutine(Fights());

    /// <summary>Another battle begins over there.</summary>
    public void GoTo(Vector2 place)
    {
        Object.IsActive = false;
        Clear();
        Rect.Position = place;
    }

    /// <summary>Nobody looks out beyond that, seen from the field's left edge.</summary>
    public void ShowUpTo(float x) => mask.Margin = mask.Margin with { Right = MathF.Max(-Room, Width - x) };

    /// <summary>The first of the team is the one who walks.</summary>
    static List<PlayableUnitConfig> Toys() =>
        [.. (UserInfo.Get()!.GetTeamManager().GetDefaultActiveTeam()?.GetUnits() ?? []).Where(static unit => unit?.unitData is not null).Skip(1).Take(MostUnits).OfType<PlayableUnitConfig>()];

    /// <summary>As many as the toys and as strong as they are, of the kinds that live here.</summary>
    List<PlayableUnitConfig> CreateEnemyList(List<PlayableUnitConfig> toys)
    {
        var units = GameDataManager.Current!.GetPlayableUnitDataList();
        var kinds = region.EnemyIds.Select(units.GetValueOrDefault).OfType<PlayableUnitData>().ToArray();
        if (kinds.Length == 0) return [];
        var level = (int)Math.Ceiling(toys.Average(static toy => toy.GetLevel()));
        return toys.ConvertAll(_ =>
        {
            var enemy = new PlayableUnitConfig();
            enemy.Init(kinds[RandomHelper.GetNext(kinds.Length)], 1, level, 0, [], 0);
            return enemy;
        });
    }

    IEnumerator Fights()
    {
        yield return Wait.Seconds(MapAtRest);
        while (true)
        {
            var toys = Toys();
            if (toys.Count == 0 || CreateEnemyList(toys) is not { Count: > 0 } foes) yield break;
            var (turns, isWon) = Fight(toys, foes);
            PictureToCome.Paint(turns.SelectMany(PicturesOf));
            yield return Wait.Seconds(BeforeBattle);
            foreach (var turn in turns)
            {
                yield return Show(turn);
                yield return Wait.Seconds(BetweenActions);
            }
            foreach (var (unit, fighter) in fighters)
                if (!unit.IsDead()) SkillPlay.Move(fighter.Figure, "cheer", field.Object);
            if (isWon) yield return loots.IdleLootsCoroutine(field.Object, [.. foes.Select(static (_, slot) => Mirrored(places[slot]))]);
            yield return Wait.Seconds(AfterBattle);
            Material[] fallen = [.. fighters.Where(static fighter => fighter.Key.IsDead()).Select(static fighter => fighter.Value.Figure.Material = new Material())];
            yield return Tween.Value(1, 0, Fade, opacity => Array.ForEach(fallen, material => material.Opacity = opacity)).Of(Object);
        }
    }

    /// <summary>The rules play it to its end at once; it is shown at leisure.</summary>
    (List<Turn> Turns, bool IsWon) Fight(List<PlayableUnitConfig> toys, List<PlayableUnitConfig> foes)
    {
        var wave = new BattleData.EnemyWave();
        for (var slot = 0; slot < foes.Count; slot++) wave.enemies[slot] = new BattleData.Enemy(foes[slot]);
        var runner = new BattleRunnerInstant();
        var help = GameDataManager.Current!.idleBattleConfig;
        runner.LoadBattle(new InstantBattleLaunchConfig
        {
            battle = new BattleData { AssetName = "idle", waves = [wave] }, battleToken = RandomHelper.GetNext(), playerWaveList = [new([.. toys])],
            blessingToAdds = [help.IdleAllyBlessings, help.IdleEnemyBlessings],
        }, GameDataManager.Current.defaultBattleConfig);
        var turns = new List<Turn>();
        var units = runner.GetPlayers().SelectMany(static side => side.GetUnitSlotList()).Select(static slot => slot.unit).OfType<RuleUnit>().ToList();
        foreach (var side in runner.GetPlayers()) side.OnUnitActed += (actor, did) => turns.Add(new(
            actor, did?.skillResult?.skill?.clientRef is SkillData { visual.Length: > 0 } skill ? SkillLook.Parse(skill.visual) : null,
            [.. (did?.skillResult?.unitEffects ?? []).Select(static effect => effect.unitSlot.unit).OfType<RuleUnit>().Where(unit => unit != actor && units.Contains(unit)).Distinct()],
            [.. units.Where(static unit => unit.IsDead())]));
        StandUp(runner, toys, foes);
        runner.ExecuteBattle(out var result);
        return (turns, result.victory);
    }

    /// <summary>The far ones first, so that the near ones stand before them. Who has won the last battle is there already.</summary>
    void StandUp(BattleRunnerInstant runner, List<PlayableUnitConfig> toys, List<PlayableUnitConfig> foes)
    {
        var winners = fighters.Where(static fighter => !fighter.Key.IsDead()).Select(static fighter => fighter.Value.Figure.Look).ToHashSet();
        Clear();
        var all = toys.Select(static (toy, slot) => (Side: 0, Slot: slot, Data: (UnitData)toy.unitData!)).Concat(foes.Select(static (foe, slot) => (Side: 1, Slot: slot, Data: (UnitData)foe.unitData!)));
        foreach (var (side, slot, data) in all.OrderBy(static unit => places[unit.Slot].Y))
        {
            if (runner.GetPlayers()[side].GetUnitSlotList()[slot].unit is not { } unit || data.prefabAssetReference?.id is not { } look) continue;
            var place = side == 0 ? places[slot] : Mirrored(places[slot]);
            var (box, size) = (FigureLibrary.Current.GetLook(look).Box, FigureLibrary.Current.GetLook(look).Size);
            var tall = Tall * MathF.Min(1, -box.Top * size / ToyHeight);
            var figure = Ui.Figure(look, Wide, tall).At(Align.TopLeft, place.X - Wide / 2, place.Y - tall);
            field.Object.Add(figure.Object);
            figure.Figure.FacesLeft = side == 1;
            fighters[unit] = new Fighter(figure.Figure, SkillVisuals.ColourOf(data));
            if (!winners.Contains(figure.Figure.Look)) SkillPlay.Move(figure.Figure, side == 0 ? "enter" : "emerge", field.Object);
        }
    }

    void Clear()
    {
        foreach (var thing in field.Object.Children.ToArray()) thing.Destroy();
        fighters.Clear();
    }

    static Vector2 Mirrored(Vector2 place) => place with { X = Width + 95 - place.X };

    IEnumerator Show(Turn turn)
    {
        foreach (var (unit, fighter) in fighters)
            if (!fighter.Figure.IsIdling && !turn.Fallen.Contains(unit)) SkillPlay.Move(fighter.Figure, "getup", field.Object);
        var falling = fighters.Where(fighter => turn.Fallen.Contains(fighter.Key) && fighter.Value.Figure.IsIdling).Select(static fighter => fighter.Value.Figure).ToList();
        if (turn.Look is { } look && fighters.TryGetValue(turn.Actor, out var actor))
        {
            Figure[] targets = [.. turn.Targets.Select(unit => fighters.GetValueOrDefault(unit)?.Figure).OfType<Figure>()];
            var play = SkillPlay.Start(look.Clip, actor.Figure, targets, ColourOf(look, actor), look.Thing, stage: field.Object);
            play.Happened += (happened, figure) =>
            {
                if (happened.Name == "hit" && figure is not null && falling.Remove(figure)) Fall(figure);
            };
            yield return play;
        }
        falling.ForEach(Fall);
    }

    void Fall(Figure figure) => SkillPlay.Move(figure, "fall", field.Object);

    static string? ColourOf(SkillLook look, Fighter actor) => look.Colour ?? (SkillClip.Get(look.Clip).KeepsColour ? null : actor.Colour);

    IEnumerable<PictureToCome> PicturesOf(Turn turn) => turn.Look is { } look && fighters.TryGetValue(turn.Actor, out var actor)
        ? SkillClip.Get(look.Clip).PicturesFor(actor.Figure.Look, ColourOf(look, actor), look.Thing, actor.Figure.UnitSize) : [];
}
