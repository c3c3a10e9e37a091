using BattleLib;

namespace TinAndThread;

/// <summary>One of several texts, as for tips: their keys end in 0, 1, 2…</summary>
public sealed class RandomText : Component
{
    public required Label text;
    public string key = "";
    public int count = 1;

    protected override void OnCreated() => text.Says(key + RandomHelper.GetNext(Math.Max(1, count)));
}
