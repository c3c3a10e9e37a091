/*
 * Adds a clip reference to BaseSound; null means none is set.
 */
namespace TinAndThread;

public class MenuSound : BaseSound
{
    public AssetReference? clip;
}
