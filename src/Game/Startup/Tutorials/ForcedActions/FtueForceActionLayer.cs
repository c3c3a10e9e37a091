namespace TinAndThread;

/// <summary>The layer of a forced action in the menus.</summary>
public sealed class FtueForceActionLayer : ForceActionLayerBase
{
    const string Guide = "tin-soldier";

    public static FtueForceActionLayer Make() => Make<FtueForceActionLayer>(Guide);
}
