using System.Text.RegularExpressions;
using BattleLib;
using Engine;

namespace TinAndThread.Tests;

/// <summary>What the content must offer for every rule of battle to be met, and what its texts promise.</summary>
public partial class CastTests
{
    readonly World world = new();
    readonly RecordSet records;

    public CastTests() => records = GameContent.ReadRecords(world.Content);

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    static void AllMet<T>(IEnumerable<T> met, params T[] leftOut) where T : struct, Enum =>
        Assert.Equal(leftOut, Enum.GetValues<T>().Except(met).Where(value => !$"{value}".EndsWith("Deprecated", StringComparison.Ordinal)));

    [Fact]
    public void EveryKindIsMetInTheGame()
    {
        PlayableUnitData[] heroes = [.. records.All<PlayableUnitData>()];
        // Only lords have an ultimate, and they get it soon enough. The other three are for trainings, and nobody gains by buying them between two.
        AllMet(records.All<SkillEffectData>().Select(effect => effect.type), SkillEffectType.UltimateGaugeBuffOnUnitCount, SkillEffectType.StaminaModifier, SkillEffectType.SpeedModifier, SkillEffectType.UltraGaugeModifier);
        AllMet(heroes.Select(hero => hero.classMask));
        AllMet(heroes.Select(hero => hero.traitMask));
        AllMet(heroes.Select(hero => hero.rarity));
        UnitData[] all = [.. heroes, .. records.All<MobUnitData>()];
        ContentTests.None(all.GroupBy(static unit => unit.positionPriority).Where(static same => same.Count() > 1)
            .Select(static same => $"{string.Join(" and ", same.Select(static unit => unit.AssetName))} have the same positionPriority, {same.Key}"));
    }

    /// <summary>Of two blessings that can't stand side by side, the weaker may take the place of the stronger; and who is woken again is still blessed.</summary>
    [Fact]
    public void BlessingsAddUpAndOutliveAFall() => Assert.Equal("", string.Join(", ",
        from blessing in records.All<BlessingData>()
        from effect in blessing.skillData?.skillEffectDatas ?? []
        where effect.skillEffectData.duration > 0 && !effect.skillEffectData.flags.HasFlag(SkillEffectFlags.Stackable | SkillEffectFlags.KeepAfterDeath)
        select blessing.AssetName));

    /// <summary>"Hits for 140%" must be what the skill does, also after somebody has tuned it.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void EveryNumberInASkillsTextIsTrue(string language)
    {
        var texts = LocaSettings.From(world.Content).GetLoca(ref language, null)!;
        var told = records.All<SkillData>().Where(skill => skill.descriptionLoca != "").Select(skill => (Key: skill.descriptionLoca, Numbers: NumbersOf(skill)))
            .Concat(records.All<BlessingData>().Where(blessing => blessing.skillData is not null).Select(blessing => (Key: blessing.customDescription, Numbers: NumbersOf(blessing.skillData!).Concat(blessing.lootBoosts.Select(boost => (int)MathF.Round(boost.multiplier * 100))))));
        var wrong =
            from entry in told
            let numbers = entry.Numbers.ToHashSet()
            from number in Number().Matches(texts.GetValueOrDefault(entry.Key, "")).Select(match => int.Parse(match.Value))
            where number != 100 && !numbers.Contains(number)
            select $"{entry.Key}: nothing in the skill is {number}";
        Assert.Equal("", string.Join('\n', wrong));
    }

    /// <summary>As they may be told: a factor of 0.4 is 40%.</summary>
    static IEnumerable<int> NumbersOf(SkillData skill) => skill.skillEffectDatas.SelectMany(entry =>
    {
        var effect = entry.skillEffectData;
        // This one takes its share of the blow, and then of what is left.
        var share = effect.type == SkillEffectType.ReceivedDamageModifierOnCurrentOnUnitCount ? 2 * effect.dynamicValue : effect.dynamicValue;
        float[] amounts = [effect.hardValue, share, effect.secondaryValue, effect.dynamicValue - 1];
        return amounts.SelectMany(amount => new[] { amount, amount * 100 }).Select(amount => (int)MathF.Round(MathF.Abs(amount)))
            .Concat([effect.duration, entry.hitChance]).Concat(effect.linkedSkill is { } linked ? NumbersOf(linked) : []);
    });
}
