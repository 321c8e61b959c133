using System.Text.RegularExpressions;

namespace Vorniks.Tests;

public sealed class RoundTripTests : SaveTest
{
    /// <summary>These keys describe the save itself, not the player.</summary>
    // "chestsReceived" is only kept for those kinds of rewards that are still in the tables.
    static readonly string[] OfTheMoment =
        ["gameVersion", "timeStamp", "latestMinimizeDate", "device_id", "device_name", "checksum", "offerCount", "chestsReceived"];

    [Fact]
    public void A_rich_player_loses_nothing()
    {
        RichPlayer.InventCatalogues();
        RichPlayer.Become();
        RichPlayer.UseInventedCatalogues();
        var before = ManagerState.Describe();

        var save = Save();
        Assert.Equal(before, ManagerState.Describe());
        Load(save, before: () =>
        {
            RichPlayer.InventCatalogues();
            game.SetLiveValue("Variables", "disableSavingOfBountyChests", false);
        });

        var after = ManagerState.Describe();
        var changes = string.Join('\n', before.Except(after).Select(line => "lost: " + line)
            .Concat(after.Except(before).Select(line => "new: " + line)).DistinctBy(line => Regex.Replace(line, @"\[.*?\]| =.*", "")));
        Assert.True(changes == "", $"Keep these in a section, or name them in not-saved.txt:\n{changes}");
    }

    // Players have files like this one on their disks. It must never be overwritten: a new format gets another file beside it.
    [Fact]
    public void The_reference_save_is_read_and_all_of_it_is_saved_again()
    {
        var reference = SavePacking.Unpack(GameStateManager.EncodeData(File.ReadAllBytes(PathOf("reference-1.save"))));
        Load(reference);
        Assert.Equal((9, 120, "Fire Armor 1"), (Game.evolutionStage, Game.BountyLevel, Game.avatarId));

        // This player has refused reminders, and is not asked about them again.
        reference.Add("showNotificationPrompt", false);
        // These dates were in local time.
        foreach (var key in new[] { "minimizeDate", "minimizeDateForOfflineProgress" })
            reference.Add(key, Clock.ToUtc(reference.Get(key).AsDate()));
        var again = Save();
        Assert.Empty(
            from entry in reference
            let key = entry.Key.AsString()!
            where !OfTheMoment.Contains(key) && !(again.TryGet(key, out var value) && Holds(value, entry.Value))
            select key);
    }

    // Later versions may add keys and entries.
    static bool Holds(SaveValue value, SaveValue part) => part switch
    {
        // A mission's level and reward come from the table, which may be tuned.
        { IsMap: true } when part.AsMap().Has("missionId") =>
            value["missionId"].Equals(part["missionId"]) && value["state"].Equals(part["state"]),
        { IsMap: true } => value.IsMap
            && part.AsMap().All(entry => value.AsMap().TryGet(entry.Key, out var same) && Holds(same, entry.Value)),
        { IsList: true } when part.AsList() is [{ IsNumber: true }, ..] => value.AsList().SequenceEqual(part.AsList()),
        { IsList: true } => value.IsList && part.AsList().All(entry => value.AsList().Any(same => Holds(same, entry))),
        _ => value.Equals(part),
    };
}
