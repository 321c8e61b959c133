namespace Vorniks.Backend;

static class NewsCalls
{
    /// <summary>The file is read for every call, so that news can be added without restarting a server.</summary>
    public static Answer Feed(Request request) =>
        new(200, File.ReadAllBytes(Path.Combine(request.Realm.AssetFolder, "Services", "news.json")));
}
