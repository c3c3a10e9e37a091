namespace TinAndThread;

public sealed class MinigameOrder : DataAsset
{
    public List<MinigameData> minigameOrderedList = [];
}
