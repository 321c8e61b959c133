namespace Vorniks;

/// <summary>Where tests and samples get their states from: <c>A.Player(gold: 100, items: [("Fire Weapon 1", 6)])</c>.</summary>
public static class A
{
    /// <summary>Without arguments: somebody at level 1 who knows the game and owns the first weapon, armour and minion.</summary>
    /// <param name="level">As the player reads it; he stands at the start of the bounty that holds this level.</param>
    /// <param name="items">Equipment and artefacts with levels, gems ("0:1") with their number. He wears the last of each type.</param>
    /// <param name="skillPoints">Not assigned yet.</param>
    /// <param name="tutorialsDone">False leaves them, the special offers and the alien's videos to come.</param>
    /// <param name="bounty">In place of <paramref name="level"/>: the number of the bounty.</param>
    /// <param name="missionsAhead">Leaves the missions above his level to come, as they are for one with tutorials to come.</param>
    public static DescribedPlayer Player(
        double gold = 0, double credits = 0, int level = 1, int stage = 1, (string Id, int Level)[]? items = null, int skillPoints = 0,
        bool tutorialsDone = true, double energy = 0, double shards = 0, int? bounty = null, bool missionsAhead = false) =>
        new DescribedPlayer()
            .With(() => PlayerSetup.Reach(stage, level, bounty, tutorialsDone))
            .With(() => PlayerSetup.PassMissions(leaveThoseAhead: missionsAhead || !tutorialsDone))
            .With(() => Guilds.unlocked = tutorialsDone && Game.IsFeatureUnlocked("guilds"))
            .With(() =>
            {
                foreach (var (id, itemLevel) in items ?? []) PlayerSetup.Give(id, itemLevel);
                Inventory.totalGold = gold;
                Inventory.totalCredits = credits;
                Inventory.skillPoints = skillPoints;
                (Inventory.TotalEnergy, Inventory.TotalShards) = (energy, shards);
            });

    /// <summary>Owns every item, with its sockets filled: about the largest saved game that there is.</summary>
    public static DescribedPlayer RichPlayer() => Player(gold: 1e60, credits: 25_000, level: 900, stage: 9).With(() =>
    {
        foreach (var gem in Inventory.gems) (gem.IsUnlocked, gem.stackSize) = (true, 20);
        foreach (var artefact in Inventory.artefacts) artefact.currentLevel = 1;
        foreach (var item in Inventory.allUpgradableObjectsArray)
        {
            (item.IsUnlocked, item.currentLevel) = (true, 300);
            for (var slot = 0; slot < item.gems.Length; slot++)
                item.EquipGemInSlot(Inventory.gems[slot], slot, postNotifications: false, updateBackupGems: true);
        }
    });
}
