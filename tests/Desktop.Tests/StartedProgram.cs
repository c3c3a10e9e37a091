/*
 * Runs the built program as a process of its own, without a visible window or sound, and keeps its
 * exit code and both streams.
 */
using System.Diagnostics;

namespace TinAndThread.Tests;

/// <summary>What the program that players start says, and how it ends. Its window is one that nobody sees.</summary>
sealed record StartedProgram(int ExitCode, string Output, string Errors)
{
    const int Patience = 60_000;

    public static StartedProgram Run(string[] words, string? programFolder = null, params (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(programFolder ?? AppContext.BaseDirectory, "TinAndThread.dll"), .. words])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        start.Environment["SDL_VIDEO_DRIVER"] = start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        // Comes after the dummy drivers, so a caller can replace them.
        foreach (var (name, value) in environment) start.Environment[name] = value;
        using var process = Process.Start(start)!;
        // Both reads begin before the wait; a program that fills an unread pipe would otherwise
        // block and never end.
        var (output, errors) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        // After a minute the whole process tree is killed, and the second wait makes the exit code
        // readable.
        if (!process.WaitForExit(Patience)) process.Kill(entireProcessTree: true);
        process.WaitForExit();
        return new(process.ExitCode, output.Result, errors.Result);
    }
}
