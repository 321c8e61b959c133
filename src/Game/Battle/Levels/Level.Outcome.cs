using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// Winning and losing a level, and reporting it to analytics.
partial class Level
{
    const int ScoreLostByDeath = 5;

    /// <summary>Marks the level as won. The next one starts when the last reward has been collected.</summary>
    public void FinishLevel()
    {
        levelObjectiveFulfilled = true;
        // If the minion kills the fugitive while the hero is still falling, the banner is already announcing a defeat.
        if (IsFugitive) Scene.levelText.StopAnimation();
        SendAnalytics();
        Game.UpdateMonsterIndexForCurrentGameType(++monsterCursor);
        GameCenterManager.Instance.SendScores();
        Scene.blockBLupdate = true;
        Saves.SaveToFileWithMaxFrequency();
    }

    /// <summary>Stops the level until the player tries again or leaves. A level that is won stays won, even if the hero dies.</summary>
    public void FailLevel()
    {
        if (levelObjectiveFulfilled || IsDuel && GetCurrentMonster() is { IsFalling: true }) return;
        levelFailed = true;
        if (IsHunt)
        {
            Hunts.bossLifeAfterDefeat = GetCurrentMonster()?.GetHealthRatio();
            Analytics.SendGuildFightResultEvent(false);
        }
        if (IsBounty)
        {
            Analytics.SendLevelFailedEvent(location.monsterLevel, monsterCursor + 1);
            OfferHelp(++Game.deathsAtCurrentBounty);
        }
        if (RuleActive("death_rank") && Arena.currentTournament is { } tournament)
            tournament.currentScore = Math.Max(tournament.currentScore - ScoreLostByDeath, 0);

        CleanupBulletObjects();
        Scene.UpdateFightButtonVisibility();
        Saves.SaveToFileWithMaxFrequency();
    }

    // After the second defeat in a bounty, a tutorial explains how to gain levels, or how to evolve. Each is shown three times at most.
    static void OfferHelp(int defeats)
    {
        Tutorials.hasToGrow = true;
        if (defeats != 2) return;

        var levelsToGain = Inventory.GetMaxLevelDifference();
        var record = Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached);
        if (Tutorials.skillPointsHelperTutorialOccurences <= 2 && levelsToGain > 2 && record < 200)
            Tutorials.skillPointsHelperTutorialPending = true;
        else if (Tutorials.evolutionHelperTutorialOccurences <= 2 && levelsToGain <= 4 && record < 500
            && Game.GetEvolutionRewardsTierForCurrentLevel() > 0)
            Tutorials.evolutionHelperTutorialPending = true;
    }

    static void ReportStart()
    {
        if (Game.StartGameTutorialInProgress) return;
        if (IsFugitive) Analytics.SendFugitiveStartEvent();
        if (!IsBounty) return;
        Analytics.SendLevelStartEvent();
        Analytics.SendBountyStartEvent();
    }

    void SendAnalytics()
    {
        if (IsFugitive && Fugitives.GetCurrent() is { } fugitive)
            Analytics.SendFugitiveKilledEvent(Game.DisplayLevel, Game.evolutionStage, fugitive.GetReward(), Fugitives.currentDay);
        if (!IsBounty || numberOfMonsters <= 1 || Game.StartGameTutorialInProgress) return;

        var condition = boss is { monsterElement: not (ElementType.Common or ElementType.None) }
            ? InventoryManager.ElementStringFromElementType(boss.monsterElement)
            : null;
        Analytics.SendLevelCompletedEvent();
        Analytics.SendBountyCompletedEvent(Game.evolutionStage, Game.DisplayLevel, Game.StageTaps, Game.MinionsKilled, Game.StageTime,
            Game.LivesLostCount, Game.CreditsDroppedSinglePlayer, Game.AbilitiesUsed, condition);
        Game.StageTaps = Game.MinionsKilled = Game.LivesLostCount = 0;
        Game.StageTime = 0;
        Game.CreditsDroppedSinglePlayer = 0;
        Game.AbilitiesUsed = [];
    }
}
