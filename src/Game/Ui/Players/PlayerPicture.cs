namespace TinAndThread;

/// <summary>The profile picture of a player.</summary>
public class PlayerPicture : LoadedImage
{
    int lastPicture = -1;

    public static PlayerPicture Round(float size)
    {
        var icon = Ui.Make(new Image(), []);
        return Ui.Medallion(size, icon).With(new PlayerPicture { icon = icon });
    }

    public void LoadPlayerPicture(int userPicture)
    {
        if (GameDataManager.Current?.ProfilePictureRegistry.Records.FirstOrDefault(data => data.internalId == userPicture) is not { } data) return;
        LoadIcon(data.picture);
        lastPicture = userPicture;
    }

    public void LoadMine()
    {
        if (UserInfo.Get() is not { } player || player.ProfilePicture == lastPicture) return;
        lastPicture = player.ProfilePicture;
        LoadPlayerPicture(lastPicture);
    }
}
