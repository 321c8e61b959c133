namespace Vorniks.LocalServices;

/// <summary>Passes each request of the game to the service at its address.</summary>
/// <param name="network">Handles all other addresses. If null, requests to them fail.</param>
public sealed class LocalTransport(HttpMessageHandler? network) : HttpMessageHandler
{
    readonly List<(string Prefix, HttpMessageInvoker Service)> services = [];
    readonly HttpMessageInvoker? others = network == null ? null : new(network);

    /// <summary>Adds a service, which is disposed with the game. If several services fit an address, the last one added is used.</summary>
    /// <param name="address">"https://host/folder" also covers everything below that folder.</param>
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
