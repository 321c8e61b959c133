using System.Security.Cryptography;
using System.Text;

namespace Vorniks;

/// <summary>
/// Keeps downloaded packs in the player's folder, by address and version. Addresses are hashed, so no text from outside becomes part of a
/// file name.
/// </summary>
static class PackCache
{
    const string Folder = "packs";

    public static bool Holds(string url, int version) => PlayerFiles.Exists(NameOf(url, version));
    public static byte[]? Read(string url, int version) => PlayerFiles.Read(NameOf(url, version));
    public static void Drop(string url, int version) => PlayerFiles.Delete(NameOf(url, version));

    /// <summary>Stores a pack, and deletes its other versions.</summary>
    public static void Keep(string url, int version, byte[] bytes)
    {
        foreach (var older in PlayerFiles.List(Folder).Where(name => name.StartsWith(StemOf(url)))) PlayerFiles.Delete(older);
        PlayerFiles.Write(NameOf(url, version), bytes);
    }

    public static string Checksum(byte[] bytes) => "sha256:" + Convert.ToHexStringLower(SHA256.HashData(bytes));

    static string NameOf(string url, int version) => $"{StemOf(url)}{version}.zip";

    static string StemOf(string url) => $"{Folder}/{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url)), 0, 16)}_";
}
