using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Where a window's frames are drawn and shown.</summary>
abstract class WindowSurface : IDisposable
{
    public abstract SKCanvas Begin(ScreenInfo screen);
    public abstract SKImage Snapshot();
    public abstract void Show();

    /// <summary>Gives back all that was kept for earlier frames. Not while one is drawn.</summary>
    public virtual void Renew() { }
    public abstract void Dispose();
}

/// <summary>Skia on OpenGL.</summary>
sealed unsafe class OpenGlSurface : WindowSurface
{
    const uint Rgba8 = 0x8058;

    /// <summary>Frames in which pictures that were given back leave the card, after the collector has had its turn.</summary>
    const int Settling = 90;

    readonly SDL_Window* window;
    SDL_GLContextState* context;
    GRContext? skia;
    GRBackendRenderTarget? target;
    SKSurface? surface, smaller;
    int forgotten, settling;

    OpenGlSurface(SDL_Window* window) => this.window = window;

    /// <summary>None when this machine has no usable OpenGL.</summary>
    public static OpenGlSurface? TryCreate(SDL_Window* window)
    {
        var made = new OpenGlSurface(window);
        if (!made.TryOpen()) return null;
        SDL_GL_SetSwapInterval(1);
        return made;
    }

    public override SKCanvas Begin(ScreenInfo screen)
    {
        var (width, height) = screen.Window;
        if (target?.Width != width || target.Height != height)
        {
            surface?.Dispose();
            target?.Dispose();
            target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            surface = SKSurface.Create(skia!, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                ?? throw new InvalidOperationException("OpenGL gave no surface to draw on.");
        }
        if (smaller?.Canvas.DeviceClipBounds.Size != new SKSizeI(screen.Width, screen.Height))
        {
            smaller?.Dispose();
            smaller = screen.Height == height ? null : SKSurface.Create(skia!, budgeted: true, new SKImageInfo(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        }
        return (smaller ?? surface!).Canvas;
    }

    public override SKImage Snapshot() => (smaller ?? surface!).Snapshot().ToRasterImage(ensurePixelData: true);

    public override void Show()
    {
        if (smaller is not null)
        {
            using var picture = smaller.Snapshot();
            surface!.Canvas.DrawImage(picture, new SKRect(0, 0, target!.Width, target.Height), new SKSamplingOptions(SKFilterMode.Linear));
        }
        skia!.Flush();
        SDL_GL_SwapWindow(window);
        if (forgotten != Pictures.Forgotten) (forgotten, settling) = (Pictures.Forgotten, Settling);
        if (settling > 0 && --settling % 30 == 0) skia.PurgeUnlockedResources(scratchResourcesOnly: true);
    }

    public override void Dispose()
    {
        smaller?.Dispose();
        surface?.Dispose();
        target?.Dispose();
        (smaller, surface, target) = (null, null, null);
        skia?.Dispose();
        SDL_GL_DestroyContext(context);
    }

    bool TryOpen()
    {
        context = SDL_GL_CreateContext(window);
        if (context is null) return false;
        // Skia asks for EGL on X11 too, and calling what it gets there crashes.
        var gl = GRGlInterface.CreateOpenGl(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        skia = gl is null ? null : GRContext.CreateGl(gl);
        if (skia is not null) return true;
        SDL_GL_DestroyContext(context);
        return false;
    }

    /// <summary>
    /// Drivers keep textures long after Skia has let them go, some until their context ends. All pictures lie in memory too,
    /// so a new one only copies what is still shown.
    /// </summary>
    public override void Renew()
    {
        int interval;
        SDL_GL_GetSwapInterval(&interval);
        Dispose();
        if (!TryOpen()) throw new InvalidOperationException($"OpenGL is gone: {SDL_GetError()}");
        SDL_GL_SetSwapInterval(interval);
    }
}

/// <summary>Skia's own drawing in memory, for machines without OpenGL.</summary>
sealed unsafe class MemorySurface(SDL_Window* window) : WindowSurface
{
    readonly SDL_Renderer* renderer = SDL_CreateRenderer(window, (byte*)null);
    SDL_Texture* texture;
    SKSurface? surface;
    SKImageInfo info;

    public override SKCanvas Begin(ScreenInfo screen)
    {
        var (width, height) = (screen.Width, screen.Height);
        if (info.Width != width || info.Height != height)
        {
            surface?.Dispose();
            if (texture is not null) SDL_DestroyTexture(texture);
            info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            surface = SKSurface.Create(info);
            texture = SDL_CreateTexture(renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, width, height);
        }
        return surface!.Canvas;
    }

    public override SKImage Snapshot() => surface!.Snapshot();

    public override void Show()
    {
        using var pixels = surface!.PeekPixels();
        SDL_UpdateTexture(texture, null, pixels.GetPixels(), pixels.RowBytes);
        SDL_RenderTexture(renderer, texture, null, null);
        SDL_RenderPresent(renderer);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        SDL_DestroyRenderer(renderer);
    }
}
