namespace TinAndThread;

/// <summary>The profile picture of a player.</summary>
public sealed class PlayerPicture : LoadedImage
{
    int lastPicture = -1;

    /// <summary>In a round frame of brass.</summary>
    public static PlayerPicture Round(float size)
    {
        const float line = 4, frame = 9;
        var icon = Ui.Make(new Image(), []).Fill(size * 0.05f);
        var window = Ui.Layers(Ui.Piece(Kit.Window("violet")).Fill(-10), icon).Clipped(size / 2 - frame).Fill(frame);
        return Ui.Layers(Ui.Colour(Palette.Ink, size / 2).Fill(), Ui.Colour(Palette.Brass, size / 2).Fill(line), Ui.Colour(Palette.Ink, size / 2).Fill(frame - 2), window)
            .Size(size, size).With(new PlayerPicture { icon = icon });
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
