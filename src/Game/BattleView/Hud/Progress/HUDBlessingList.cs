using BattleLib;

namespace TinAndThread;

/// <summary>The blessings that the team brought along, and those that were chosen during the battle.</summary>
public sealed class HUDBlessingList : UiBehaviour
{
    public Func<HUDBlessingCard>? cardPrefab = HUDBlessingCard.Make;

    /// <summary>By the number of the blessing.</summary>
    readonly Dictionary<int, HUDBlessingCard> blessingCardList = [];

    public IReadOnlyDictionary<int, HUDBlessingCard> Cards => blessingCardList;

    public static HUDBlessingList Make() => Ui.Row(8).With(new HUDBlessingList());

    /// <summary>What worked at once and is over gets no card.</summary>
    public void AddBlessing(BlessingData blessingData)
    {
        if (cardPrefab is null)
        {
            Log.Error("The list of blessings has no card.");
            return;
        }
        if (blessingData.skillData is { restartOnNewOpponentWave: false, skillEffectDatas: { Count: > 0 } effects }
            && effects.TrueForAll(static effect => effect.skillEffectData.category == SkillEffectCategory.Instant)) return;
        if (blessingCardList.TryGetValue(blessingData.internalId, out var known))
        {
            known.IncrementCount();
            return;
        }
        var card = blessingCardList[blessingData.internalId] = Object.Add(cardPrefab());
        card.Init(blessingData);
    }

    /// <summary>Somebody has just received an effect of it.</summary>
    public void ShowAtWork(Blessing? blessing)
    {
        if (blessing?.GetSkill()?.clientRef is not SkillData skill) return;
        foreach (var card in blessingCardList.Values)
            if (card.Skill == skill) card.ShowAtWork();
    }

    public void Clear()
    {
        blessingCardList.Clear();
        foreach (var card in Object.Children.ToArray()) card.DestroyNow();
    }
}
