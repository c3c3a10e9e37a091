/*
 * Declares the bodies for renaming a player, changing the picture and checking a text for
 * profanity; the rename is a PurchaseRequest and so carries a transaction id.
 */
namespace TinAndThread;

public sealed class ProfileRenameRequest(string newName) : PurchaseRequest
{
    public string newName = newName;
}

public sealed class ProfilePictureRequest(int pictureId) : BaseRequest
{
    public int pictureId = pictureId;
}

/// <summary>Is a name or a message fit for others to read?</summary>
public sealed class ProfanityCheckRequest : BaseRequest
{
    public string? @namespace;
    public string? text;
    public bool generateCensoredText;
}

public sealed class ProfanityCheckResponse : BaseResponse
{
    public string @namespace = "";
    public bool isProfane;
    public string profanity = "";
    public string censoredText = "";
}
