namespace Engine;

/// <summary>What the system means by a refusal. Its numbers come from Linux, macOS and Windows.</summary>
public static class DiskFaults
{
    extension(Exception fault)
    {
        public bool IsAboutFullDisk => fault.HResult is 28 or unchecked((int)0x80070070);
        public bool IsAboutFileInUse => fault.HResult is 11 or 35 or unchecked((int)0x80070020);
    }
}
