/*
 * Moves the player's own state between the running game and a save. One body serves both
 * directions: when the SaveFields is saving, its Keep calls write the current values under their
 * keys, and when it is loading, the same calls overwrite those values with the saved ones, or with
 * a fallback where a key is missing. The version and the save number are only written here. A key
 * must keep its spelling, or existing saves lose the value. Inside a method, the order of lines
 * matters where a later value builds on an earlier one, as with the music volume and the consent.
 */
namespace Vorniks;

// The player's name, settings, consent, progress and statistics.
partial class GameStateManager
{
    /// <summary>
    /// Write returns at once while loading, so each save carries the version of the app that wrote
    /// it, and loading changes nothing here.
    /// </summary>
    static void KeepVersion(SaveFields save) => save.Write(VersionKey, Device.AppVersion);

    static void KeepNumber(SaveFields save) => save.Write(GameSaveRoller.NumberKey, Saves.saveRoller.NextNumber());

    static void KeepMonsterDifficultyParameters(SaveFields save)
    {
        // The first versions of the game saved lifeBaseMultiplierCached under this key. Later versions save it under another key, and only
        // write a marker here.
        const string FirstKey = "lifeBaseMultiplierCached";
        save.Write(FirstKey, "errorHappenedOops");
        // While saving, the map is empty, so Find gives nil and the value goes to the "Ex" key.
        // While loading, a number under the first key marks an old save and is used directly; the
        // text marker is not a number, so the newer key is read instead.
        save.Keep(save.Find(FirstKey).IsNumber ? FirstKey : "lifeBaseMultiplierCachedEx", ref Game.lifeBaseMultiplierCached);
        save.Keep("dpsBaseMultiplierCached", ref Game.dpsBaseMultiplierCached);
        save.Keep("lifeEvolutionMultiplierCached", ref Game.lifeEvolutionMultiplierCached);
        save.Keep("dpsEvolutionMultiplierCached", ref Game.dpsEvolutionMultiplierCached);
        const double NotChosen = GameManager.AdditionalMultiplierNotChosen;
        // The keys count from 1, so the first element is stored as
        // "additionalDPSMultipliersCached_1". The fallback makes a missing entry load as not
        // chosen instead of 0, and the length of the array decides how many keys are visited.
        save.KeepNumbered("additionalDPSMultipliersCached_", Game.additionalDPSMultipliersCached, NotChosen);
        save.KeepNumbered("additionalLifeMultipliersCached_", Game.additionalLifeMultipliersCached, NotChosen);
    }

    static void KeepSettings(SaveFields save)
    {
        // Serves both as the sound volume of a save without that key and as the level that a plain
        // "music on" stands for.
        const int NormalVolume = 2;

        // The language is loaded first, so that all texts that are created from now on are in it.
        save.Keep("language", Locale.GetCurrentLocale(), Locale.SetLocale);
        save.Keep("soundVolume", ref Game.soundVolume, NormalVolume);
        save.Keep("musicVolume", Game.musicVolume != 0, on => Game.musicVolume = on ? NormalVolume : 0, true);
        // Must follow the line above, because its fallback is the volume which that line has just
        // set. A save with only musicVolume = true ends at 2, and one with false at 0. If
        // musicLevel is there as well, say 1, it replaces the 2.
        save.Keep("musicLevel", Game.musicVolume, level => Game.musicVolume = level, fallback: Game.musicVolume);
        save.Keep("autoContinue", ref Game.autoContinue);
        save.Keep("batterySaveMode", Game.batterySaveMode, on => Game.batterySaveMode = on);
        // A save without this key turns notifications on, whereas most switches here fall back to
        // false.
        save.Keep("notificationsEnabled", Reminders.ApplicationNotificationsEnabled,
            on => Reminders.ApplicationNotificationsEnabled = on, true);
        save.Keep("cloudSaveEnabled", Cloud.Enabled, on => Cloud.Enabled = on);
        save.Keep("promptShown1", ref Cloud.promptShown1);
        save.Keep("promptShown2", ref Cloud.promptShown2);
        save.KeepDateObject("lastCloudSaveLogout", ref Cloud.lastLogout);
        save.Keep("notificationsRejected", ref Reminders.systemNotificationRejected);
        save.Keep("showNotificationPrompt", Reminders.ShowNotificationPrompt, on => Reminders.ShowNotificationPrompt = on);
    }

    static void KeepConsent(SaveFields save)
    {
        // Loaded before the condition below, which needs the player's saved answer and not the
        // value from before loading.
        save.Keep("gdpr_prompt_accepted", ref Instance.gdprAccepted);
        // The SDK keeps its own copy of the consent in the preferences. These may be lost, or come from another computer, and the player
        // must not be asked again.
        if (save.IsLoading && Instance.gdprAccepted && !ConsentHelper.Data.IsSet) ConsentHelper.Data.Value = true;
    }

    static void KeepRatingData(SaveFields save)
    {
        save.Keep("ratingScreenShownTimes", ref Game.ratingScreenShownTimes);
        save.Keep("ratingGiven", ref Game.ratingGiven);
    }

    static void KeepAchievementsData(SaveFields save)
    {
        save.Keep("nbTaps", Game.NbTaps, taps => Game.NbTaps = taps);
        save.Keep("achieve_nbBounties", ref Achievements.nbBounties);
        // Falls back to true, so loading a save that lacks this key requests a recheck, while a
        // save that has it keeps its own answer.
        save.Keep("achieve_forceRecheck", ref Achievements.forceRecheck, true);
    }

    static void KeepPlayerProgress(SaveFields save)
    {
        save.Keep("evolutionStage", ref Game.evolutionStage, 1);
        save.Keep("stageResetCount", ref Game.stageResetCount);
        // With the cheat that skips the tutorial, a loaded level of 0 becomes 1; other levels pass
        // unchanged. Saving never runs this setter, so it writes the level as it is.
        save.Keep("bountyLevel", Game.BountyLevel, level => Game.BountyLevel = level == 0 && Cheats.Instance.skipTutorial ? 1 : level);
        save.Keep("maxBountyLevelReached", Game.maxBountyLevelReached, level => Game.maxBountyLevelReached = level);
        // The filter runs on loading only, so a name that came with the save is cleaned before the
        // game shows it. The "" fallback keeps null away from the filter.
        save.Keep("nickname", Game.nickname, name => Game.nickname = BadWordFilter.ReplaceAll(name), "");
        save.Keep("avatarId", ref Game.avatarId, "Generic Armor 1");
        save.Keep("monsterIndexSinglePlayer", ref Game.monsterIndexSinglePlayer);
        save.Keep("monsterIndexSpecialEvent", ref Game.monsterIndexSpecialEvent);
        save.Keep("monsterIndexTournament", ref Game.monsterIndexTournament);
        save.Keep("nbRegularBountiesShown", ref Game.nbRegularBountiesShown);
        save.Keep("lastElementBounty", ref Game.lastElementBounty);
        save.Keep("singlePlayerBountyInProgress", ref Game.singlePlayerBountyInProgress, "");
        save.Keep("abilitiesResetCompensationShown", ref Game.abilitiesResetCompensationShown);
        save.Keep("levelOfLastBoss", ref Game.levelOfLastBoss);
        // This flag has no key in the save. Without the reset, the value from before loading would
        // carry over into the loaded game.
        if (save.IsLoading) Game.bossReached = false;
    }

    static void KeepTutorialStatus(SaveFields save) => save.KeepDictionary("tutorialStatus", Tutorials.tutorialStatus);

    static void KeepAnalyticsData(SaveFields save)
    {
        save.Keep("stageTaps", Game.StageTaps, taps => Game.StageTaps = taps);
        save.Keep("minionsKilled", Game.MinionsKilled, kills => Game.MinionsKilled = kills);
        save.Keep("stageTime", Game.StageTime, seconds => Game.StageTime = seconds);
        save.Keep("livesLostCount", Game.LivesLostCount, lives => Game.LivesLostCount = lives);
        save.Keep("creditsDroppedSinglePlayer", Game.CreditsDroppedSinglePlayer, credits => Game.CreditsDroppedSinglePlayer = credits);
        // Loading empties this dictionary and refills the same instance, so counts that are
        // missing from the save do not survive.
        save.KeepDictionary("abilitiesUsed", Game.AbilitiesUsed);
        save.Keep("creditsDroppedMultiPlayer", Game.CreditsDroppedMultiPlayer, credits => Game.CreditsDroppedMultiPlayer = credits);
    }

    static void KeepTPSData(SaveFields save)
    {
        save.Keep("tpsTapsMinions", ref Game.nbTapsMinions);
        save.Keep("tpsTapsBosses", ref Game.nbTapsBosses);
        save.Keep("tpsTimeMinions", ref Game.timeMinions);
        save.Keep("tpsTimeBosses", ref Game.timeBosses);
    }
}
