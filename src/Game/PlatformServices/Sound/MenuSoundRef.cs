namespace TinAndThread;

/// <summary>A sound that is loaded before it is played.</summary>
public class MenuSoundRef : BaseSound
{
    public AssetReference? clipref;
}
