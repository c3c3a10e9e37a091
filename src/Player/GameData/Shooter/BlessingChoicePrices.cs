namespace TinAndThread;

/// <summary>What the choice between two steps takes, beside the price of each card.</summary>
public sealed class BlessingChoicePrices
{
    /// <summary>In what the foes drop: other cards, and so much more each time.</summary>
    public int initialRefreshCost = 50, incrementRefreshCost = 50;

    /// <summary>Of other cards, of a card that is too dear, and of all cards together; a sponsor's clip where there is none.</summary>
    public List<Cost> refresh = [], purchaseOne = [], purchaseAll = [];
}
