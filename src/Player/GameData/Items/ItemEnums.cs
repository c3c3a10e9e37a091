namespace TinAndThread;

public enum ItemType { EMPTY, CURRENCY, SHOP, FEATURE_UNLOCK, SHARD, UNIT, MAX_CURRENCY, MINIGAME, MISSIONCHEST, EVENT, UNLOCK, IDLE_HOURS, GEAR, MODE }

/// <summary>Also the index of the player's list of currencies.</summary>
public enum CurrencyEnum { NECTAR, GOLD, HARD, UNIT_LEVELING, ENERGY, PLAYER_XP, HARD_PAID, MAGIC_DUST }

public enum Rarity { COMMON, RARE, EPIC, LEGENDARY, MYTHIC }

public enum FeatureEnum { DUNGEON, FARMING, OTHER }
