using System.Net;
using Microsoft.Extensions.Hosting;
using Vorniks.Backend;
using Vorniks.Server;

const string Usage = "Vorniks.Server [--listen 127.0.0.1:8470] [--folder DIR]";

var (listen, folder) = (new IPEndPoint(IPAddress.Loopback, 8470), "vorniks-server");
foreach (var option in args.Chunk(2))
{
    if (option is ["--listen", var address] && IPEndPoint.TryParse(address, out var parsed)) listen = parsed;
    else if (option is ["--folder", { Length: > 0 } path]) folder = path;
    else
    {
        Console.Error.WriteLine($"\"{string.Join(' ', option)}\" is not understood.\n\n{Usage}");
        return 2;
    }
}

using var backend = new GameBackend(new() { Folder = Path.GetFullPath(folder), AssetFolder = FindAssets(), IsServer = true });
try
{
    backend.Open();
    await using var server = await HttpServer.Start(backend, listen);
    Console.WriteLine($"Vorniks listens on {server.Urls.First()} and keeps its world in {Path.GetFullPath(folder)}");
    await server.WaitForShutdownAsync();
    return 0;
}
catch (Exception fault)
{
    Console.Error.WriteLine($"The server cannot run: {fault.Message}");
    return 1;
}

static string FindAssets()
{
    for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
        if (Directory.Exists(Path.Combine(above.FullName, "assets"))) return Path.Combine(above.FullName, "assets");
    return "assets";
}
