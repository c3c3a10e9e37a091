namespace TinAndThread;

public sealed partial class Unit
{
    /// <summary>The HUD of the unit's own side, when a human plays it.</summary>
    IBattleHud? OwnHud => (controller as IHudControllerInterface)?.GetHud();

    /// <summary>The HUD in which the battle is seen.</summary>
    IBattleHud? HudOfPlayer => OwnHud ?? BattleRunner.instance?.GetPlayers().OfType<IHudControllerInterface>().FirstOrDefault()?.GetHud();
}
