namespace TinAndThread;

/// <summary>Remembers a new player level until the screens have time for it.</summary>
public sealed partial class LevelUpPopupManager : Singleton<LevelUpPopupManager>
{
    int oldLevel, newLevel;

    public bool IsWaiting { get; private set; }

    /// <summary>Several levels in a row are shown as one step.</summary>
    public void Show(int oldLevel, int newLevel, ReceivableSourceEnum source)
    {
        if (!IsWaiting) this.oldLevel = oldLevel;
        this.newLevel = newLevel;
        TrackingManager.TrackLevelUp(newLevel);
        IsWaiting = true;
    }
}
