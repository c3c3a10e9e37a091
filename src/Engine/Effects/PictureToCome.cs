namespace Engine;

/// <summary>A picture in the size in which it will be drawn soon.</summary>
public readonly record struct PictureToCome(Picture Picture, float Scale)
{
    /// <summary>Paints them beside the game, so that none of them holds up the frame that first shows it.</summary>
    public static Task Paint(IEnumerable<PictureToCome> pictures)
    {
        PictureToCome[] all = [.. pictures.Distinct()];
        return Task.Run(() =>
        {
            foreach (var (picture, scale) in all) picture.Moving(scale);
        });
    }
}
