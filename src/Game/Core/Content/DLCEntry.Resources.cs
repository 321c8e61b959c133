namespace Vorniks;

// Hands each asset of the pack to the class that manages its kind.
partial class DLCEntry
{
    const string AssetRoot = "assets/assetbundles/";

    public enum ResourceType { Unknown, Background, Image, Locale, Monster }

    /// <param name="path">"assets/assetbundles/ANY/KIND/.../FILE", where KIND is "backgrounds", "images", "locale" or "monsters".</param>
    /// <param name="name">The file name, for pictures without the extension.</param>
    public static ResourceType ParseResourcePath(string path, out string name)
    {
        (var kind, name) = path.Replace(AssetRoot, "").Split('/') switch
        {
            [_, "backgrounds", .., var file] => (ResourceType.Background, Path.GetFileNameWithoutExtension(file)),
            [_, "images", .., var file] => (ResourceType.Image, Path.GetFileNameWithoutExtension(file)),
            [_, "locale", .., var file] => (ResourceType.Locale, file),
            [_, "monsters", .., var file] => (ResourceType.Monster, file),
            _ => (ResourceType.Unknown, ""),
        };
        return kind;
    }

    public void UnloadResources()
    {
        if (bundle != null) LoadedPacks.Remove(bundle);
        bundle = null;
    }

    void LoadResources()
    {
        LoadedPacks.Add(bundle!);
        var backgrounds = Graphics.backgrounds;
        var monsters = new DLCMonsterLoader();
        foreach (var path in bundle!.AssetNames)
        {
            bundleType = ParseResourcePath(path, out var name);
            switch (bundleType)
            {
                case ResourceType.Background:
                    if (!backgrounds.Has(name, isGameUsable: true)) backgrounds.AddBackgroundRef(name, path);
                    break;
                case ResourceType.Image:
                    if (!backgrounds.Has(name, isGameUsable: false)) backgrounds.AddImageRef(name, path);
                    break;
                case ResourceType.Locale:
                    Locale.AppendStrings(bundle.LoadTable(path) ?? [], overwrite: true);
                    break;
                case ResourceType.Monster:
                    monsters.AppendResource(bundle, name, path);
                    break;
                default:
                    Log.Warning("[DLCEntry] Unknown resource at " + path);
                    break;
            }
        }
        monsters.Commit();
    }
}
