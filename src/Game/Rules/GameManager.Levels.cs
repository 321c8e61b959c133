using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// What happens after a level is won or lost.
partial class GameManager
{
    const int DisplayLevelsInBounty = 5;

    public int deathsAtCurrentBounty;
    public bool bossReached;

    /// <summary>The display level at which a boss last appeared.</summary>
    public int levelOfLastBoss;

    /// <summary>True while the banner of a level is shown. Abilities and the alien's timer are paused until it is gone.</summary>
    public bool IsAnnouncingLevel { get; set; }

    /// <summary>The number of the current boss in single player, from 1; 0 only before the very first level.</summary>
    public int BountyLevel
    {
        get;
        set
        {
            if (value != field)
            {
                deathsAtCurrentBounty = 0;
                Tutorials.WithdrawHelp();
            }
            field = value;
            if (maxBountyLevelReached >= value) return;
            maxBountyLevelReached = value;
            Achievements.SendMaxLevel(GetDisplayLevelForBountyLevel(maxBountyLevelReached));
        }
    }

    /// <summary>The player's record. It stops growing at <see cref="forcedMaxLevel"/>, even if the player gets further.</summary>
    public int maxBountyLevelReached
    {
        get;
        set => field = forcedMaxLevel >= 1 && forcedMaxLevel < GetDisplayLevelForBountyLevel(value)
            ? forcedMaxLevel / DisplayLevelsInBounty + 1
            : value;
    }

    public void GoToNextLevel()
    {
        UpdateMonsterIndexForCurrentGameType(0);
        EndLevel();
        switch (currentGameMode)
        {
            case GameMode.SinglePlayer:
                GoToNextBounty();
                break;
            case GameMode.SpecialEvent:
                currentSpecialEventLocation = null;
                Fugitives.OnTodaysFugitiveKilled();
                PlaySinglePlayer();
                RetentionScreen.Spawn(fugitiveOn: true);
                break;
            case GameMode.Tournament:
                currentTournamentLocation = null;
                GenerateTournamentLocation();
                StartLevelInLocation(currentTournamentLocation);
                break;
            case GameMode.BossChallenge:
                UnbindBossChallenge();
                ShowGuildBattlePage();
                Sound.PlayTriumphSound();
                break;
        }
        Scene.blockBLupdate = false;
    }

    /// <summary>Rolls the dice again on every call.</summary>
    public bool ShouldSkipLevel() =>
        IdleMode.Instance.Active && currentGameMode is GameMode.SinglePlayer or GameMode.Tournament
        && HasNode("Phasing") && NodeValue("Phasing") >= CommonUtils.GetRandomChance();

    /// <summary>
    /// Resumes a bounty at the start of the display level or, if the boss has already appeared, at the monster before him. Boss hunts are
    /// not retried.
    /// </summary>
    public void RetryLevel()
    {
        EndLevel();
        if (IsHunt) return;

        if (!IsBounty) UpdateMonsterIndexForCurrentGameType(0);
        else if (bossReached && currentSinglePlayerLocation is { } bounty)
            monsterIndexSinglePlayer = Math.Max(bounty.numberOfMonsters - 2, 0);
        else monsterIndexSinglePlayer -= monsterIndexSinglePlayer % nbMonstersInDisplayLevel;
        StartLevelInLocation(GetCurrentLocation());
    }

    void GoToNextBounty()
    {
        var tierBefore = GetEvolutionRewardsTierForCurrentLevel();
        BountyLevel++;
        if (ShouldSkipLevel()) BountyLevel++;
        if (GetEvolutionRewardsTierForCurrentLevel() > tierBefore) NotificationCenter.PostNotification("evolutionTierIncrease");

        ForgetBounty();
        bossReached = false;
        GenerateSinglePlayerLocation();
        StartLevelInLocation(currentSinglePlayerLocation);
    }

    void ForgetBounty() => (currentSinglePlayerLocation, singlePlayerBountyInProgress) = (null, null);
}
