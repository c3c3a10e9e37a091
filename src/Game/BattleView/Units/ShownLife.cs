using BattleLib;

namespace TinAndThread;

/// <summary>What is seen of a unit's life. The rules are ahead; this follows them blow by blow, and ends where they are.</summary>
public sealed class ShownLife
{
    public float hp, shield;
    public SkillEffect? shieldEffect;

    /// <summary>Hits do not take the unit below this many hit points; 0 is without protection.</summary>
    public float undying;
    public SkillEffect? undyingEffect;

    /// <summary>Hit points that go or come back when the effects on them are seen to end.</summary>
    public float pending;

    BattleLib.Unit rules = null!;

    public bool IsOver => hp <= 0;
    public float Ratio => hp / Maximum;
    float Maximum => rules.GetTotalStats().hp;

    /// <summary>From here on, and from where the rules are now.</summary>
    public void Follow(BattleLib.Unit unit)
    {
        rules = unit;
        (hp, shield, undying, pending, shieldEffect, undyingEffect) = (unit.currentHp, 0, 0, 0, null, null);
    }

    /// <summary>Answers how much of it the shield takes.</summary>
    /// <param name="known">What the rules have taken for it. Without that, the shield and the protection that are shown decide.</param>
    public float Take(int damage, SkillEffectFlags flags, float? known = null)
    {
        var absorbed = (flags & SkillEffectFlags.IgnoreMitigations) == 0 ? Math.Min(shield, damage) : 0;
        var loss = damage - (int)absorbed;
        if ((flags & SkillEffectFlags.BypassUndying) == 0 && undying > 0) loss = (int)Math.Clamp(hp - undying, 0, loss);
        hp = Math.Max(hp - (known ?? loss), 0);
        shield -= absorbed;
        return absorbed;
    }

    public void Add(float value) => hp = Math.Clamp(hp + value, 0, Maximum);

    public void ShowPending()
    {
        // Who has fallen for the rules meanwhile gets nothing back; what it lost before the fall is lost.
        if (!rules.IsDead() || pending < 0) Add(pending);
        pending = 0;
    }

    /// <summary>False when something was never shown, or shown otherwise than it was.</summary>
    public bool AgreeWithRules()
    {
        if (hp == rules.currentHp) return true;
        hp = rules.currentHp;
        return false;
    }
}
