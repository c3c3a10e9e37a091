namespace TinAndThread;

/// <summary>Content that is delivered as a whole, with the version it was delivered in.</summary>
public abstract class DataExporter : DataAsset
{
    public int version = 1;
}

/// <summary>Content of which the game has exactly one.</summary>
public abstract class DataSingleton<T> : DataExporter where T : DataSingleton<T>;
