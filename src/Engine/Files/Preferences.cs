namespace Vorniks.Engine;

/// <summary>Small values that are kept when the game ends. Every change is written to disk at once, so change them rarely.</summary>
public static class Preferences
{
    static PreferenceFile Stored => Shared.Made<PreferenceFile>();

    public static bool Has(string key) => Stored[key] != null;

    public static string GetText(string key, string otherwise = "") => Stored[key] ?? otherwise;
    public static void SetText(string key, string value) => Stored[key] = value;

    public static int GetInt(string key, int otherwise = 0) => int.TryParse(Stored[key], out var value) ? value : otherwise;
    public static void SetInt(string key, int value) => Stored[key] = value.ToString();

    public static void Delete(string key) => Stored[key] = null;
    public static void DeleteAll() => Stored.Clear();

    /// <summary>
    /// Tries again to write changes that the disk has refused. Never waits, so each save of the game may call it. False while any change is
    /// held in memory only.
    /// </summary>
    public static bool Save() => Stored.Save(insists: false);
}
