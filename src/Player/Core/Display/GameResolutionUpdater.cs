using System.Numerics;

namespace TinAndThread;

/// <summary>Lets slow machines draw fewer lines: by the player's choice or, without one, by what the machine can do.</summary>
public sealed class GameResolutionUpdater : Singleton<GameResolutionUpdater>
{
    /// <summary>Lines of the low resolution: X on an upright screen, Y otherwise.</summary>
    public Vector2 targetHeight = new(1280, 720);
    public List<DevicePerfCategory> devicePerf = [];
    public Device device = Device.This;

    /// <summary>The player's choice, or the given default.</summary>
    public Func<bool, bool> IsHighResolution { get; set; } = static otherwise => UserHelper.IsHighResolution(otherwise ? 1 : 0);
    public Action<bool> SetIsHighResolution { get; set; } = UserHelper.SetIsHighResolution;

    bool lowResActive;

    public enum PerfCategory { LOW, HIGH }

    public bool IsLowResActive() => lowResActive;

    /// <summary>The class that fits best; the earlier one of equals.</summary>
    public DevicePerfCategory? GetDevicePerfCategory() => devicePerf.MaxBy(category => category.GetValueOfDevice(device));

    public void SetLowResMode(bool mode)
    {
        if (mode == lowResActive) return;
        Apply(mode);
    }

    protected override void OnStarted()
    {
        // Without classes to compare with, nothing speaks against the full resolution.
        Apply(!IsHighResolution(GetDevicePerfCategory()?.IsHighQuality() ?? true));
        World.Current.Screen.Resized += Fit;
    }

    protected override void OnDestroyed() => World.Current.Screen.Resized -= Fit;

    void Apply(bool mode)
    {
        lowResActive = mode;
        Fit();
        SetIsHighResolution(!mode);
    }

    void Fit()
    {
        var screen = World.Current.Screen;
        var (width, height) = screen.Window;
        int? limit = lowResActive ? (int)(height > width ? targetHeight.X : targetHeight.Y) : null;
        if (screen.HeightLimit != limit) screen.HeightLimit = limit;
    }

    /// <summary>What a machine of this class has; each range counts with its weight.</summary>
    public sealed class DevicePerfCategory
    {
        public PerfCategory perfCategory;

        /// <summary>In megabytes.</summary>
        public Vector2 memorySize;
        public int memorySizeWeight = 1;
        public Vector2 processorCount;
        public int processorCountWeight = 1;

        public bool IsHighQuality() => perfCategory == PerfCategory.HIGH;

        public int GetValueOfDevice(Device device) =>
            (Contains(memorySize, device.Megabytes) ? memorySizeWeight : 0) + (Contains(processorCount, device.Processors) ? processorCountWeight : 0);

        static bool Contains(Vector2 range, float value) => value >= range.X && value <= range.Y;
    }

    public readonly record struct Device(long Megabytes, int Processors)
    {
        public static Device This { get; set; } = new(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20, Environment.ProcessorCount);
    }
}
