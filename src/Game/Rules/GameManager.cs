namespace Vorniks;

/// <summary>
/// The rules of the game and the player's progress through it, a file a chapter. This one holds who the player is, the settings,
/// the level that is shown, and the last step of the start.
/// </summary>
public sealed partial class GameManager : Manager<GameManager>
{
    public string nickname = "";
    public string avatarId = "Generic Armor 1";

    /// <summary>The player comes from an older version, whose game could not be carried over.</summary>
    public bool oldSavePresent;

    /// <summary>After a failed level and on reward screens the game goes on by itself.</summary>
    public bool autoContinue;

    public readonly int autoContinueTime = 3, autoContinueTimeChest = 5;
    public bool alienAdsEnabled = true;

    /// <summary>0 (off) to 3.</summary>
    public int soundVolume;

    /// <summary>Only a new game has one.</summary>
    public Tutorial? startGameTutorial;

    /// <summary>0 (off) to 3. Turning it up starts no music.</summary>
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

    /// <summary>The level that the player sees: it counts tens of monsters, where <see cref="BountyLevel"/> counts bosses.</summary>
    public int DisplayLevel => GetDisplayLevelForBountyLevel(BountyLevel) + monsterIndexSinglePlayer / nbMonstersInDisplayLevel;

    /// <summary>The level shown at a bounty's first monster.</summary>
    /// <param name="stage">0 or less is the current one. Only in stage 1 do bounties begin short and grow.</param>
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

    /// <summary>The last step of the start: what was earned while away is counted, and the fight begins.</summary>
    public void Load()
    {
        InitNotifications();
        // A welcome that was left half way begins anew, and needs its monster again.
        if (BountyLevel == 0) (startGameTutorial, monsterIndexSinglePlayer) = (new Tutorial(), 0);
        CheckOfflineProgress(false);
        CheckDailyBonuses();

        // After a start or a pause the clock is only trusted once the network has answered.
        Observe(NetworkWatcher.ClockChecked, CheckDailyBonuses);
        PlaySinglePlayer();
        Sound.PlayMusic();
    }
}
