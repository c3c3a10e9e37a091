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

    /// <summary>The toy on the portraits, which speaks as a living figure.</summary>
    public string Look => dialogMoodSpritesRef[0]?.id.Split('/')[^1] ?? "tin-soldier";
    public bool AlwaysHideName => !showName || TextProvider.GetText(characterName) == "";
}
