namespace Vorniks;

/// <summary>Lets the rigs of downloaded monsters use the pictures of loaded packs, by asset path, until the game is reloaded.</summary>
sealed class LoadedPacks : IExtraSprites
{
    readonly List<ContentPack> packs = [];

    public static void Add(ContentPack pack)
    {
        var loaded = Shared.Made<LoadedPacks>();
        loaded.packs.Add(pack);
        Shared.Set<IExtraSprites>(loaded);
    }

    public static void Remove(ContentPack pack) => Shared.Find<LoadedPacks>()?.packs.Remove(pack);

    public static void Clear() => Shared.Find<LoadedPacks>()?.packs.Clear();

    public Sprite? Find(string path)
    {
        foreach (var pack in packs)
            if (pack.LoadSprite(path) is { } sprite) return sprite;
        return null;
    }
}
