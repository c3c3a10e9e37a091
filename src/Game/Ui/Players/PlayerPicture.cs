namespace TinAndThread;

/// <summary>The profile picture of a player.</summary>
public sealed class PlayerPicture : LoadedImage
{
    int lastPicture = -1;

    /// <summary>In a round window of cloth.</summary>
    public static PlayerPicture Round(float size)
    {
        var icon = Ui.Make(new Image(), []).Fill(size * 0.04f);
        return Ui.Piece(Kit.Window("violet"), Ui.Layers(icon).Clipped(size / 2).Fill()).Size(size, size).With(new PlayerPicture { icon = icon });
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
