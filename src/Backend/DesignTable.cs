using Microsoft.VisualBasic.FileIO;

namespace Vorniks.Backend;

/// <summary>
/// Reads tables of the game whose values the back end must share. The game itself prefers the live values, and a test makes sure that these
/// match the tables.
/// </summary>
static class DesignTable
{
    /// <summary>Returns each row as a dictionary from column names to cells.</summary>
    public static IEnumerable<Dictionary<string, string>> Read(Realm realm, string path)
    {
        using var table = new TextFieldParser(Path.Combine(realm.AssetFolder, "GameDesign", path + ".csv")) { Delimiters = [","] };
        var columns = table.ReadFields()!;
        while (table.ReadFields() is { } cells) yield return columns.Zip(cells).ToDictionary();
    }
}
