using System.Net;

namespace Vorniks.Engine;

/// <summary>The real network. All of its work runs outside the game's thread, including the slow first start.</summary>
public sealed class NetworkTransport : HttpMessageHandler
{
    readonly Lazy<HttpMessageInvoker> sockets = new(() => new HttpMessageInvoker(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        UseCookies = false,
        // The game may run for days, and a server may move to another address meanwhile.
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
