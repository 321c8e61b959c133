using System.Net;

namespace Vorniks.LocalServices;

/// <summary>Sends requests to a server that the player has chosen. The computer's clock is checked against this server's clock.</summary>
public sealed class RemoteBackend(Uri server) : DelegatingHandler(new NetworkTransport()), INetworkTime
{
    static readonly IPNetwork[] PrivateNetworks =
    [
        .. new[] { "10.0.0.0/8", "172.16.0.0/12", "192.168.0.0/16", "169.254.0.0/16", "100.64.0.0/10", "fc00::/7", "fe80::/10" }
            .Select(network => IPNetwork.Parse(network)),
    ];

    readonly TimeProvider clock = World.Current.Setup.Clock;

    /// <summary>Without a slash at the end.</summary>
    public string Address { get; } = server.GetLeftPart(UriPartial.Path).TrimEnd('/');

    /// <summary>
    /// Returns null unless the address uses https, or http in a private network, because secrets and saved games are sent to it.
    /// </summary>
    public static Uri? ParseAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var server) && server.UserInfo == ""
        && (server.Scheme == "https" || server.Scheme == "http" && IsPrivate(server))
            ? server
            : null;

    /// <summary>Returns the server's time, or the computer's if the server does not answer or the player has not given consent.</summary>
    public async Task<string?> FetchDate()
    {
        var date = ConsentHelper.Data.Value ? await AskForDate().ConfigureAwait(false) : null;
        return (date ?? clock.GetUtcNow()).ToString("R");
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        request.RequestUri = new(Address + request.RequestUri!.PathAndQuery);
        return base.SendAsync(request, cancellationToken);
    }

    async Task<DateTimeOffset?> AskForDate()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(10));
        try
        {
            using var answer = await base.SendAsync(new(HttpMethod.Get, Address), patience.Token).ConfigureAwait(false);
            return answer.Headers.Date;
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException)
        {
            return null;
        }
    }

    static bool IsPrivate(Uri server) => server.IsLoopback || (IPAddress.TryParse(server.DnsSafeHost, out var number)
        ? PrivateNetworks.Any(network => network.Contains(number))
        : !server.Host.Contains('.') || server.Host.EndsWith(".local") || server.Host.EndsWith(".home.arpa"));
}
