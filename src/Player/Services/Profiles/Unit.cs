/*
 * Holds the public values of one unit and converts them from a playable config or saved JSON, and
 * back into a config. The profile reader parses each entry with ParseDifferentVersion and merges
 * repeated ids with Combine.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace TinAndThread.UGC;

/// <summary>A unit as others see it.</summary>
public sealed class Unit
{
    public int id;
    public int star = 1;
    public int lvl = 1;
    public int tier;
    public List<SlotType> equippedSlots = [];
    public int battleCount;

    [JsonIgnore] public int ID => id;

    public Unit() { }
    public Unit(int id) => this.id = id;

    /// <summary>
    /// The config must have its unitData set, or this throws.
    /// </summary>
    public Unit(PlayableUnitConfig config) =>
        (id, star, lvl, tier, equippedSlots, battleCount) =
        (config.unitData!.internalId, config.star, config.GetLevel(), config.tier, config.equippedSlots, config.battleCount);

    /// <summary>Takes the better of each; gear of one tier adds up.</summary>
    public void Combine(Unit other)
    {
        (star, lvl, battleCount) = (Math.Max(star, other.star), Math.Max(lvl, other.lvl), Math.Max(battleCount, other.battleCount));
        // Tier 3 with slot A against tier 2 with slot B keeps 3 and A; if both are tier 3, the
        // slots become A and B. A lower tier in the other adds no slots.
        if (other.tier > tier) (tier, equippedSlots) = (other.tier, other.equippedSlots);
        else if (other.tier == tier) equippedSlots = [.. equippedSlots.Union(other.equippedSlots)];
    }

    /// <summary>None for a unit that the game does not know.</summary>
    public PlayableUnitConfig? CreateConfig(IReadOnlyDictionary<int, PlayableUnitData>? known)
    {
        if (known?.GetValueOrDefault(id) is not { } data) return null;
        var config = new PlayableUnitConfig();
        config.Init(data, star, lvl, tier, equippedSlots, battleCount);
        return config;
    }

    /// <summary>The first version knew a unit's number only.</summary>
    public static Unit? ParseDifferentVersion(int version, JToken? token)
    {
        if (token is null or { Type: JTokenType.Null }) return null;
        // The token is the bare number here, so star and level keep their default of 1. A token
        // that is no number throws, and ReadJson then drops the whole profile.
        if (version < 2) return new((int)token);
        var slots = token["equippedSlots"] as JArray ?? [];
        return new((int?)token["id"] ?? 0)
        {
            star = token.Int("star"), lvl = token.Int("lvl"), tier = token.Int("tier"), battleCount = token.Int("battleCount"),
            equippedSlots = [.. slots.Where(slot => slot.Type != JTokenType.Null).Select(slot => (SlotType)(int)slot)],
        };
    }
}
