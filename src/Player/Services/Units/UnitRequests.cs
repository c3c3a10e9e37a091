namespace TinAndThread;

public class UnitBaseRequest(int unitId = -1) : BaseRequest
{
    public int unitId = unitId;
}

public sealed class UnitLevelUpRequest(int unitId, int targetLevel) : UnitBaseRequest(unitId)
{
    public int targetLevel = targetLevel;
}

public sealed class UnitUpgradeRequest(int unitId, int targetStarLevel) : UnitBaseRequest(unitId)
{
    public int targetStarLevel = targetStarLevel;
}

public sealed class EquipGearRequest(int unitId, int gearId) : UnitBaseRequest(unitId)
{
    public int gearId = gearId;
}

public sealed class CraftGearRequest(int itemId = -1) : BaseRequest
{
    public int itemId = itemId;
}

public sealed class UpgradeMultipleUnitsRequest(List<UpgradeMultipleUnitsRequest.AccountUnitLite> units) : BaseRequest
{
    public List<AccountUnitLite> units = units;

    public sealed class AccountUnitLite
    {
        public int id = -1;
        public int starLevel;
        public int level;
    }
}
