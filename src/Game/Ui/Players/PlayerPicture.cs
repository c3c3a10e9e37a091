namespace TinAndThread;

/// <summary>The profile picture of a player.</summary>
public class PlayerPicture : LoadedImage
{
    public static PlayerPicture Round(float size)
    {
        var icon = Ui.Make(new Image(), []);
        return Ui.Medallion(size, icon).With(new PlayerPicture { icon = icon });
    }

    bool isMine;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hears([Notification.Type.PROFILE_PICTURE], () =>
        {
            if (isMine) LoadMine();
        });
    }

    public void LoadPlayerPicture(int userPicture)
    {
        isMine = false;
        if (GameDataManager.Current?.ProfilePictureRegistry.Records.FirstOrDefault(data => data.internalId == userPicture) is { } data) LoadIcon(data.picture);
    }

    /// <summary>The one that the player has chosen, also when he chooses another.</summary>
    public void LoadMine()
    {
        if (UserInfo.Get() is { } player) LoadPlayerPicture(player.ProfilePicture);
        isMine = true;
    }
}
