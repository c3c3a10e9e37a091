namespace TinAndThread;

/// <summary>Messages outlive the program in a file of their account.</summary>
public sealed partial class Inbox
{
    /// <summary>None while the game keeps no files. The id comes from a saved text: only what can't lead elsewhere goes into the path.</summary>
    public static string? GetInboxFileName() => World.Current.Preferences.Folder is { } folder
        ? Path.Combine(folder, "ib" + string.Concat(UserHelper.GetAccountUid().Where(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-')))
        : null;

    /// <summary>The disk refused the last state; whoever watches over saving tries again.</summary>
    public bool IsUnsaved { get; private set; }

    public void SaveLocal()
    {
        if (isFileRefused || GetInboxFileName() is not { } path) return;
        try
        {
            SafeFile.Write(path, MessageFile.Write(messages));
            IsUnsaved = false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            if (!IsUnsaved) Log.Warning($"The inbox can't be saved: {fault.Message}");
            IsUnsaved = true;
        }
    }

    /// <summary>Once. A damaged file is none; one that the disk doesn't give is left as it is, for the next start.</summary>
    public void LoadLocal()
    {
        if (localFileLoaded) return;
        (localFileLoaded, isFileRefused) = (true, false);
        try
        {
            if (GetInboxFileName() is not { } path || SafeFile.Read(path) is not { } bytes) return;
            messages = MessageFile.Read(bytes) ?? [];
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            isFileRefused = true;
            Log.Error(fault, "The inbox can't be read");
        }
        WaitForNextExpiry();
    }
}
