using Vorniks.Backend;
using Vorniks.LocalServices;
using Xunit.Abstractions;

namespace Vorniks.Tests;

/// <summary>
/// One player starts with an empty folder and gets to every feature by its own buttons and with all tutorials, and no error may be logged.
/// The grind is left out: monsters fall at once, and the player is given what would take long to save up. Levels and prices are the game's.
/// For a longer search, set VORNIKS_JOURNEYS to the number of seeds.
/// </summary>
public sealed partial class JourneyTests(ITestOutputHelper output)
{
    readonly ManualClock clock = new();
    GameBackend backend = null!;
    Traveller ada = null!;

    static double Credits => Inventory.totalCredits;
    HeadlessGame Window => ada.Window;

    public static TheoryData<int> Seeds =>
        [.. Enumerable.Range(1, int.Parse(Environment.GetEnvironmentVariable("VORNIKS_JOURNEYS") ?? "1"))];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_new_player_gets_to_every_feature(int seed)
    {
        using var world = backend = new(new()
        {
            AssetFolder = WorldSetup.FindAssets(), Clock = clock, Seed = seed, Log = (text, fault) => Log.Error($"{text}: {fault}"),
        });
        using var traveller = ada = new("Ada", clock, backend, seed);
        TheFirstMinutes();

        // Each chapter with the feature that it needs. The chapters are played in the order in which the game unlocks these features.
        (string Feature, Action Tell)[] chapters =
        [
            ("gems", SettingsAndAchievements),
            ("gems", StatisticsAndPortrait),
            ("news", AGiftInTheNews),
            ("dailyAds", Videos),
            // Played after the videos, because a VIP does not see any.
            ("dailyAds", TheStoreAndVip),
            ("fugitive", TheFugitive),
            ("special_gem", ANightAway),
            ("evolution", Evolution),
            ("evolution", CloudSave),
            ("tournament", TheArena),
            ("tournament", Artefacts),
            ("events", ALiveEvent),
            ("blessings", ABlessing),
            ("guilds", AGuildAndItsChat),
            ("guilds", AGiftForTheGuild),
            ("guilds", ABossHunt),
            ("epicItems", AnOffering),
        ];
        foreach (var (feature, tell) in chapters.OrderBy(chapter => Game.GetFeatureUnlockLevel(chapter.Feature)).ToArray())
        {
            ada.Reach(feature);
            output.WriteLine($"{clock.GetUtcNow():d MMM HH:mm}, level {Game.DisplayLevel}: {tell.Method.Name}");
            tell();
            ada.ReturnToBattle();
            NothingIsLostByARestart();
        }
    }

    void NothingIsLostByARestart()
    {
        var before = Possessions();
        ada.Restart();
        var after = Possessions();
        Assert.True(before.SetEquals(after), $"{string.Join(", ", before.Except(after))} became {string.Join(", ", after.Except(before))}");
        ada.ReturnToBattle();
    }

    static HashSet<string> Possessions() =>
    [
        $"name {Game.nickname}", $"face {Game.avatarId}", $"music {Game.musicVolume}",
        $"stage {Game.evolutionStage}", $"bounty {Game.BountyLevel}", $"fugitive {Fugitives.currentDay}",
        $"{Credits} credits", $"{Vip.currentVipPoints} VIP points", $"{Arena.arenaPoints.Get()} cups",
        .. Tutorials.tutorialStatus.Keys.Select(lesson => $"lesson {lesson}"),
        .. Inventory.allUpgradableObjectsArray.Where(item => item.IsUnlocked)
            .Select(item => $"{item.ItemId} at level {item.currentLevel} {item.blessing?.GetShortDescription()}"),
        .. Inventory.artefacts.Select(artefact => $"{artefact.ItemId} at level {artefact.currentLevel}"),
        .. Trees.allSkills.Values.Select(node => $"{node.allocatedPoints} points in {node.name}"),
        $"{Inventory.medals.Values.Sum()} medals",
    ];
}
