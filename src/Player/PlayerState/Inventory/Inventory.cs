namespace TinAndThread;

public sealed class Inventory<T>
{
    public List<T> content = [];
}
