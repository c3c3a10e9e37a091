namespace TinAndThread.Tests;

sealed partial class PlayedMonth
{
    /// <summary>Of the level of those who set the tune: below it a toy is no help.</summary>
    const float LeftBehind = 0.7f;

    readonly Dictionary<(int Toy, int Star), long> promises = [];

    /// <summary>Those who set the tune of the music box, or all of a team while there is no music.</summary>
    List<PlayableUnitConfig> Anchors() => [.. Player.GetUnitManager().GetUnitList().Where(static toy => !toy.IsLinkedLvl).OrderByDescending(static toy => toy.RealLevel).ThenByDescending(Promise).Take(GameConstants.linkedLvlCount)];

    /// <summary>What a toy would be worth at the level of the others.</summary>
    long Promise(PlayableUnitConfig toy)
    {
        var key = (toy.unitData!.internalId, toy.star);
        if (promises.TryGetValue(key, out var known)) return known;
        var grown = new PlayableUnitConfig();
        grown.Init((PlayableUnitData)toy.unitData, toy.star, 20, 0, [], 0);
        return promises[key] = grown.GetPower();
    }

    void Grow() => Diary.Flow("growing", () =>
    {
        var before = (Holds(CurrencyEnum.GOLD), Holds(CurrencyEnum.NECTAR));
        foreach (var toy in Data.GetPlayableUnitDataList().Values)
            while (PlayedGame.SewOn(toy)) Diary.Stars++;
        foreach (var toy in Best())
            foreach (var gear in Data.GetItemDataList().Values.OfType<GearData>().Where(static gear => gear.GetQuantity() > 0))
                PlayedGame.Succeeds(done => UnitNetworkHelper.EquipGear(new(toy.unitData!.internalId, gear.internalId), done));
        Dance();
        while (!Saves() && NextToRaise() is { } toy && PlayedGame.Succeeds(done => UnitNetworkHelper.LevelUpUnit(new(toy.unitData!.internalId, toy.RealLevel + 1), done))) Diary.Levels++;
        // As the pages do: the dancers follow.
        NotificationManager.GetInstance()!.Notify(new Notification(Notification.Type.UNIT_CONFIG_UPDATE), forced: true);
        if (Lacks() == "honey" && Holds(CurrencyEnum.GOLD) > 4 * PriceOf("spoon-of-honey")) Buy("spoon-of-honey");
        Diary.Spent(before.Item1 - Holds(CurrencyEnum.GOLD), before.Item2 - Holds(CurrencyEnum.NECTAR));
    });

    /// <summary>Honey goes to the four who set the tune and to those of the best six who don't dance; what they can't use, to whoever promises most.</summary>
    PlayableUnitConfig? NextToRaise()
    {
        var toys = Player.GetUnitManager().GetUnitList().OrderByDescending(Promise).ToList();
        return Anchors().Concat(toys.Take(GameConstants.maxUnitsPerTeam)).Where(CanGrow).MinBy(static toy => toy.RealLevel) ?? toys.Find(CanGrow);

        static bool CanGrow(PlayableUnitConfig toy) => !toy.IsLinkedLvl && toy.IsNotMaxLevel();
    }

    /// <summary>What the next level waits for.</summary>
    string Lacks()
    {
        if (NextToRaise() is not { } toy) return "stars";
        var (buttons, honey) = (toy.GetLevelingCost(CurrencyEnum.GOLD) > Holds(CurrencyEnum.GOLD), toy.GetLevelingCost(CurrencyEnum.NECTAR) > Holds(CurrencyEnum.NECTAR));
        return (buttons, honey) switch { (true, true) => "both", (true, _) => "buttons", (_, true) => "honey", _ => "nothing" };
    }

    /// <summary>Who would make the team clearly stronger, if only he had its level.</summary>
    IEnumerable<PlayableUnitConfig> Needed()
    {
        var weakest = Best().Min(Promise);
        var level = LeftBehind * Anchors().Min(static toy => toy.RealLevel);
        return Player.GetUnitManager().GetUnitList().Where(toy => !toy.IsLinkedLvl && toy.GetLevel() < level && Promise(toy) > 1.1f * weakest);
    }

    // --- The music box ---

    bool HasMusic => Done >= NumberOf(GameDataManager.LockedFeature.Feature.LINKED_LVL);
    LinkedLvlData.SlotCost? NextPlace => Data.LinkedLvlData.Slots.FirstOrDefault(slot => !Player.LinkedLvlManager.Slots.ContainsKey(slot.id));

    /// <summary>Levels wait when somebody whom the team needs could dance by tomorrow.</summary>
    bool Saves() => HasMusic && Player.LinkedLvlManager.Slots.Values.All(static slot => slot.unitId > 0)
        && NextPlace is { } next && next.costs[0].quantity < Diary.LastIncome && Needed().Any(Player.LinkedLvlManager.CanTake);

    /// <summary>The best of those who don't set the tune dance.</summary>
    void Dance()
    {
        while (HasMusic && Player.GetUnitManager().GetUnitList().Where(Player.LinkedLvlManager.CanTake).MaxBy(Promise) is { } waiting && (TakeFreePlace(waiting) || BuyPlace(Needed().Contains(waiting)))) { }
    }

    bool TakeFreePlace(PlayableUnitConfig waiting)
    {
        foreach (var (id, slot) in Player.LinkedLvlManager.Slots)
        {
            if (slot.unitId > 0 || slot.refreshEndTime > TimeSyncManager.GetCurrentServerTime()) continue;
            LinkedLvlHelper.UseSlot(id, waiting.unitData!.internalId, static () => { });
            return waiting.IsLinkedLvl;
        }
        return false;
    }

    /// <summary>When somebody strong waits for it, or when there are buttons to spare.</summary>
    bool BuyPlace(bool isWanted)
    {
        if (NextPlace is { } next && (next.costs.Count == 0 || Holds(CurrencyEnum.GOLD) >= next.costs[0].quantity * (isWanted ? 1 : 1.5f)))
        {
            LinkedLvlHelper.UnlockSlot(next.id, false, static () => { });
            Diary.Places++;
            return true;
        }
        if (isWanted) FreePlaceForTomorrow();
        return false;
    }

    /// <summary>Somebody much better than the weakest dancer takes his place when it has rested.</summary>
    void FreePlaceForTomorrow()
    {
        var dancers = Player.LinkedLvlManager.Slots.Where(static slot => slot.Value.unitId > 0).Select(slot => (Place: slot.Key, Promise: Promise(Player.GetUnitManager().GetUnitConfig(slot.Value.unitId)!))).ToList();
        if (dancers.Count < Player.LinkedLvlManager.Slots.Count || dancers.Count == 0) return;
        var (place, promise) = dancers.MinBy(static dancer => dancer.Promise);
        if (promise < 0.9f * Needed().Max(Promise)) LinkedLvlHelper.FreeSlot(place, static () => { });
    }
}
