namespace Vorniks.LocalServices;

/// <summary>Takes each request of the game to whoever serves its address.</summary>
/// <param name="network">For all other addresses; without it they are not answered.</param>
public sealed class LocalTransport(HttpMessageHandler? network) : HttpMessageHandler
{
    readonly List<(string Prefix, HttpMessageInvoker Service)> services = [];
    readonly HttpMessageInvoker? others = network == null ? null : new(network);

    /// <summary>The service is disposed with the game. Of two that serve an address, the later one is asked.</summary>
    /// <param name="address">"https://host/folder" serves itself and all below it.</param>
    public void Serve(string address, HttpMessageHandler service) => services.Add((AsPrefix(new Uri(address)), new(service)));

    /// <summary>Answers in this process, on the game's thread; the answer arrives in the next step.</summary>
    public void Serve(string address, Func<HttpRequestMessage, HttpResponseMessage> answer) => Serve(address, new InProcess(answer));

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var address = AsPrefix(request.RequestUri!);
        var service = services.FindLast(served => address.StartsWith(served.Prefix, StringComparison.Ordinal)).Service ?? others;
        return service?.SendAsync(request, cancellationToken) ?? throw new HttpRequestException("No network");
    }

    protected override void Dispose(bool disposing)
    {
        foreach (var (_, service) in services) service.Dispose();
        others?.Dispose();
        base.Dispose(disposing);
    }

    static string AsPrefix(Uri address) => address.GetLeftPart(UriPartial.Path).TrimEnd('/') + "/";

    sealed class InProcess(Func<HttpRequestMessage, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(answer(request));
    }
}
