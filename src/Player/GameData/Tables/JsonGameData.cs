namespace TinAndThread;

public enum JsonGameDataType { UNIT_LEVELING_COST, UNIT_UPGRADING_COST, CONSTANTS, IDLE_MODE, PLAYER_LEVEL, LOCALIZATION, CASTLE_POWER }

/// <summary>A table that is written as plain JSON.</summary>
public abstract class JsonGameData(JsonGameDataType dataType, int version)
{
    public JsonGameDataType dataType = dataType;
    public int version = version;
}
