/*
 * Compares the state of the game with what the player is already known to have, and adds a moment
 * to the timeline for each difference. NoteWhatIsThere fills the known sets silently, and
 * NoteWhatIsNew then reports only what is missing from them. NoteEvening adds the summary of a day
 * and checks for faults. All entries get their time, sitting and level from Note.
 */
namespace Vorniks.Balance;

// Writes down in the timeline what happens to the player.
partial class SimulatedPlayer
{
    /// <summary>
    /// Shares the set of known names with items, features and nodes, so it must differ from all of
    /// them.
    /// </summary>
    const string MayEvolveOnce = "may evolve";

    static readonly string[] Features =
    [
        "skills", "gems", "alienGold", "fugitive", "specialGems", "fuse", "tournament", "blessings", "events", "guilds", "epicItems",
    ];

    static readonly string[] NodesToWaitFor = ["Auto Play", "Smith"];

    readonly HashSet<string> known = [];
    readonly HashSet<UpgradableObject> wearable = [];
    int record, recordBounty, missionsReached;
    double nextLook;

    static int MissionsReached => Missions.missions.Count(mission => mission.unlockLevel <= MissionManager.GetCurrentLevel());

    /// <summary>
    /// Without this, the starting gear and features would count as novelties at the first look.
    /// </summary>
    void NoteWhatIsThere()
    {
        known.UnionWith(Belongings().Select(thing => thing.Name));
        wearable.UnionWith(Gear);
        (record, timeline.Missions) = (Game.DisplayLevel, Missions.missions.Count);
    }

    void NoteWhatIsNew()
    {
        if (Now < nextLook) return;
        // Looks at most once a second in the first stage and every five seconds later, so a moment
        // can be noted that much late.
        nextLook = Now + (Game.evolutionStage == 1 ? 1 : 5);
        // The assignment inside the text raises the record, and so keeps the next look from noting
        // the same level again. The two lines below work alike.
        if (Game.DisplayLevel > record) Note(Happening.Level, $"{record = Game.DisplayLevel}");
        if (Game.bossReached && Game.BountyLevel > recordBounty) Note(Happening.Boss, $"{recordBounty = Game.BountyLevel}");
        if (MissionsReached > missionsReached) Note(Happening.Mission, $"{missionsReached = MissionsReached}");
        foreach (var (kind, name) in Belongings())
            if (known.Add(name)) Note(kind, name, Inventory.GetInventoryEquipment(name)?.tier ?? 0);
        // Add must come last in the condition. If it ran before the tier is unlocked, the item
        // would already be known and its moment would be lost.
        foreach (var item in Gear)
            if (Inventory.IsTierUnlockedForItemType(item.tier, item.type) && wearable.Add(item))
                Note(Happening.Wearable, item.ItemId, item.tier);
        foreach (var node in NodesToWaitFor)
            if (!known.Contains(node) && IsInReach(Trees.allSkills[node]) && known.Add(node)) Note(Happening.NodeInReach, node);
        if (Game.GetEvolutionRewardsTierForCurrentLevel() > 0 && known.Add(MayEvolveOnce)) Note(Happening.MayEvolve, "");
    }

    static IEnumerable<(Happening Kind, string Name)> Belongings()
    {
        foreach (var item in Gear) yield return (Happening.Item, item.ItemId);
        foreach (var artefact in Inventory.artefacts)
            if (artefact.IsUnlocked) yield return (Happening.Item, artefact.ItemId);
        foreach (var ability in Inventory.abilities)
            if (ability.IsUnlocked) yield return (Happening.Ability, ability.ItemId);
        foreach (var feature in Features)
            if (Game.IsFeatureUnlocked(feature)) yield return (Happening.Feature, feature);
        // Places count only in the player's own run, so the scenery of other fights is not taken
        // for progress.
        if (IsInOwnRun && Game.currentLevel?.boss?.backgroundFile is { } place) yield return (Happening.Place, place);
    }

    /// <summary>True if the player could afford the node and all nodes that it requires, had nothing been spent on other nodes.</summary>
    static bool IsInReach(SkillTreeItem goal)
    {
        // Collects the goal and everything that blocks it. Points and mutagen already spent are
        // added to those in hand. A way of 3 nodes to a goal with a pointsRequirement of 5 needs 6
        // points, the larger of 3 and 5 + 1.
        List<SkillTreeItem> way = [];
        for (var node = goal; node != null; node = node.Blocker) way.Add(node);
        var mutagenSpent = Trees.allSkills.Values.Where(node => node.unlocked).Sum(node => node.catalystCost);
        return Inventory.evolutionPoints.Get() + Trees.AllocatedPoints >= Math.Max(way.Count, goal.pointsRequirement + 1)
            && Inventory.evolutionMutagenPoints.Get() + mutagenSpent >= way.Sum(node => node.catalystCost);
    }

    void NoteEvening()
    {
        timeline.Evenings.Add(new(Game.evolutionStage, record, timeline.Missions - MissionsReached, Inventory.GetUnlockedArtefacts().Count,
            (int)Inventory.ArtefactValue("skip_levels_artefact"), (int)Inventory.totalCredits.Get(), Arena.arenaPoints, Now));
        // One infinite or undefined number makes the whole sum so, which saves testing each of
        // them.
        if (!double.IsFinite(Inventory.totalGold + Game.currentTapDamage + Inventory.totalLife + (Opponent?.healthPoints ?? 0)))
            NoteFault("A number has overflowed.");
        NoteErrors();
    }

    void NoteErrors()
    {
        // The same message is noted only once per call, with the stack trace of its first
        // occurrence. TrimEnd removes the line break that remains if there is no trace.
        foreach (var error in game.Log.Where(line => line.Level == LogLevel.Error).DistinctBy(line => line.Text))
            NoteFault($"{error.Text}\n{error.Cause?.StackTrace}".TrimEnd());
        game.TakeErrors();
    }

    /// <summary>
    /// Sittings count from 0, so with three a day, 0 to 2 are day 1 and 3 is day 2.
    /// </summary>
    void NoteFault(string what) => timeline.Faults.Add($"Day {sitting / Routine.SittingsADay + 1}, level {Game.DisplayLevel}: {what}");

    void Note(Happening kind, string what, double amount = 0) =>
        timeline.Moments.Add(new(Now, sitting, Game.DisplayLevel, kind, what, amount));
}
