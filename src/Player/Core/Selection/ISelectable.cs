namespace TinAndThread;

/// <summary>An item of a <see cref="Selector{T, U}"/> that shows one value.</summary>
public interface ISelectable<in T>
{
    void Init(T t, bool selected, Action onClick);
    void OnSelect();
    void OnDeselect();
}
