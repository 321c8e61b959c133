namespace Vorniks.Backend;

/// <summary>
/// The game's own tables, where the back end must agree with it. The game asks the live values first; a test keeps the two the same.
/// </summary>
static class DesignTable
{
    /// <summary>Each row by the names of the columns. The tables that are read here hold no quoted cells.</summary>
    public static IEnumerable<Dictionary<string, string>> Read(Realm realm, string path)
    {
        var lines = File.ReadAllLines(Path.Combine(realm.AssetFolder, "GameDesign", path + ".csv"));
        var columns = lines[0].Split(',');
        return lines.Skip(1).Where(line => line != "").Select(line => columns.Zip(line.Split(',')).ToDictionary());
    }
}
