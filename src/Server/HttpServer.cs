using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Vorniks.Backend;

namespace Vorniks.Server;

/// <summary>Serves the back end over HTTP. TLS, compression, access logs and protection from floods are left to a reverse proxy.</summary>
public static class HttpServer
{
    public static async Task<WebApplication> Start(GameBackend backend, IPEndPoint listen)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = Call.LargestBody;
            kestrel.Listen(listen);
        });
        var server = builder.Build();
        server.Run(context => Serve(backend, context));
        await server.StartAsync();
        return server;
    }

    static async Task Serve(GameBackend backend, HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        var call = new Call(request.Method, request.Path.Value ?? "/")
        {
            Query = request.QueryString.Value ?? "",
            Headers = [.. request.Headers.Select(header => (header.Key, header.Value.ToString()))],
            Sender = Sender(context),
        };
        // A large body is read into memory only if the sender may make this call.
        var answer = Answer.Ok;
        var length = request.ContentLength ?? Call.UsualBody;
        if (length > Call.UsualBody) answer = await backend.Send(call with { AnnouncedLength = length });
        else context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = Call.UsualBody;
        if (answer.Status == 200)
        {
            using var body = new MemoryStream();
            await request.Body.CopyToAsync(body, context.RequestAborted);
            answer = await backend.Send(call with { Body = body.ToArray() });
        }
        response.StatusCode = answer.Status;
        response.ContentType = answer.ContentType;
        response.ContentLength = answer.Body.Length;
        await response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }

    // X-Forwarded-For is only believed if a proxy on this machine sends it, and only its last address, which the proxy itself has added.
    static string Sender(HttpContext context)
    {
        var peer = context.Connection.RemoteIpAddress ?? IPAddress.None;
        var forwarded = context.Request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim();
        return Home(IPAddress.IsLoopback(peer) && IPAddress.TryParse(forwarded, out var origin) ? origin : peer);
    }

    // A home with IPv6 can call from 2^64 addresses, which differ only in their second half.
    static string Home(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6
            ? Convert.ToHexString(address.GetAddressBytes(), 0, 8)
            : address.ToString();
    }
}
