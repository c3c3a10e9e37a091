namespace TinAndThread;

/// <summary>How a unit fights by itself: its actions, tried in order.</summary>
public sealed partial class UnitAIData : RegistryDataObject
{
    public List<UnitAIActionData> actionList = [];
}
