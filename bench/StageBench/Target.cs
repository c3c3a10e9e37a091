/*
 * Provides the canvas that the benchmarks paint on, in an OpenGL window or, if SDL, the window or
 * its surface cannot be had, in memory. Open decides which; after that each frame calls Begin,
 * paints and calls Show. The surface in memory is made only when window is null, and the members
 * go by that same test.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace StageBench;

/// <summary>An OpenGL window that does not wait for the screen, or plain memory where there is none.</summary>
sealed unsafe class Target(ScreenInfo screen, WindowSurface? window) : IDisposable
{
    readonly SKSurface? memory = window is null ? SKSurface.Create(new SKImageInfo(screen.Width, screen.Height)) : null;

    public string Name => window is null ? "memory" : "OpenGL";

    public static Target Open(World world)
    {
        var screen = world.Screen;
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return new Target(screen, null);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        var window = SDL_CreateWindow("StageBench", screen.Width, screen.Height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        var surface = window is null ? null : OpenGlSurface.TryCreate(window);
        if (surface is not null)
        {
            // Waiting for the screen's refresh would hide how fast a frame really is.
            SDL_GL_SetSwapInterval(0);
            world.Tidying += surface.Renew;
        }
        return new Target(screen, surface);
    }

    public SKCanvas Begin()
    {
        var canvas = window?.Begin(screen) ?? memory!.Canvas;
        // In memory the canvas is the same for each frame, so the matrix and picture left by the
        // last one must go.
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        return canvas;
    }

    public void Show() => window?.Show();

    public void Dispose()
    {
        window?.Dispose();
        memory?.Dispose();
    }
}
