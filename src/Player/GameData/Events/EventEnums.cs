/*
 * GameEventType values index EventData.tutoId: HERO is 0, giving -3.
 */
namespace TinAndThread;

public enum GameEventType { HERO, MINING, SEASONAL, REGIONAL, FACTION_TOWER, PVP }

public enum UnitSelecterEnum { CLASS, TRAIT, UNIT, RARITY }
