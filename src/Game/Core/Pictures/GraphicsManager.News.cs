/*
 * Loads, saves and deletes news pictures, with decoded sprites cached in memory by file path. Both
 * public methods first turn the key into a path with NewsFile, and return null if it is refused.
 * Disk errors and undecodable bytes are logged and also give null.
 */
namespace Vorniks;

// The pictures of news items, which are stored in the player's folder. Their keys come from the server.
partial class GraphicsManager
{
    readonly Dictionary<string, Sprite> newsfeedImages = [];

    public Sprite? GetLocalNewsfeedImage(string? textureAddress)
    {
        if (NewsFile(textureAddress) is not { } file) return null;
        if (newsfeedImages.TryGetValue(file, out var image)) return image;
        try
        {
            // A missing file is not cached, so a picture that is saved later will be found.
            return PlayerFiles.Read(file) is { } bytes ? newsfeedImages[file] = Decoded(bytes) : null;
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            Log.Warning("[GraphicsManager] Could not load newsfeed image: " + fault.Message);
            return null;
        }
    }

    /// <param name="imageData">A PNG or JPEG file; anything else is not saved. Null deletes the picture.</param>
    public Sprite? SaveLocalNewsfeedImage(string? textureAddress, byte[]? imageData)
    {
        if (NewsFile(textureAddress) is not { } file) return null;
        try
        {
            if (imageData == null)
            {
                newsfeedImages.Remove(file);
                PlayerFiles.Delete(file);
                return null;
            }
            // Decoding comes before writing, so bad data throws before the file or the cached
            // sprite is changed.
            var image = Decoded(imageData);
            PlayerFiles.Write(file, imageData);
            return newsfeedImages[file] = image;
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            Log.Warning($"[GraphicsManager] Could not {(imageData == null ? "delete" : "write")} newsfeed image: {fault.Message}");
            return null;
        }
    }

    static string? NewsFile(string? key) =>
        key != null && !key.Contains('/') && PlayerFiles.IsValidName(key) ? NewsManager.LocalImagePath + key : null;

    /// <summary>
    /// Throws instead of returning null, so that bad bytes reach the same catch blocks as disk
    /// errors.
    /// </summary>
    static Sprite Decoded(byte[] bytes) => Sprite.FromImage(bytes) ?? throw new InvalidDataException("It is neither PNG nor JPEG.");
}
