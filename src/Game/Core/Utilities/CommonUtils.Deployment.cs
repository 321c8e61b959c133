using System.Security.Cryptography;

namespace Vorniks;

partial class CommonUtils
{
    const int SecretBytes = 40;

    public enum VersionCompareResult { None, Older, Current, Newer }

    public static bool ReleaseBuild => Setting("packageId") == Setting("releasePackageId");
    public static bool BetaBuild => Setting("packageId") == Setting("releasePackageId") + "beta";

    /// <summary>Returns a setting that may differ between releases of the game, from assets/Services/settings.csv.</summary>
    public static string Setting(string name) => CSVLoader.LoadKeyValuePairs("Services/settings").StringValue(name);

    /// <summary>Null while the game has no page for reviews.</summary>
    public static string? GetRateGameURL() => Setting("reviewPage") is { Length: > 0 } page ? page + Setting("releasePackageId") : null;

    /// <summary>Compares another version with ours. Returns None unless it consists of three numbers.</summary>
    public static VersionCompareResult CompareVersions(string? otherVersion) => CompareVersions(otherVersion, Device.AppVersion);

    /// <summary>Reads the addresses of the back end.</summary>
    public static void LoadStrings() => Shared.Set(Resources.Parsed("Effects/ColorPalettes",
        static file => AddressTable.Read(File.ReadAllBytes(file), Setting("scrambleKey"))));

    /// <summary>An entry of the address table, or null.</summary>
    public static string? GetString(string key) => Shared.Find<AddressTable>()?.Entries.GetValueOrDefault(key);

    /// <summary>Creates a random login secret, for the caller to save. It cannot be guessed from anything known about the player.</summary>
    public static string MakeSecret() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(SecretBytes));

    internal static VersionCompareResult CompareVersions(string? otherVersion, string ownVersion)
    {
        if (otherVersion?.Split('.') is not { Length: 3 } others || ownVersion.Split('.') is not { Length: 3 } owns)
            return VersionCompareResult.None;

        foreach (var (otherPart, ownPart) in others.Zip(owns))
        {
            if (!int.TryParse(otherPart, out var other) || !int.TryParse(ownPart, out var own)) return VersionCompareResult.None;
            if (other != own) return other > own ? VersionCompareResult.Newer : VersionCompareResult.Older;
        }
        return VersionCompareResult.Current;
    }
}
