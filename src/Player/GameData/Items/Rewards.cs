namespace TinAndThread;

public interface IReward
{
    int Type { get; }
    int ID { get; }
    int Quantity { get; }
}

public interface ILongReward
{
    int Type { get; }
    int ID { get; }
    long LQuantity { get; }
}

public interface ILongItemReward : ILongReward
{
    ItemData Item { get; }
}
