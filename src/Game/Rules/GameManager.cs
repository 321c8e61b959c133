namespace Vorniks;

/// <summary>
/// The rules of the game and the player's progress, with a file for each topic. This file has the player's identity, the settings, the
/// display level and the last step of starting the game.
/// </summary>
public sealed partial class GameManager : Manager<GameManager>
{
    public string nickname = "";
    public string avatarId = "Generic Armor 1";

    /// <summary>True if the player comes from an older version whose saved game could not be carried over.</summary>
    public bool oldSavePresent;

    /// <summary>If true, the game continues by itself after a lost level and on reward screens.</summary>
    public bool autoContinue;

    public readonly int autoContinueTime = 3, autoContinueTimeChest = 5;
    public bool alienAdsEnabled = true;

    /// <summary>0 (off) to 3.</summary>
    public int soundVolume;

    /// <summary>Only set in a new game.</summary>
    public Tutorial? startGameTutorial;

    /// <summary>0 (off) to 3. Raising it does not start the music.</summary>
    public int musicVolume
    {
        get;
        set
        {
            field = value;
            if (value == 0) Sound.StopMusic();
        }
    }

    public bool batterySaveMode
    {
        get;
        set => World.Current.SavesBattery = field = value;
    }

    public bool StartGameTutorialInProgress => startGameTutorial is { TutorialInProgress: true };

    /// <summary>The most monsters in one bounty.</summary>
    public int nbMonstersMax => 50;

    public int nbMonstersInDisplayLevel => 10;

    /// <summary>The level that the player sees. It rises every ten monsters; <see cref="BountyLevel"/> rises with every boss.</summary>
    public int DisplayLevel => GetDisplayLevelForBountyLevel(BountyLevel) + monsterIndexSinglePlayer / nbMonstersInDisplayLevel;

    /// <summary>The display level at the first monster of a bounty.</summary>
    /// <param name="stage">0 or less means the current stage. Only in stage 1 do bounties start short and get longer.</param>
    public int GetDisplayLevelForBountyLevel(int bountyLevel, int stage = 0)
    {
        if ((stage > 0 ? stage : evolutionStage) != 1) return 1 + DisplayLevelsInBounty * (bountyLevel - 1);

        var level = 1;
        for (var beaten = 0; beaten < bountyLevel - 1; beaten++)
        {
            var monsters = (int)(nbMonstersInitial + nbMonstersIncrement * beaten);
            if (monsters >= nbMonstersMax && nbMonstersIncrement >= 0) return level + DisplayLevelsInBounty * (bountyLevel - 1 - beaten);
            level += Math.Min(monsters, nbMonstersMax) / nbMonstersInDisplayLevel;
        }
        return level;
    }

    /// <summary>The last step of starting the game: grants what was earned while the player was away, and begins the fight.</summary>
    public void Load()
    {
        InitNotifications();
        // If the player quit in the middle of the welcome tutorial, it starts over and needs its monster again.
        if (BountyLevel == 0) (startGameTutorial, monsterIndexSinglePlayer) = (new Tutorial(), 0);
        CheckOfflineProgress(false);
        CheckDailyBonuses();

        // After a start or a pause the clock is only trusted once the network has answered.
        Observe(NetworkWatcher.ClockChecked, CheckDailyBonuses);
        PlaySinglePlayer();
        Sound.PlayMusic();
    }
}
