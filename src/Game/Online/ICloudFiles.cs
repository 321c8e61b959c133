namespace Vorniks;

/// <summary>
/// Cloud file storage. A task may end on any thread. It fails if no answer comes, and with a <see cref="FileNotFoundException"/> if the
/// storage says that there is no such file.
/// </summary>
public interface ICloudFiles
{
    /// <summary>When the file was last written, in UTC.</summary>
    Task<DateTime> GetUpdateTime(string address);

    /// <summary>
    /// Returns an address for <see cref="GetBytes"/>. It stays the same as long as the file does not change, so downloads can be cached
    /// under it.
    /// </summary>
    Task<string> GetDownloadUrl(string address);

    /// <summary>Fails if the file is longer than <paramref name="maxBytes"/>.</summary>
    Task<byte[]> GetBytes(string address, long maxBytes);
}
