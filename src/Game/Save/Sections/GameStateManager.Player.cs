namespace Vorniks;

// Who the player is, how he likes the game, and how far he has come.
partial class GameStateManager
{
    static GameManager Game => GameManager.Instance;

    static void KeepMonsterDifficultyParameters(SaveFields save)
    {
        // The first saves hold this factor under the short key; all later ones have a marker there.
        const string FirstKey = "lifeBaseMultiplierCached";
        save.Write(FirstKey, "errorHappenedOops");
        save.Keep(save.Find(FirstKey).IsNumber ? FirstKey : "lifeBaseMultiplierCachedEx", ref Game.lifeBaseMultiplierCached);
        save.Keep("dpsBaseMultiplierCached", ref Game.dpsBaseMultiplierCached);
        save.Keep("lifeEvolutionMultiplierCached", ref Game.lifeEvolutionMultiplierCached);
        save.Keep("dpsEvolutionMultiplierCached", ref Game.dpsEvolutionMultiplierCached);
        const double NotChosen = GameManager.AdditionalMultiplierNotChosen;
        save.KeepNumbered("additionalDPSMultipliersCached_", Game.additionalDPSMultipliersCached, NotChosen);
        save.KeepNumbered("additionalLifeMultipliersCached_", Game.additionalLifeMultipliersCached, NotChosen);
    }

    static void KeepSettings(SaveFields save)
    {
        const int NormalVolume = 2;
        var (game, reminders, cloud) = (Game, NotificationsManager.Instance, CloudSaveManager.Instance);

        // First, so that all texts made from here on are in the player's language.
        save.Keep("language", Locale.GetCurrentLocale(), Locale.SetLocale);
        save.Keep("soundVolume", ref game.soundVolume, NormalVolume);
        save.Keep("musicVolume", game.musicVolume != 0, on => game.musicVolume = on ? NormalVolume : 0, true);
        save.Keep("autoContinue", ref game.autoContinue);
        save.Keep("batterySaveMode", game.batterySaveMode, on => game.batterySaveMode = on);
        save.Keep("notificationsEnabled", reminders.ApplicationNotificationsEnabled,
            on => reminders.ApplicationNotificationsEnabled = on, true);
        save.Keep("cloudSaveEnabled", cloud.Enabled, on => cloud.Enabled = on);
        save.Keep("promptShown1", ref cloud.promptShown1);
        save.Keep("promptShown2", ref cloud.promptShown2);
        save.KeepDateObject("lastCloudSaveLogout", ref cloud.lastLogout);
        save.Keep("notificationsRejected", ref reminders.systemNotificationRejected);
        save.Keep("showNotificationPrompt", reminders.ShowNotificationPrompt, on => reminders.ShowNotificationPrompt = on);
    }

    static void KeepConsent(SaveFields save) => save.Keep("gdpr_prompt_accepted", ref Instance.gdprAccepted);

    static void KeepRatingData(SaveFields save)
    {
        save.Keep("ratingScreenShownTimes", ref Game.ratingScreenShownTimes);
        save.Keep("ratingGiven", ref Game.ratingGiven);
    }

    static void KeepAchievementsData(SaveFields save)
    {
        save.Keep("nbTaps", Game.NbTaps, taps => Game.NbTaps = taps);
        save.Keep("achieve_nbBounties", ref AchievementManager.Instance.nbBounties);
        save.Keep("achieve_forceRecheck", ref AchievementManager.Instance.forceRecheck, true);
    }

    static void KeepPlayerProgress(SaveFields save)
    {
        var game = Game;
        save.Keep("evolutionStage", ref game.evolutionStage, 1);
        save.Keep("stageResetCount", ref game.stageResetCount);
        save.Keep("bountyLevel", game.BountyLevel, level => game.BountyLevel = level == 0 && Cheats.Instance.skipTutorial ? 1 : level);
        save.Keep("maxBountyLevelReached", game.maxBountyLevelReached, level => game.maxBountyLevelReached = level);
        save.Keep("nickname", game.nickname, name => game.nickname = BadWordFilter.ReplaceAll(name), "");
        save.Keep("avatarId", ref game.avatarId, "Generic Armor 1");
        save.Keep("monsterIndexSinglePlayer", ref game.monsterIndexSinglePlayer);
        save.Keep("monsterIndexSpecialEvent", ref game.monsterIndexSpecialEvent);
        save.Keep("monsterIndexTournament", ref game.monsterIndexTournament);
        save.Keep("nbRegularBountiesShown", ref game.nbRegularBountiesShown);
        save.Keep("lastElementBounty", ref game.lastElementBounty);
        save.Keep("singlePlayerBountyInProgress", ref game.singlePlayerBountyInProgress, "");
        save.Keep("abilitiesResetCompensationShown", ref game.abilitiesResetCompensationShown);
        if (save.IsLoading) game.bossReached = false;
    }

    static void KeepTutorialStatus(SaveFields save) => save.KeepDictionary("tutorialStatus", TutorialManager.Instance.tutorialStatus);

    static void KeepAnalyticsData(SaveFields save)
    {
        var game = Game;
        save.Keep("stageTaps", game.StageTaps, taps => game.StageTaps = taps);
        save.Keep("minionsKilled", game.MinionsKilled, kills => game.MinionsKilled = kills);
        save.Keep("stageTime", game.StageTime, seconds => game.StageTime = seconds);
        save.Keep("livesLostCount", game.LivesLostCount, lives => game.LivesLostCount = lives);
        save.Keep("creditsDroppedSinglePlayer", game.CreditsDroppedSinglePlayer, credits => game.CreditsDroppedSinglePlayer = credits);
        save.KeepDictionary("abilitiesUsed", game.AbilitiesUsed);
        save.Keep("creditsDroppedMultiPlayer", game.CreditsDroppedMultiPlayer, credits => game.CreditsDroppedMultiPlayer = credits);
    }

    static void KeepTPSData(SaveFields save)
    {
        save.Keep("tpsTapsMinions", ref Game.nbTapsMinions);
        save.Keep("tpsTapsBosses", ref Game.nbTapsBosses);
        save.Keep("tpsTimeMinions", ref Game.timeMinions);
        save.Keep("tpsTimeBosses", ref Game.timeBosses);
    }
}
