/*
 * Serves files from a folder as if they were in the cloud, with tasks that are already finished
 * when they are returned. Each request goes through Answer, which finds the file with PathOf and
 * turns a missing file or a disk error into a failed task, so callers see it when they await.
 */
namespace Vorniks.LocalServices;

/// <summary>Cloud storage in a folder: "local://vorniks/dlc/ToC.csv" is the file vorniks/dlc/ToC.csv in that folder.</summary>
public sealed class LocalCloudFiles(string folder) : ICloudFiles
{
    const string Scheme = "local://";

    public Task<DateTime> GetUpdateTime(string address) => Answer(address, file => file.LastWriteTimeUtc);

    /// <summary>
    /// The address serves as its own download URL, but only if the file exists.
    /// </summary>
    public Task<string> GetDownloadUrl(string address) => Answer(address, _ => address);

    public Task<byte[]> GetBytes(string address, long maxBytes) => Answer(address, file =>
        file.Length <= maxBytes ? File.ReadAllBytes(file.FullName) : throw new IOException($"{address} has more than {maxBytes} bytes."));

    /// <exception cref="UnauthorizedAccessException">The address points outside the storage.</exception>
    public string PathOf(string address)
    {
        var name = address.StartsWith(Scheme) ? string.Join('/', address[Scheme.Length..].Split('/').Where(part => part != "")) : "";
        // The name must be checked before it is combined, because Path.Combine ignores the folder
        // if the name is an absolute path.
        return PlayerFiles.IsValidName(name)
            ? Path.Combine(folder, name)
            : throw new UnauthorizedAccessException($"{address} is not in this storage.");
    }

    Task<T> Answer<T>(string address, Func<FileInfo, T> ask)
    {
        try
        {
            var file = new FileInfo(PathOf(address));
            return file.Exists ? Task.FromResult(ask(file)) : Task.FromException<T>(new FileNotFoundException($"There is no {address}."));
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            return Task.FromException<T>(fault);
        }
    }
}
