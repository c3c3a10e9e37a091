using System.Runtime.CompilerServices;

namespace TinAndThread.Tests;

/// <summary>The screen has all its lines here, also where the tests run on a slow machine.</summary>
static class SameMachine
{
    [ModuleInitializer]
    internal static void Pretend() => GameResolutionUpdater.Device.This = new(Megabytes: 16_000, Processors: 8);
}
