namespace Vorniks;

/// <summary>
/// Finds large pictures by name, ignoring case. Those that are "game usable" are backgrounds for battles; the others are for screens.
/// </summary>
public sealed class BackgroundManager
{
    const string FirstPlace = "back-alley";

    readonly List<Background> gameImages = [.. In("places")];

    // "event_default" is for events that have no picture of their own.
    readonly List<Background> images = [.. In("events"), .. In("offers"), .. In("news"), new("event_default", "places/event_default")];

    /// <summary>Returns null if the name is unknown, or if its pack is not loaded.</summary>
    public Background? Get(string? name, bool isGameUsable) => (isGameUsable ? gameImages : images)
        .Find(picture => picture.name.Equals(name, StringComparison.OrdinalIgnoreCase) && IsThere(picture));

    public bool Has(string? name, bool isGameUsable) => Get(name, isGameUsable) != null;

    /// <summary>Picks a battle background at random, but none from an arena tier in which the player still has prizes to win.</summary>
    public string GetRandomBackgroundName() =>
        gameImages.FindAll(place => IsThere(place) && ArenaTier.IsBackgroundUnlocked(place.name)) is { Count: > 0 } open
            ? Chance.Looks.Pick(open).name
            : FirstPlace;

    public void AddBackgroundRef(string name, string path) => gameImages.Add(new(name, path));
    public void AddImageRef(string name, string path) => images.Add(new(name, path));

    static bool IsThere(Background picture) => picture.HasLayers || picture.image != null;

    static IEnumerable<Background> In(string folder) =>
        Resources.Names(folder).Select(name => $"{folder}/{name}").Union(PlaceView.In(folder))
            .Select(path => new Background(Path.GetFileName(path), path));
}
