using BattleLib;

namespace TinAndThread;

/// <summary>What the HUD and the unit views know of the human side.</summary>
public interface IHudControllerInterface
{
    void ToggleAutoBattle();
    bool IsAutoBattleRunning();
    void SkipCurrentUnit(bool isNextUnit);
    PlayerController GetController();
    PlayerCamera? GetPlayerCamera();
    Player GetBattleLibPlayer();
    IBattleHud? GetHud();

    /// <summary>None allows all.</summary>
    void SetUnitAllowedToLaunchUltimate(Unit? unit);
}
