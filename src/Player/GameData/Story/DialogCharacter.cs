namespace TinAndThread;

public sealed partial class DialogCharacter : DataAsset
{
    public string characterName = "";
    public bool showName = true;
    public float shiftX;
    public float shiftY;
    public float scale = 1;

    /// <summary>The portrait of each mood, as "faces/tin-soldier/angry". A mood without one has the first.</summary>
    public PictureReference?[] dialogMoodSpritesRef = new PictureReference?[Enum.GetValues<DialogMood>().Length];

    /// <summary>The toy on that portrait, which speaks as a living figure, and the face that it makes; "" for the usual one. Without a portrait it is only heard.</summary>
    public (string Look, string Face)? GetPortrait(DialogMood mood)
    {
        var portrait = dialogMoodSpritesRef.ElementAtOrDefault((int)mood) ?? dialogMoodSpritesRef.FirstOrDefault();
        return portrait?.id.Split('/') is [_, var look, .. var face] ? (look, face.FirstOrDefault("")) : null;
    }

    public bool AlwaysHideName => !showName || TextProvider.GetText(characterName) == "";
}
