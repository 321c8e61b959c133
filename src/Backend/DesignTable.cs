using Microsoft.VisualBasic.FileIO;

namespace Vorniks.Backend;

/// <summary>
/// The game's own tables, where the back end must agree with it. The game asks the live values first; a test keeps the two the same.
/// </summary>
static class DesignTable
{
    /// <summary>Each row by the names of the columns.</summary>
    public static IEnumerable<Dictionary<string, string>> Read(Realm realm, string path)
    {
        using var table = new TextFieldParser(Path.Combine(realm.AssetFolder, "GameDesign", path + ".csv")) { Delimiters = [","] };
        var columns = table.ReadFields()!;
        while (table.ReadFields() is { } cells) yield return columns.Zip(cells).ToDictionary();
    }
}
