using System.Net;
using Vorniks.Backend;

namespace Vorniks.LocalServices;

/// <summary>Sends requests to a back end in this process.</summary>
public sealed class EmbeddedBackend(GameBackend backend) : HttpMessageHandler
{
    /// <summary>Starts a back end that ends with the running game.</summary>
    /// <param name="folder">The folder of the back end's world; null keeps the world in memory.</param>
    public static GameBackend Start(string? folder)
    {
        var world = World.Current;
        return Shared.Set(new GameBackend(new()
        {
            Folder = folder, AssetFolder = world.Setup.AssetFolder, Clock = world.Setup.Clock, Seed = world.Setup.Seed,
            Log = (text, fault) => world.Write(new(LogLevel.Error, $"{text}: {fault?.Message}", fault)),
            Recovered = () => world.Post(() => Saves.PendingNotices.Enqueue("WORLD_DAMAGED")),
        }));
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var answer = await backend.Send(new(request.Method.Method, request.RequestUri!.AbsolutePath)
        {
            Query = request.RequestUri.Query,
            Headers = [.. request.Headers.NonValidated.Select(header => (header.Key, header.Value.ToString()))],
            Body = request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(cancellationToken).ConfigureAwait(false),
        }).ConfigureAwait(false);
        return new((HttpStatusCode)answer.Status) { Content = new ByteArrayContent(answer.Body) };
    }
}
