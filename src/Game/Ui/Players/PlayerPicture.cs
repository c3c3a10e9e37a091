namespace TinAndThread;

/// <summary>The profile picture of a player.</summary>
public class PlayerPicture : LoadedImage
{
    public static PlayerPicture Round(float size)
    {
        var icon = Ui.Make(new Image(), []);
        return Ui.Medallion(size, icon).With(new PlayerPicture { icon = icon });
    }

    public void LoadPlayerPicture(int userPicture)
    {
        if (GameDataManager.Current?.ProfilePictureRegistry.Records.FirstOrDefault(data => data.internalId == userPicture) is { } data) LoadIcon(data.picture);
    }

    public void LoadMine()
    {
        if (UserInfo.Get() is { } player) LoadPlayerPicture(player.ProfilePicture);
    }
}
