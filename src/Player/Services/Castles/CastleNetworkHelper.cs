namespace TinAndThread;

/// <summary>Remembers which castle battle is being fought. What happens in a castle is kept by <see cref="CastleHistoryManager"/>.</summary>
public sealed class CastleNetworkHelper : Component
{
    public int battleToken;
}
