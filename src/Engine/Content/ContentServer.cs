/*
 * Downloads over HTTP into memory or a stream that the caller supplies. ReadText is a Copy into a
 * memory stream, so both share the address check, the size limit and the limit on silence. Nothing
 * is tried twice; what goes wrong reaches the caller as an exception.
 */
using System.Net;

namespace Engine;

/// <summary>Reads files from a content server: over HTTPS, or from this machine itself.</summary>
sealed class ContentServer : IDisposable
{
    const long LongestText = 16 << 20;

    /// <summary>
    /// Redirects are not followed, since Checked sees only the first address; a 3xx answer fails in
    /// Copy as not being 200. Copy measures the waiting itself, so the client's own timeout is off.
    /// </summary>
    readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false, ConnectTimeout = TimeSpan.FromSeconds(20) }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>A server that sends nothing for so long is gone.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    public async Task<string> ReadText(string address)
    {
        using var text = new MemoryStream();
        await Copy(address, text, LongestText, _ => { }, default);
        return System.Text.Encoding.UTF8.GetString(text.ToArray());
    }

    /// <summary>Tells the bytes received so far. More than the limit is an error.</summary>
    public async Task Copy(string address, Stream target, long limit, Action<long> received, CancellationToken cancelled)
    {
        using var waiting = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        try
        {
            waiting.CancelAfter(Patience);
            using var answer = await client.GetAsync(Checked(address), HttpCompletionOption.ResponseHeadersRead, waiting.Token);
            if (answer.StatusCode != HttpStatusCode.OK) throw new HttpRequestException($"{address}: {(int)answer.StatusCode} {answer.ReasonPhrase}");
            await using var source = await answer.Content.ReadAsStreamAsync(waiting.Token);
            var buffer = new byte[1 << 16];
            long total = 0;
            while (await source.ReadAsync(buffer, waiting.Token) is > 0 and var count)
            {
                // Starts the countdown again, so a download may take hours as long as no single
                // gap outlasts Patience.
                waiting.CancelAfter(Patience);
                total += count;
                // Tested before the write, so the target gets no byte beyond the limit; a shorter
                // file passes here.
                if (total > limit) throw new InvalidDataException($"{address} is larger than the {limit} bytes that are expected.");
                await target.WriteAsync(buffer.AsMemory(0, count), waiting.Token);
                received(total);
            }
        }
        catch (OperationCanceledException) when (!cancelled.IsCancellationRequested)
        {
            // The caller didn't cancel, so the countdown did; a cancel by the caller passes
            // through unchanged.
            throw new HttpRequestException($"{address}: no answer for {Patience.TotalSeconds:0.#} seconds");
        }
    }

    public void Dispose() => client.Dispose();

    static Uri Checked(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri is { Scheme: "http", IsLoopback: true })
            ? uri
            : throw new HttpRequestException($"{address} is neither an HTTPS address nor on this machine.");
}
