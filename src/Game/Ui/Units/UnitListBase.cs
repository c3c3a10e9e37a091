using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>The units of a scroll view, in the order in which the screen adds them. The screen owns it and runs its routines.</summary>
public class UnitListBase<T> where T : UIUnit
{
    const float AtRest = 0.01f;

    public required ScrollView scroll;
    public required Template<T> prefab;
    readonly List<T> units = [];

    /// <summary>Kept for the screen, which marks the units that it boosts.</summary>
    public IBoostConfig? BoostConfig { get; set; }
    public int Count => units.Count;
    protected IReadOnlyList<T> Units => units;
    public T this[int i] => units[i];

    /// <summary>A list that is off stays where it is.</summary>
    public bool Scroll { set => scroll.IsEnabled = value; }

    /// <summary>1 is the top.</summary>
    public float ScrollValue
    {
        get => scroll.Farthest.Y > 0 ? 1 - scroll.Position.Y / scroll.Farthest.Y : 1;
        set => scroll.Position = new Vector2(scroll.Position.X, (1 - value) * scroll.Farthest.Y);
    }

    public bool IsLoaded => units.TrueForAll(unit => unit.IsLoaded);

    public T Create() => Create(prefab);

    public T Create(Template<T> prefab)
    {
        var unit = prefab.Place(scroll.Content.Object);
        units.Add(unit);
        return unit;
    }

    /// <summary>At once: those that come now would else get their places behind them.</summary>
    public void Clear()
    {
        foreach (var unit in units) unit.Object.DestroyNow();
        units.Clear();
    }

    public Button? GetUnitButton(PlayableUnitData unitData) => units.Find(unit => unit.UnitData == unitData)?.Get<Button>();
    public T? GetUnitItem(PlayableUnitConfig unitConfig) => units.Find(unit => unit.UnitConfig == unitConfig);

    /// <summary>One after the other, or all at once without a wait.</summary>
    public IEnumerator ShowUnitItems(bool fade, float wait, Action? onFinished = null)
    {
        foreach (var unit in units.ToArray())
        {
            if (unit.Exists()) unit.Show(fade);
            if (wait <= 0) continue;
            if (!scroll.IsEnabled && scroll.Content.Width > scroll.Rect.Width) scroll.IsEnabled = true;
            yield return Wait.Seconds(wait);
        }
        yield return null;
        RebuildLayout();
        onFinished?.Invoke();
    }

    /// <summary>Brings a list back that has become too short for where it stands.</summary>
    public IEnumerator SetScrollIfStickOut(float delta)
    {
        for (var before = scroll.Position; ; before = scroll.Position)
        {
            yield return null;
            if (Vector2.DistanceSquared(before, scroll.Position) <= AtRest) break;
        }
        if (scroll.Content.Width < scroll.Position.X) scroll.Position = default;
        yield return null;
        scroll.IsEnabled = scroll.Content.Width + delta > scroll.Rect.Width;
    }

    public void RebuildLayout() => Layout.RebuildNow(scroll.Content);
}

public sealed class UnitItemList : UnitListBase<UnitItem>
{
    /// <summary>Has all its pieces and waits for a tap.</summary>
    public UnitItem? FirstReadyToJoin => Units.FirstOrDefault(static unit => unit.IsReadyToJoin);
}

public sealed class UnitMiniItemList : UnitListBase<UnitMiniItem>;
