/*
 * Makes the sounds that aren't current, several at once, and returns 1 if a source had a format
 * error, otherwise 0.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using SoundBuilder;

// SoundBuilder FOLDER: makes every sound whose source changed.
var workshop = new Workshop(args[0]);
var old = workshop.Sources.Where(source => !workshop.IsCurrent(source)).ToList();
var failed = false;
// Without buffering each thread takes one source at a time, so none waits behind a long one.
Parallel.ForEach(Partitioner.Create(old, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, source =>
{
    var watch = Stopwatch.StartNew();
    try
    {
        workshop.Make(source);
        Console.WriteLine($"{Path.GetFileName(source)} made in {watch.ElapsedMilliseconds} ms");
    }
    catch (FormatException fault)
    {
        Console.Error.WriteLine($"error: {fault.Message}");
        failed = true;
    }
});
return failed ? 1 : 0;
