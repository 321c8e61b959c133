using System.Buffers;
using System.Text;

namespace Vorniks.Engine;

/// <summary>
/// The player's folder. A name is relative, with "/" between its parts ("newsCache/7.png"); one that could leave the folder is an
/// <see cref="ArgumentException"/>. Trouble with the disk is thrown (<see cref="SafeFile.IsDiskError"/>), never passed off as
/// "no such file". Texts are UTF-8 without a byte order mark.
/// </summary>
public static class PlayerFiles
{
    /// <summary>For files that could not be used.</summary>
    public const string AsideFolder = "kept-aside";

    const FileAttributes NotFound = (FileAttributes)(-1);

    // What any system forbids is forbidden on all, so that a player's folder can move between them.
    static readonly SearchValues<char> Forbidden = SearchValues.Create("\\:*?\"<>|");

    public static string Folder => Shared.Made<SweptFolder>().FullPath;

    /// <summary>Takes the folder for this game until it ends. False when another game has it: this one must then change nothing.</summary>
    public static bool Claim() => !(Shared.Find<FolderClaim>() ?? Shared.Set(new FolderClaim(World.Current.Setup.PlayerFolder))).IsRefused;

    /// <summary>For names that come from outside the game.</summary>
    public static bool IsValidName(string name) =>
        !name.AsSpan().ContainsAny(Forbidden) && !name.Any(char.IsControl) && name.Split('/').All(part => part is [.., not ('.' or ' ')]);

    /// <summary>The full path, which another thread can hand to <see cref="SafeFile.Replace"/>.</summary>
    public static string PathOf(string name) => IsValidName(name)
        ? Path.GetFullPath(name, Folder)
        : throw new ArgumentException($"\"{name}\" is not the name of a file inside the player's folder.", nameof(name));

    public static bool Exists(string name) => Find(name) != null;

    /// <summary>In bytes; 0 when there is no such file.</summary>
    public static long Length(string name) => Find(name)?.Length ?? 0;

    public static DateTime? WriteTimeUtc(string name) => Find(name)?.LastWriteTimeUtc;

    /// <summary>Null when there is no such file.</summary>
    public static byte[]? Read(string name)
    {
        try
        {
            using var file = new FileStream(PathOf(name), FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
            var content = new byte[file.Length];
            file.ReadExactly(content);
            return content;
        }
        catch (IOException fault) when (fault is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    public static string? ReadText(string name) => Read(name) is { } content ? Encoding.UTF8.GetString(content) : null;

    /// <summary>Replaces the file in one step. Its write time is that of the game's <see cref="Clock"/>.</summary>
    public static void Write(string name, ReadOnlySpan<byte> content) => SafeFile.Replace(PathOf(name), content, Clock.UtcNow);

    public static void WriteText(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Does not wait for the disk: after a power cut the reader may find the last piece torn.</summary>
    public static void Append(string name, ReadOnlySpan<byte> content)
    {
        var path = PathOf(name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.AppendAllBytes(path, content);
        File.SetLastWriteTimeUtc(path, Clock.UtcNow);
    }

    public static void AppendText(string name, string text) => Append(name, Encoding.UTF8.GetBytes(text));

    /// <summary>A file that is not there is no fault.</summary>
    public static void Delete(string name) => Find(name)?.Delete();

    /// <summary>Makes room for a new file without losing what an old one may still hold.</summary>
    public static void KeepAside(string name, bool asCopy = false)
    {
        var path = PathOf(name);
        if (asCopy) File.Copy(path, FreePlaceAside(path));
        else File.Move(path, FreePlaceAside(path));
    }

    /// <summary>Needs no running game, so a writer thread may call it.</summary>
    /// <param name="path">Of the file that is to be kept.</param>
    public static string FreePlaceAside(string path)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(path)!, AsideFolder)).FullName;
        var stem = Path.Combine(folder, Path.GetFileName(path));
        return Enumerable.Range(1, int.MaxValue).Select(number => $"{stem}-{number}").First(free => !File.Exists(free));
    }

    /// <summary>The names of the files right inside a folder, in order, as the other methods take them.</summary>
    public static string[] List(string folder) => Directory.Exists(PathOf(folder))
        ? [.. Directory.GetFiles(PathOf(folder)).Select(path => $"{folder}/{Path.GetFileName(path)}").Order(StringComparer.Ordinal)]
        : [];

    static FileInfo? Find(string name)
    {
        // "Exists" is false for a file that is only out of reach, too. Asking for the attributes throws then.
        var file = new FileInfo(PathOf(name));
        return file.Attributes != NotFound && file.Exists ? file : null;
    }

    /// <summary>Made before this game's first write, which is the moment to clear up after the last game.</summary>
    sealed class SweptFolder
    {
        public SweptFolder()
        {
            if (Shared.Find<FolderClaim>() is not { IsRefused: true }) SafeFile.DeleteStrays(FullPath);
        }

        public string FullPath { get; } = Path.GetFullPath(World.Current.Setup.PlayerFolder);
    }
}
