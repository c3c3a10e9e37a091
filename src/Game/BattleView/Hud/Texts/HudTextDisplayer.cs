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

    /// <summary>Units of the field between texts that float over the same unit.</summary>
    const float Line = 92;

    /// <summary>Nearer to each other than this, two numbers would be printed one over the other.</summary>
    static readonly Vector2 number = new(200, 60);

    /// <summary>How many texts were there first.</summary>
    public int row;

    readonly Dictionary<TextDisplayer, HudUnitText> hudUnits = [];
    Hud? hud;
    Unit? unit;
    BattleLib.Unit? unitSender;
    bool isPiercing, listens;

    public IReadOnlyDictionary<TextDisplayer, HudUnitText> Texts => hudUnits;

    /// <summary>Also when it floats over somebody who stands toe to toe with the other.</summary>
    public bool IsOver(Unit other)
    {
        if (!unit.Exists()) return false;
        var way = Vector2.Abs(unit.GetTextPosition().WorldPosition - other.GetTextPosition().WorldPosition);
        return way.X < number.X && way.Y < number.Y;
    }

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
    }

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (unit.Exists()) Rect.Follow(hud?.Camera, unit.GetTextPosition().WorldPosition - new Vector2(0, row * Line), room);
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
