namespace TinAndThread;

public sealed partial class DialogCharacter : DataAsset
{
    public string characterName = "";
    public bool showName = true;
    public float shiftX;
    public float shiftY;
    public float scale = 1;

    /// <summary>The portrait of each mood.</summary>
    public PictureReference?[] dialogMoodSpritesRef = new PictureReference?[Enum.GetValues<DialogMood>().Length];
}
