namespace TinAndThread;

/// <summary>What others see of a player.</summary>
public interface IPlayerData
{
    string GetFriendlyName();
    string? UserId { get; }
    string GetAccountUid();
    int GetPictureId();
    int GetLevel();
    List<PlayableUnitConfig> GetUnitList();

    /// <summary>The battle reached, by <see cref="BattleModeEnum"/>.</summary>
    int[] GetProgress();
    bool ShouldRefresh();
}
