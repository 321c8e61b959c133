using static Vorniks.AchievementID;

namespace Vorniks;

// Calculates the progress towards each achievement.
partial class AchievementManager
{
    /// <summary>The number of items in a tier: weapons, armours and minions, each in seven elements.</summary>
    const float collectorThreshold = 21;
    const int HighArtefactLevel = 30;

    public void RecheckAllAchievements()
    {
        Log.Info("[Social] Recheck all achievements");
        var (hasEvolved, record) = (Game.evolutionStage > 1, Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached));
        if (hasEvolved || Inventory.allUpgradableObjectsArray.Any(HasEarnedPerk)) ReportAchievement(GetPerky, 1);
        ReportCollectorAchievements();
        OnTapCount(Game.NbTaps);
        ReportSkillAchievements();
        if (hasEvolved || Tutorials.IsCompleted(Lesson.Fuse)) ReportAchievement(GemSplicer, 1);
        OnLevelCheck(record);
        OnArenaCompleted();
        CountArtefactUpgrades();
        // The current day's fugitive has not been caught yet, so only the days before count.
        OnFugitiveKilled(Fugitives.currentDay - 1);
        EvolveHandler();
        OnMissionCompleted();
        SendMaxLevel(record);
        SendSkillPoints(Inventory.GetTotalNumberOfSkillPoints());
    }

    public void OnTapCount(long count)
    {
        ReportAchievement(KnockKnock, count / 10_000f);
        ReportAchievement(LightningFingers, count / 10_000_000f);
    }

    public void OnLevelCheck(float level)
    {
        ReportAchievement(BountyHunter, level / 100);
        ReportAchievement(FamousVornik, level / 500);
        ReportAchievement(DeadlyReputation, level / 5000);
    }

    public void OnArenaCompleted()
    {
        ReportAchievement(ArenaEnthusiast, Arena.tournamentsPlayed / 10f);
        ReportAchievement(ArenaChamp, Arena.GetTotalWins() / 50f);
        var worlds = Arena.GetMaxUnlockedArenaTierIndex() + 1;
        if (worlds >= 2) ReportAchievement(Duelist, 1);
        if (worlds >= 5) ReportAchievement(Crusader, 1);
        if (worlds >= 10) ReportAchievement(BattleLord, 1);
    }

    public void OnFugitiveKilled(int fugitiveDay) => ReportAchievement(AllInAMonth, fugitiveDay / (float)FugitiveManager.Days);

    public void OnMissionCompleted() => ReportAchievement(ATrueVornik, Missions.ComputeCompletion());

    static bool HasEarnedPerk(UpgradableObject item) =>
        item.IsUnlocked && item.perks.Exists(perk => perk.unlockLevel > 1 && perk.unlockLevel <= item.GetRealCurrentLevel());

    void ReportCollectorAchievements()
    {
        for (var tier = 1; tier <= 5; tier++)
            ReportAchievement(Collector + (tier - 1), Inventory.GetUnlockedItemsOfTier(tier).Count / collectorThreshold);
        var artefacts = Inventory.GetUnlockedObjectCountOfType(ItemType.Artefact);
        if (artefacts >= 1) ReportAchievement(ArtefactOwner, 1);
        if (artefacts >= 30) ReportAchievement(ArtefactDealer, artefacts / 30f);
        if (artefacts >= 60) ReportAchievement(BlackMarket, artefacts / 60f);
    }

    void ReportSkillAchievements() =>
        ReportAchievement(UnlockedNLoaded, Inventory.abilities.Count(ability => ability.IsUnlocked) / (float)Inventory.abilities.Length);

    void CountArtefactUpgrades()
    {
        if (Inventory.artefacts.Any(artefact => artefact.currentLevel > 1)) ReportAchievement(Tinker, 1);
        var high = Inventory.artefacts.Count(artefact => artefact.currentLevel >= HighArtefactLevel);
        if (high == 0) return;
        ReportAchievement(Completionist, 1);
        ReportAchievement(CompleteCollection, high / 25f);
    }

    void EvolveHandler()
    {
        float stage = Game.evolutionStage;
        if (stage <= 1) return;
        ReportAchievement(TheNextStep, 1);
        ReportAchievement(StillJustAFish, stage / 5);
        ReportAchievement(SomeKindOfLandAnimal, stage / 10);
        ReportAchievement(StartingToWalk, stage / 25);
        ReportAchievement(FinallyHuman, stage / 100);
    }
}
