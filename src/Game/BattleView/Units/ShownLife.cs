using BattleLib;

namespace TinAndThread;

/// <summary>What is seen of a unit's life. The rules are ahead; this follows them blow by blow, and ends where they are.</summary>
public sealed class ShownLife
{
    /// <summary>What is left of each shield. The oldest takes the blows first.</summary>
    public readonly OrderedDictionary<SkillEffect, float> shields = [];

    /// <summary>Hit points that go or come back when the effects on them are seen to end.</summary>
    public float pending;

    BattleLib.Unit rules = null!;

    /// <summary>Blows and heals are seen in another order than they happened. Their sum is right in the end, and may lie beyond both ends of a bar until then.</summary>
    float sum;

    public float Hp => Math.Clamp(sum, 0, Maximum);
    public bool IsOver => sum <= 0;
    public float Ratio => Hp / Maximum;
    public float Shield => shields.Values.Sum();
    float Maximum => rules.GetTotalStats().hp;

    /// <summary>From here on, and from where the rules are now.</summary>
    public void Follow(BattleLib.Unit unit)
    {
        rules = unit;
        (sum, pending) = (unit.currentHp, 0);
        shields.Clear();
    }

    /// <summary>Who was called in the middle of it all comes unhurt, whatever has happened to him since.</summary>
    public void BeginUnhurt() => sum = rules.GetBaseStats().startingHp;

    /// <param name="value">What the rules have really taken or given. They count in whole hit points.</param>
    public void Change(float value) => sum += (int)value;

    /// <summary>Answers how much of it the shields take.</summary>
    public float Absorb(int damage, SkillEffectFlags flags)
    {
        var absorbed = AbsorbableOf(damage, flags);
        var rest = absorbed;
        foreach (var (effect, left) in shields.ToArray())
        {
            var taken = Math.Min(left, rest);
            shields[effect] = left - taken;
            rest -= taken;
        }
        return absorbed;
    }

    public float AbsorbableOf(int damage, SkillEffectFlags flags) => (flags & SkillEffectFlags.IgnoreMitigations) == 0 ? Math.Min(Shield, damage) : 0;

    public void ShowPending()
    {
        sum += pending;
        pending = 0;
    }

    /// <summary>False when something was never shown, or shown otherwise than it was.</summary>
    public bool AgreeWithRules(out float seen)
    {
        seen = sum;
        if (sum == rules.currentHp) return true;
        sum = rules.currentHp;
        return false;
    }
}
