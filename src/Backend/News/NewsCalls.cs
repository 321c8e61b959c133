namespace Vorniks.Backend;

static class NewsCalls
{
    /// <summary>Read for every call, so that whoever runs a server can add an item without starting it again.</summary>
    public static Answer Feed(Request request) =>
        new(200, File.ReadAllBytes(Path.Combine(request.Realm.AssetFolder, "Services", "news.json")));
}
