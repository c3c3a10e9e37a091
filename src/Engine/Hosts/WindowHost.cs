using System.Diagnostics.CodeAnalysis;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

public sealed record WindowSettings(string Title)
{
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>The picture that stands for the window.</summary>
    public string? Icon { get; init; }

    /// <summary>Ends by itself after so many frames, for automatic checks.</summary>
    public int? LastFrame { get; init; }

    /// <summary>Where the last frame is saved as PNG.</summary>
    public string? Picture { get; init; }
}

/// <summary>Shows a game in a native window: steps it, draws it and passes on what the player does.</summary>
public sealed unsafe class WindowHost : IDisposable
{
    const double FramesPerSecond = 60;

    /// <summary>After more than that the machine has slept.</summary>
    static readonly TimeSpan LongestFrame = TimeSpan.FromMinutes(1);

    readonly WindowSettings settings;
    readonly WindowInput input;
    readonly SpeakerWatch speakers;
    World world;
    SDL_Window* window;
    WindowSurface surface;
    TimeSpan frameTime, last;

    public WindowHost(World world, WindowSettings settings)
    {
        this.settings = settings;
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new PlatformNotSupportedException($"No window can open here: {SDL_GetError()}");
        surface = OpenWithOpenGl() ?? OpenWithout();
        SDL_SetWindowMinimumSize(window, 480, 270);
        ShowIcon();
        Links.Opener = page => SDL_OpenURL(page.AbsoluteUri);
        input = new WindowInput(world, window);
        speakers = new SpeakerWatch(world);
        Take(world);
    }

    /// <summary>The game that is shown.</summary>
    public World World => world;

    /// <summary>The moment to <see cref="Show"/> another game.</summary>
    public event Action? FrameEnded;

    /// <summary>Another game goes on in this window, and the last one ends.</summary>
    public void Show(World next)
    {
        var ending = world;
        input.Follow(next);
        speakers.Follow(next);
        Take(next);
        ending.Enter();
        ending.Quit();
        next.Enter();
        last = DeviceTime.Now;
    }

    [MemberNotNull(nameof(world))]
    void Take(World next)
    {
        world = next;
        world.Tidying += surface.Renew;
        world.ShowNotice = DesktopNotice.Find();
        world.CopyText = static text => SDL_SetClipboardText(text);
        Resize();
    }

    /// <summary>Shows frames until the player closes the window or the game quits.</summary>
    public void Run()
    {
        var memory = new MemoryWatch();
        last = DeviceTime.Now;
        var lastShown = settings.LastFrame ?? long.MaxValue;
        for (long frame = 1; !world.HasQuit && frame <= lastShown; frame++)
        {
            HandleEvents();
            var now = DeviceTime.Now;
            var passed = now - last;
            last = now;
            if (!world.IsPaused && passed > LongestFrame)
            {
                SleepThrough(passed);
                passed = TimeSpan.Zero;
            }
            if (world.IsPaused)
            {
                world.Clock.Skip(passed);
                world.Idle();
                SDL_WaitEventTimeout(null, 100);
            }
            else
            {
                world.Step(passed.TotalSeconds);
                FollowWakefulness();
                Draw(frame == lastShown);
                memory.Look(world);
                speakers.Look();
                KeepPace(now);
                if (!world.HasQuit) FrameEnded?.Invoke();
            }
        }
        world.Quit();
    }

    /// <summary>For the game it is as if the window had been hidden: whoever counts days or hours looks again.</summary>
    void SleepThrough(TimeSpan time)
    {
        world.Pause(true);
        world.Clock.Skip(time);
        world.Pause(false);
    }

    WindowSurface? OpenWithOpenGl()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        window = Open(SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) return null;
        if (OpenGlSurface.TryCreate(window) is { } found) return found;
        SDL_DestroyWindow(window);
        return null;
    }

    WindowSurface OpenWithout()
    {
        Log.Warning("No OpenGL here: the processor draws.");
        window = Open(0);
        if (window is null) throw new PlatformNotSupportedException($"No window can open here: {SDL_GetError()}");
        return new MemorySurface(window);
    }

    SDL_Window* Open(SDL_WindowFlags kind) => SDL_CreateWindow(settings.Title, settings.Width, settings.Height,
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | kind);

    /// <summary>Windows takes that of the program, which holds it in all sizes.</summary>
    void ShowIcon()
    {
        if (OperatingSystem.IsWindows() || settings.Icon is null || Pictures.Find(settings.Icon) is not { } picture) return;
        using var pixels = picture.Raster(128, 128).PeekPixels();
        var icon = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    void Draw(bool isLast)
    {
        var canvas = surface.Begin(world.Screen);
        canvas.Clear(SKColors.Black);
        world.Draw(canvas);
        if (isLast && settings.Picture is { } path) Save(path);
        surface.Show();
    }

    void Save(string path)
    {
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        SafeFile.Write(path, png.AsSpan());
    }

    /// <summary>Where the display does not set the pace, the game does not run faster than anyone can see.</summary>
    void KeepPace(TimeSpan frameStart)
    {
        var left = frameTime - (DeviceTime.Now - frameStart);
        if (left > TimeSpan.Zero) SDL_DelayNS((ulong)left.TotalNanoseconds);
    }

    /// <summary>A little less than the display takes for a frame, or on a fast one for two or more, so that none is missed.</summary>
    TimeSpan FindFrameTime()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        var refreshRate = mode is null || mode->refresh_rate < FramesPerSecond ? FramesPerSecond : mode->refresh_rate;
        return TimeSpan.FromSeconds(0.95 * Math.Floor(refreshRate / FramesPerSecond) / refreshRate);
    }

    void HandleEvents()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            switch (happened.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT: world.Quit(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN: world.Pause(true); break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN: world.Pause(false); break;
                case SDL_EventType.SDL_EVENT_LOW_MEMORY: world.ReportLowMemory(); break;
                case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when !happened.adevice.recording: speakers.NoteLoss(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_SAFE_AREA_CHANGED: Resize(); break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForFullScreen(happened.key): ToggleFullScreen(); break;
                default: input.Handle(happened); break;
            }
        }
        input.FollowTextFocus();
    }

    /// <summary>F11 or Alt+Enter, as in other games.</summary>
    static bool IsForFullScreen(in SDL_KeyboardEvent pressed) => !pressed.repeat
        && (pressed.key == SDL_Keycode.SDLK_F11 || pressed.key == SDL_Keycode.SDLK_RETURN && (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    void ToggleFullScreen() => SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);

    void FollowWakefulness()
    {
        if (SDL_ScreenSaverEnabled() != world.Screen.StaysAwake) return;
        _ = world.Screen.StaysAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }

    void Resize()
    {
        frameTime = FindFrameTime();
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        SDL_Rect safe;
        var density = SDL_GetWindowPixelDensity(window);
        SKRect? area = SDL_GetWindowSafeArea(window, &safe)
            ? SKRect.Create(safe.x * density, safe.y * density, safe.w * density, safe.h * density)
            : null;
        world.Screen.Resize(width, height, area);
    }

    public void Dispose()
    {
        speakers.Leave();
        surface.Dispose();
        SDL_DestroyWindow(window);
        // Not all of SDL: the end of its sound would wait for a server that hangs.
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
