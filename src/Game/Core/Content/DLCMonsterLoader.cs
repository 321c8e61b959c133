/*
 * Collects a pack's assets first and registers its monsters afterwards. AppendResource sorts one
 * asset at a time by its name, and Commit joins rigs and portraits to the table rows by id. Call
 * Commit after the last asset, because a rig or portrait that arrives later misses its row.
 */
namespace Vorniks;

/// <summary>Gathers the monsters of one pack: "ID.rig" and "ID_portrait.png" for each, their table and their texts.</summary>
sealed class DLCMonsterLoader
{
    const string PortraitMark = "_portrait";

    readonly List<CSVData> locales = [];

    // Asset names are in lower case, but the ids in the table may not be.
    readonly Dictionary<string, Rig> templates = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Sprite> portraits = new(StringComparer.OrdinalIgnoreCase);
    IReadOnlyList<CSVData>? tableOfContents;

    public void AppendResource(ContentPack bundle, string name, string pathInBundle)
    {
        // The stem ends at the first dot and the extension starts after the last, so "orc.v2.rig"
        // gives "orc" and "rig". A name without a dot is skipped.
        if (name.Split('.') is not [var stem, .., var extension]) return;

        if (extension == "rig" && bundle.LoadRig(pathInBundle) is { } rig) templates[stem] = rig;
        else if (name == "monsterstoc.txt") tableOfContents = bundle.LoadTable(pathInBundle);
        else if (name == "monstersloc.txt") locales.AddRange(bundle.LoadTable(pathInBundle) ?? []);

        if (stem.Contains(PortraitMark) && bundle.LoadSprite(pathInBundle) is { } portrait)
            portraits[stem.Replace(PortraitMark, "")] = portrait;
    }

    public void Commit()
    {
        // Without a table the pack adds nothing, not even its texts.
        if (tableOfContents == null) return;
        foreach (var row in tableOfContents)
        {
            var id = row.StringValue("index");
            // An incomplete monster is skipped before either call below, so the game never lists
            // one that it cannot draw.
            if (!templates.TryGetValue(id, out var template) || !portraits.TryGetValue(id, out var portrait))
            {
                Log.Warning($"[DLCMonsterLoader] {id} is missing components.");
                continue;
            }
            Game.allMonsterParameters.Add(row);
            Graphics.SideLoadMonster(template, id, row.StringValue("skin"), portrait);
        }
        Locale.AppendStrings(locales, overwrite: true);
    }
}
