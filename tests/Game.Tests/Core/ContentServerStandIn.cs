/*
 * Serves bundles and a catalog over plain HTTP on the loopback address, so that downloads can be
 * tested against missing, damaged or broken-off answers. Offer registers a bundle and rewrites the
 * catalog; Serve accepts clients and hands each to Answer on a task of its own. Tests queue
 * Troubles for the next bundles, or hold answers half way with Halt until GoOn. Requests keeps the
 * paths asked for.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace TinAndThread.Tests;

/// <summary>A content server on this machine that does whatever goes wrong on real ones.</summary>
sealed class ContentServerStandIn : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one, so Address is right only after Start.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Dictionary<string, byte[]> files = [];
    readonly Dictionary<string, object> bundles = [];
    /// <summary>
    /// Starts open, so answers wait only after Halt.
    /// </summary>
    readonly ManualResetEventSlim mayGoOn = new(true);

    public ContentServerStandIn()
    {
        listener.Start();
        _ = Task.Run(Serve);
    }

    public string Address => $"http://{listener.LocalEndpoint}";
    public List<string> Requests { get; } = [];

    /// <summary>What happens to the next answers that send a bundle; afterwards all is well.</summary>
    public Queue<Trouble> Troubles { get; } = new();

    /// <summary>Answers after this one stop half way until they may go on.</summary>
    public void Halt() => mayGoOn.Reset();
    public void GoOn() => mayGoOn.Set();

    public static byte[] Zip(string path, string text, CompressionLevel compression = CompressionLevel.NoCompression)
    {
        using var file = new MemoryStream();
        // The archive must be closed before the bytes are read, because a zip writes its directory
        // on closing. leaveOpen keeps the memory stream usable after that.
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        using (var writer = new StreamWriter(archive.CreateEntry(path, compression).Open())) writer.Write(text);
        return file.ToArray();
    }

    /// <summary>
    /// Size and hash come from the undamaged bytes, so a client can notice trouble done to the
    /// answer. Offering a name again replaces its entry.
    /// </summary>
    public void Offer(string name, string tag, byte[] bytes, string? location = null)
    {
        files["/Android/" + name] = bytes;
        bundles[name] = new
        {
            Location = location ?? $"{DLCManager.PlaceholderServer}/Android/{name}",
            Size = bytes.Length,
            Sha256 = Convert.ToHexString(SHA256.HashData(bytes)),
            Tags = new[] { tag },
        };
        OfferCatalog("/Android/catalog_main.json");
    }

    public void OfferCatalog(string path) => files[path] = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(new { Bundles = bundles.Values }));

    async Task Serve()
    {
        // The loop has no end of its own: Stop in Dispose makes the accept fail, and that
        // exception ends it.
        try
        {
            while (true)
            {
                var client = await listener.AcceptTcpClientAsync();
                _ = Task.Run(() => Answer(client));
            }
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException) { }
    }

    void Answer(TcpClient client)
    {
        using (client)
        using (var stream = client.GetStream())
        {
            var reader = new StreamReader(stream);
            var path = reader.ReadLine()?.Split(' ')[1] ?? "";
            // Reads past the headers up to the blank line.
            while (reader.ReadLine() is { Length: > 0 }) { }
            // Several answers may run at once, and List is not made for that.
            lock (Requests) Requests.Add(path);
            // Just bundle requests use up a trouble; fetching the catalog leaves the queue as it
            // is.
            var trouble = path.EndsWith(".bundle") && Troubles.TryDequeue(out var next) ? next : Trouble.None;
            if (!files.TryGetValue(path, out var bytes) || trouble == Trouble.Missing)
            {
                stream.Write("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8);
                return;
            }
            // Inverts each byte, so the length still fits while the hash does not.
            if (trouble == Trouble.OtherBytes) bytes = [.. bytes.Select(one => (byte)~one)];
            if (trouble == Trouble.TooMany) bytes = [.. bytes, .. bytes];
            stream.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {bytes.Length}\r\nConnection: close\r\n\r\n"));
            // Sends the first half, rounded down: of 5 bytes 2 go now and 3 later. CutOff ends
            // here, although the header promised the full length.
            stream.Write(bytes, 0, bytes.Length / 2);
            if (trouble == Trouble.CutOff) return;
            if (path.EndsWith(".bundle")) mayGoOn.Wait();
            stream.Write(bytes, bytes.Length / 2, bytes.Length - bytes.Length / 2);
        }
    }

    public void Dispose()
    {
        // Lets held answers finish first; otherwise their tasks would wait on for good.
        GoOn();
        listener.Stop();
    }
}

public enum Trouble { None, Missing, CutOff, OtherBytes, TooMany }
