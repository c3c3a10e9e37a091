using System.Diagnostics;
using BattleRules.Tests.Playing;

// Plays battles of six against six, both sides by their AI, on one core: dotnet run -c Release --project bench/BattleBench [seconds]
var seconds = args.Length > 0 ? double.Parse(args[0], System.Globalization.CultureInfo.InvariantCulture) : 5;

// The runtime needs some thousand battles until all of the rules run optimised.
for (var token = 0; token < 4000; token++)
    new AiBattle(MixedTeams.Create(token)).Play();
var (battles, actions, turns, bytes, elapsed) = Measure(seconds);
Console.WriteLine($"{battles / elapsed,10:N0} battles a second");
Console.WriteLine($"{actions / elapsed,10:N0} unit actions a second");
Console.WriteLine($"{(double)actions / battles,10:N1} unit actions and {(double)turns / battles:N1} turns a battle");
Console.WriteLine($"{bytes / battles / 1024,10:N0} KB allocated a battle");

static (int Battles, long Actions, long Turns, long Bytes, double Seconds) Measure(double seconds)
{
    var (battles, actions, turns) = (0, 0L, 0L);
    var allocated = GC.GetAllocatedBytesForCurrentThread();
    var watch = Stopwatch.StartNew();
    while (watch.Elapsed.TotalSeconds < seconds)
    {
        var battle = new AiBattle(MixedTeams.Create(battles++)).Play();
        actions += battle.Actions;
        turns += battle.Turns;
    }
    return (battles, actions, turns, GC.GetAllocatedBytesForCurrentThread() - allocated, watch.Elapsed.TotalSeconds);
}
