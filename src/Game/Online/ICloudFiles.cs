namespace Vorniks;

/// <summary>
/// Cloud file storage. A task may end on any thread; it fails when no answer comes, and with a
/// <see cref="FileNotFoundException"/> when the storage says that there is no such file.
/// </summary>
public interface ICloudFiles
{
    /// <summary>When the file was last written, in UTC.</summary>
    Task<DateTime> GetUpdateTime(string address);

    /// <summary>An address that <see cref="GetBytes"/> takes too, and that stays the same for as long as the file does.</summary>
    Task<string> GetDownloadUrl(string address);

    /// <summary>Fails for a longer file.</summary>
    Task<byte[]> GetBytes(string address, long maxBytes);
}
