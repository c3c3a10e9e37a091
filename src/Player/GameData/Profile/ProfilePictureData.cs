/*
 * Describes a profile picture, the conditions that unlock it and the text about them; it only
 * holds the conditions and doesn't evaluate them.
 */
namespace TinAndThread;

public sealed class ProfilePictureData : RegistryDataObject
{
    public PictureReference? picture;

    /// <summary>Says how to unlock it.</summary>
    public TextProvider.LocaInfo unlockLoca = "";
    public bool hide;
    public List<GlobalUnlockCondition> conditions = [];

    public PictureReference? Picture => picture;
    public bool IsHidden => hide;
    public TextProvider.LocaInfo UnlockText => unlockLoca;
    public List<GlobalUnlockCondition> Conditions => conditions;
}
