using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// One skill being shown: the actor and the targets move, things fly and burst, the camera shakes. It is over for the
/// battle after the skill's length; what still flies or falls then finishes by itself.
/// </summary>
public sealed class SkillPlay : MovingComponent, IWait
{
    static readonly GameLocal<StrongBox> reduced = new(() => new StrongBox());
    static int seeds;

    readonly SkillClip skill;
    readonly Figure actor;
    readonly List<Figure> figures = [];
    readonly List<(float Time, Figure Figure, string Motion)> cues = [];
    readonly List<(float Time, ClipEvent Event, Figure? Subject)> events = [];
    readonly List<FlyingSprite> sprites = [];
    readonly List<(Shake Shake, float Age)> shakes = [];
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SkillCamera camera;
    readonly string thing;
    readonly bool isLed;
    readonly SceneObject? stage;
    readonly float length;
    SceneObject? ground;
    Vector2 stagePlace;
    float time, held, end;
    int nextCue, nextEvent, nextStop, nextShake;

    SkillPlay(SkillClip skill, Figure actor, IReadOnlyList<Figure> targets, string colour, string thing, bool isLed, SceneObject? stage, IReadOnlyCollection<Figure> spared)
    {
        (this.skill, this.actor, Colour, this.thing, this.isLed, this.stage) = (skill, actor, colour, thing, isLed, stage);
        stagePlace = stage?.Transform.WorldPosition ?? default;
        (time, length) = isLed ? (skill.Arrival, skill.Retreat) : (0, skill.Length);
        (Targets, Spared) = (targets, spared);
        camera = new SkillCamera(stage is null ? Camera.Main : null, skill, (targets.Count > 0 ? targets[0] : actor).Anchor("body"));
        Join(actor);
        foreach (var target in targets) Join(target);
        Plan();
    }

    /// <summary>Without shakes, zooms and veils, for players who ask for it.</summary>
    public static bool ReducedMotion { get => reduced.Value.Value; set => reduced.Value.Value = value; }

    public string Colour { get; }
    public IReadOnlyList<Figure> Targets { get; }

    /// <summary>Targets whom the skill hits, but doesn't freeze, stun or set alight this time.</summary>
    public IReadOnlyCollection<Figure> Spared { get; }

    /// <summary>The next turn may begin.</summary>
    public bool IsDone { get; private set; }

    /// <summary>"hit" comes once for each target with that target; sounds and the like come with the figure that they belong to, if any.</summary>
    public event Action<ClipEvent, Figure?>? Happened;

    /// <summary>Once, when the next turn may begin, never inside the start; also when the scene ends before.</summary>
    public event Action? Completed;

    /// <summary>Begins to show a skill, or a single motion with its effects.</summary>
    /// <param name="thing">The block that flies or is stolen; else the actor's own.</param>
    /// <param name="isLed">Somebody else brings the actor to its target and back, and says how the targets take it.</param>
    /// <param name="stage">For figures in an interface, which no camera sees: what flies is drawn in there, and goes along when it moves.</param>
    public static SkillPlay Start(string skill, Figure actor, IReadOnlyList<Figure>? targets = null, string? colour = null, string? thing = null, bool isLed = false, SceneObject? stage = null,
        IReadOnlyCollection<Figure>? spared = null)
    {
        var known = SkillClip.Get(skill);
        var play = new SkillPlay(known, actor, targets ?? [], colour ?? known.Colour, thing ?? EffectArt.ThingOf(actor.Look), isLed, stage, spared ?? []);
        SkillLayer under = new(play, EffectDepth.Under) { Order = -2 }, over = new(play, EffectDepth.Over) { Order = 10 };
        if (stage is null) World.Current.Scenes.Place(new SceneObject(skill, play, new SkillVeil(play.camera) { Order = -3 }, under, over));
        else
        {
            play.ground = stage.Add(new SceneObject("Ground", under), at: 0);
            stage.Add(new SceneObject(skill, play, over));
        }
        play.PlayCues();
        return play;
    }

    /// <summary>One motion of one figure with its dust, as a part of the skill that the figure takes part in, if any: a hit then holds both still.</summary>
    public static void Move(Figure figure, string motion, SceneObject? stage = null)
    {
        if (figure.Director is SkillPlay play) play.React(figure, motion);
        else if (SkillClip.SpritesOf(motion).Count > 0) Start(motion, figure, stage: stage);
        else figure.Play(motion);
    }

    /// <summary>What a skill shows on its actor, beside whatever the figure is doing or suffering.</summary>
    public static void Burst(Figure figure, string skill)
    {
        if (figure.Director is SkillPlay play) play.Add(SkillClip.Get(skill).Sprites, figure, SkillClip.Get(skill).Colour);
        else Start(skill, figure);
    }

    void React(Figure figure, string motion)
    {
        figure.Play(motion);
        // Who falls or freezes does no more of what it was about to do.
        if (!figure.IsIdling)
            for (var i = cues.Count - 1; i >= nextCue; i--)
                if (cues[i].Figure == figure) cues.RemoveAt(i);
        Add(SkillClip.SpritesOf(motion), figure, Colour);
    }

    void Add(IReadOnlyList<EffectSprite> burst, Figure figure, string colour)
    {
        foreach (var sprite in burst) sprites.Add(new FlyingSprite(sprite, time + sprite.Start, figure, figure, null, colour, thing, ++seeds));
        end = Math.Max(end, sprites.Count == 0 ? 0 : sprites.Max(sprite => sprite.End));
    }

    internal void Draw(SKCanvas canvas, EffectDepth depth, Figure? owner = null)
    {
        foreach (var sprite in sprites)
            if (sprite.Depth == depth && (owner is null || sprite.Owner == owner)) sprite.Draw(canvas, time, paint);
    }

    protected override void OnMotion()
    {
        if (!actor.Exists()) { Object.Destroy(); return; }
        if (stage is not null) GoAlong(stage.Transform.WorldPosition);
        MoveCamera(Clock.Delta);
        Run(Clock.Delta);
        if (!IsDone && time >= length) Finish();
        if (IsDone && time >= end) Object.Destroy();
    }

    void GoAlong(Vector2 place)
    {
        if (place == stagePlace) return;
        actor.Front += place - stagePlace;
        foreach (var sprite in sprites) sprite.Shift(place - stagePlace);
        stagePlace = place;
    }

    /// <summary>Time stands still in a hit, except for the camera's shake.</summary>
    void Run(float seconds)
    {
        var wait = Math.Min(seconds, held);
        held -= wait;
        var until = time + seconds - wait;
        if (held > 0) return;
        if (nextStop == skill.Stops.Count || until < skill.Stops[nextStop].Time) Advance(until);
        else
        {
            var stop = skill.Stops[nextStop++];
            Advance(stop.Time);
            held = stop.Length;
            Run(until - stop.Time);
        }
    }

    protected override void OnDisabled()
    {
        foreach (var figure in figures)
        {
            figure.Behind -= DrawBehind;
            if (figure.Director == this) figure.Director = null;
        }
        camera.Leave();
        if (!IsDone) Finish();
    }

    protected override void OnDestroyed() => ground?.Destroy();

    void Finish()
    {
        IsDone = true;
        Completed?.Invoke();
    }

    void Join(Figure figure)
    {
        if (figures.Contains(figure)) return;
        figures.Add(figure);
        // Who is struck in the middle of his own skill goes on with it.
        var isBusy = figure != actor && figure.Director is SkillPlay { IsDone: false } own && own.actor == figure;
        if (!isBusy) figure.Director = this;
        figure.Behind += DrawBehind;
    }

    void DrawBehind(SKCanvas canvas, Figure figure) => Draw(canvas, EffectDepth.Behind, figure);

    void Plan()
    {
        actor.Front = !isLed && Targets.Count > 0 && Targets[0] != actor ? FrontOf(Targets[0]) : null;
        foreach (var cue in skill.Actor)
            if (!isLed || cue.Time >= skill.Arrival && cue.Time < length) Plan(cue.Time, actor, cue.Motion);
        for (var i = 0; i < Targets.Count; i++)
        {
            Targets[i].TintColour = EffectArt.GetColour(Colour);
            if (isLed) continue;
            foreach (var cue in skill.Target) Plan(cue.Time + i * skill.Each, Targets[i], cue.Motion);
        }
        foreach (var sprite in skill.Sprites) Plan(sprite);
        foreach (var happening in skill.Events) Plan(happening);
        cues.Sort(static (one, other) => one.Time.CompareTo(other.Time));
        events.Sort(static (one, other) => one.Time.CompareTo(other.Time));
        end = Math.Max(length, sprites.Count == 0 ? 0 : sprites.Max(sprite => sprite.End));
    }

    void Plan(float at, Figure figure, string motion)
    {
        cues.Add((at, figure, motion));
        foreach (var sprite in SkillClip.SpritesOf(motion)) Add(sprite, at + sprite.Start, figure, figure);
        // What a skill itself says about its hit counts, not what the motions in it would say alone.
        var isAlone = motion == skill.Name;
        foreach (var happening in MotionLibrary.Get(motion).Events)
            if (!isAlone && happening.Name is "sound" or "gone") events.Add((at + happening.Time, happening, figure));
    }

    void Plan(ClipEvent happening)
    {
        if (happening.Name != "hit" || Targets.Count == 0) events.Add((happening.Time, happening, null));
        else
            for (var i = 0; i < Targets.Count; i++) events.Add((happening.Time + i * skill.Each, happening, Targets[i]));
    }

    void Plan(EffectSprite sprite)
    {
        if (sprite.Place == EffectPlace.Actor) Add(sprite, sprite.Start, actor, actor);
        else
            for (var i = 0; i < (sprite.OnlyFirst ? Math.Min(1, Targets.Count) : Targets.Count); i++)
                if (!sprite.ShowsState || !Spared.Contains(Targets[i])) Add(sprite, sprite.Start + i * skill.Each, actor, Targets[i], sprite.IsChain && i > 0 ? Targets[i - 1] : null);
    }

    void Add(EffectSprite sprite, float at, Figure from, Figure to, Figure? before = null) =>
        sprites.Add(new FlyingSprite(sprite, at, from, to, before, Colour, thing, ++seeds));

    /// <summary>Toe to toe with the target.</summary>
    Vector2 FrontOf(Figure target)
    {
        var gap = 100 * actor.UnitSize * actor.Look.Size + 105 * target.UnitSize * FigureAnchors.FitOf(target.Look).X;
        return target.Transform.WorldPosition + new Vector2(-actor.Side * gap, 4);
    }

    /// <summary>Lets the figures move up to a moment; each motion begins exactly at its time, however long the frames are.</summary>
    void Advance(float until)
    {
        while (nextCue < cues.Count && cues[nextCue].Time <= until)
        {
            var at = Math.Max(time, cues[nextCue].Time);
            MoveFigures(at - time);
            time = at;
            PlayCues();
        }
        MoveFigures(until - time);
        time = until;
        while (nextEvent < events.Count && events[nextEvent].Time <= time)
        {
            var (_, happening, subject) = events[nextEvent++];
            Happened?.Invoke(happening, subject);
        }
    }

    /// <summary>Those whose time has come.</summary>
    void PlayCues()
    {
        while (nextCue < cues.Count && cues[nextCue].Time <= time)
        {
            var (_, figure, motion) = cues[nextCue++];
            if (figure.Director == this) figure.Play(motion);
        }
    }

    void MoveFigures(float seconds)
    {
        foreach (var figure in figures)
            if (figure.Director == this) figure.Motion.Step(seconds);
    }

    /// <summary>The shake goes on while a hit holds everything else still.</summary>
    void MoveCamera(float seconds)
    {
        while (nextShake < skill.Shakes.Count && skill.Shakes[nextShake].Time <= time) shakes.Add((skill.Shakes[nextShake++], 0));
        var shift = Vector2.Zero;
        for (var i = shakes.Count - 1; i >= 0; i--)
        {
            var (shake, age) = shakes[i];
            if (age >= shake.Length) { shakes.RemoveAt(i); continue; }
            var strength = shake.Strength * MathF.Pow(1 - age / shake.Length, 1.5f);
            shift += new Vector2(strength * MathF.Cos(age * 75), strength * 0.6f * MathF.Sin(age * 95));
            shakes[i] = (shake, age + seconds);
        }
        camera.Move(time, shift);
    }

    sealed class StrongBox { public bool Value; }
}
