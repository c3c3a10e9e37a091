namespace TinAndThread;

/// <summary>What makes the finds of a castle larger.</summary>
public static class CastleBoosts
{
    /// <summary>The factor on what is found of an item: of blessings, and in an event also of its toys, its difficulty and its ad.</summary>
    public static float Of(CastleData castle, AccountCastle run, ItemData item)
    {
        var (known, hero) = (GameDataManager.Current!.GetRegistryBlessingData(), EventOf(castle));
        var lent = ScheduledBlessingsManager.GetActiveScheduledBlessingsAsData(BattleModeEnum.CASTLE, hero?.internalId ?? -1);
        var factor = 1 + run.blessingList.Select(known.Get).OfType<BlessingData>().Concat(lent).Sum(blessing => blessing.GetBoostMultBlessing(item));
        return hero is null ? factor : factor * OfEvent(hero, run, item);
    }

    /// <summary>The event around a castle.</summary>
    public static HeroEventData? EventOf(CastleData castle) =>
        GameDataManager.Current!.GetRegistryEventData().GetPlayed(data => data is HeroEventData hero && hero.castleData.Equals(castle)) as HeroEventData;

    static float OfEvent(HeroEventData hero, AccountCastle run, ItemData item)
    {
        var toys = run.team.Select(static unit => GameDataManager.Current!.GetPlayableUnitDataList().GetValueOrDefault(unit.id)).OfType<PlayableUnitData>();
        var ofToys = toys.SelectMany(toy => hero.eventSharedData.eventScore.GetEventBoostPerItem(toy)).Where(boost => boost.Key.Equals(item)).Sum(static boost => boost.Value);
        var difficulty = hero.Difficulties.ElementAtOrDefault(run.difficulty) as HeroEventData.Difficulty;
        var ofDifficulty = item.Equals(hero.ScoreItem) ? difficulty?.scoreBoost : item.Equals(hero.GachaItem) ? difficulty?.currencyBoost : 0;
        return (1 + ofToys) * (1 + (ofDifficulty ?? 0) / 100f) * (EventManager.GetBoostDuration(hero) == 0 ? 1 : hero.boostAd.GetBoost(item));
    }
}
