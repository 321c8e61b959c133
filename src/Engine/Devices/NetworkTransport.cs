using System.Net;

namespace Vorniks.Engine;

/// <summary>The real network. All its work, the slow first start included, is done off the game's thread.</summary>
public sealed class NetworkTransport : HttpMessageHandler
{
    readonly Lazy<HttpMessageInvoker> sockets = new(() => new HttpMessageInvoker(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        UseCookies = false,
        // The game runs for days; a server may move meanwhile.
        PooledConnectionLifetime = TimeSpan.FromMinutes(10),
    }));

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.Run(() => sockets.Value.SendAsync(request, cancellationToken), cancellationToken);

    protected override void Dispose(bool disposing)
    {
        if (disposing && sockets.IsValueCreated) sockets.Value.Dispose();
        base.Dispose(disposing);
    }
}
