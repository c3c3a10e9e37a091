using System.Numerics;

namespace TinAndThread;

/// <summary>Texts that float over a unit as one. The group jumps with every hit, and goes after the last one.</summary>
public sealed partial class HudTextDisplayer : UiBehaviour
{
    public enum TextDisplayer { SKILL, FAILED, HEAL, DAMAGE, POISON, BURN, ULTIMATE, ABSORB, DAMAGE_CRITICAL }

    /// <summary>By kind.</summary>
    public Func<HudUnitText>[] hudUnitTextsPrefabs = new Func<HudUnitText>[Enum.GetValues<TextDisplayer>().Length];
    public Animator animator = null!;

    /// <summary>Holds the texts and moves with the animation, while the group itself follows the unit.</summary>
    public SceneObject moving = null!;

    /// <summary>Between texts that float one over the other.</summary>
    const float Line = 92;

    /// <summary>Texts farther apart than this don't touch: as wide as a number of three digits.</summary>
    const float Column = 190;

    /// <summary>Texts that begin so near to each other are of one height.</summary>
    const float SameHeight = 20;

    /// <summary>What is paler than this is in nobody's way, so that new numbers stay with their toys.</summary>
    const float Pale = 0.6f;

    /// <summary>About how long it takes to make room for another text, and to sink back when that has gone.</summary>
    const float MakesRoom = 0.06f, SinksBack = 0.2f;

    readonly Dictionary<TextDisplayer, HudUnitText> hudUnits = [];
    Hud? hud;
    Unit? unit;
    BattleLib.Unit? unitSender;
    bool isPiercing, listens;
    float lift, liftVelocity;

    public IReadOnlyDictionary<TextDisplayer, HudUnitText> Texts => hudUnits;

    /// <summary>Where it is seen: as the animation moves it.</summary>
    Vector2 Place => Rect.Position + new Vector2(0, moving.Transform.Y);

    /// <param name="unit">None leaves the group where it is.</param>
    /// <param name="sender">Who caused the texts.</param>
    public void Init(Hud? hud, Unit? unit, BattleLib.Unit? sender)
    {
        (this.hud, this.unit, unitSender) = (hud, unit, sender);
        Follow();
    }

    public void SetValue(int value, TextDisplayer textDisplayer) => GetText(textDisplayer).SetValue(value);
    public void SetText(string text, TextDisplayer textDisplayer, int fontIndex) => GetText(textDisplayer).SetText(text, fontIndex);

    /// <summary>Before or after the first text of the group.</summary>
    public void SetPiercingDamage(bool piercingDamage)
    {
        isPiercing = piercingDamage;
        foreach (var text in hudUnits.Values) text.SetPiercingDamage(piercingDamage);
    }

    public void PlayNewHit() => animator.SetTrigger("Hit");

    public void SetLastHit(bool lastHit)
    {
        animator.Set("LastHit", lastHit);
        if (listens) return;
        listens = true;
        foreach (var end in Object.Components.OfType<AnimationStateBehaviour>()) end.OnStateExitCallback += OnLastHitAnimationEnd;
        FindPlace();
    }

    protected override void OnLateFrame()
    {
        var highest = lift + Place.Y - Ceiling;
        var wanted = Math.Max(0, Math.Min(highest, lift + FindRoom(0).Up));
        lift = Damping.Move(lift, wanted, ref liftVelocity, wanted > lift || highest < lift ? MakesRoom : SinksBack, Clock.Delta);
        Follow();
    }

    /// <summary>On top of those that stand where it begins, or from under those that have risen.</summary>
    void FindPlace()
    {
        var (up, down) = FindRoom(0);
        lift = up > 0 ? 0 : Math.Max(up, down);
        for (; up > 1; up = FindRoom(lift).Up) lift += up;
        lift = Math.Min(lift, Place.Y - Ceiling);
        Follow();
    }

    /// <summary>Of texts at one height, those that still collect hits stay lowest, then the oldest.</summary>
    /// <param name="over">Above where it is seen now.</param>
    /// <returns>How far it has to rise, or may sink, to stand over the texts under it; and how far it would have to sink to stand under the others.</returns>
    (float Up, float Down) FindRoom(float over)
    {
        var (up, down, isOlder) = (float.NegativeInfinity, 0f, true);
        foreach (var sibling in Object.Parent!.Children)
        {
            if (sibling == Object) isOlder = false;
            else if (sibling.Get<HudTextDisplayer>() is { } other && Math.Abs(other.Place.X - Place.X) < Column && other.moving.Get<CanvasGroup>()!.Opacity > Pale)
            {
                var below = other.Place.Y - Place.Y + over;
                var staysLower = IsLast(animator) == IsLast(other.animator) ? isOlder : IsLast(animator);
                if (below > SameHeight || below > -SameHeight && staysLower) up = Math.Max(up, Line - below);
                else if (below > -Line) down = Math.Min(down, -Line - below);
            }
        }
        return (up, down);
    }

    void Follow()
    {
        if (unit.Exists()) Rect.Follow(hud?.Camera, unit.GetTextPosition().WorldPosition, room, lift);
    }

    void OnLastHitAnimationEnd(AnimatorState state, int tag) => Object.Destroy();

    HudUnitText GetText(TextDisplayer kind)
    {
        if (hudUnits.TryGetValue(kind, out var text)) return text;
        hudUnits[kind] = text = hudUnitTextsPrefabs[(int)kind]();
        moving.Add(text);
        text.Init(unitSender, unit.OrNull()?.battleLibUnit);
        text.SetPiercingDamage(isPiercing);
        return text;
    }
}
