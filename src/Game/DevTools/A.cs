namespace Vorniks;

/// <summary>Describes players for tests and samples: <c>A.Player(gold: 100, items: [("Fire Weapon 1", 6)])</c>.</summary>
public static class A
{
    /// <summary>
    /// Describes a player. Without arguments, the player is at level 1, has done all tutorials, and owns the first weapon, armour and
    /// minion.
    /// </summary>
    /// <param name="level">
    /// The level as the game shows it. The player starts at the beginning of the bounty that contains this level.
    /// </param>
    /// <param name="items">
    /// Equipment and artefacts with their levels, and gems ("0:1") with their number. The player wears the last item of each type.
    /// </param>
    /// <param name="skillPoints">Skill points that are not assigned yet.</param>
    /// <param name="tutorialsDone">False for a player who still has the tutorials, the special offers and the alien's videos ahead.</param>
    /// <param name="bounty">The number of the bounty, used instead of <paramref name="level"/>.</param>
    /// <param name="missionsAhead">
    /// True to leave the missions above the player's level open. They are always left open if the tutorials are.
    /// </param>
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

    /// <summary>A player who owns every item, with all sockets filled: about the largest saved game possible.</summary>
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
