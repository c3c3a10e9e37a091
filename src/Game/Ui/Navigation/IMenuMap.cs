namespace TinAndThread;

/// <summary>A menu that shows a map.</summary>
public interface IMenuMap
{
    BaseMapUi? MapUI { get; }
    BattleModeEnum GameMode { get; }
    ScreenType ScreenType { get; }
}
