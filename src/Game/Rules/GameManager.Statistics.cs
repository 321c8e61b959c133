namespace Vorniks;

// Statistics about how the player plays.
partial class GameManager
{
    const int TapsBetweenReports = 1000;

    /// <summary>Totals over all fights, counted separately for bosses and for all other monsters. Times are in seconds.</summary>
    public double nbTapsMinions, nbTapsBosses, timeMinions, timeBosses;

    /// <summary>How many times the player has ever tapped.</summary>
    public long NbTaps
    {
        get;
        set
        {
            field = value;
            if (value % TapsBetweenReports == 0) Achievements.OnTapCount(value);
        }
    }

    // These count within one bounty. The level reports and resets them.
    public int StageTaps { get; set; }
    public int MinionsKilled { get; set; }
    public float StageTime { get; set; }
    public int LivesLostCount { get; set; }
    public double CreditsDroppedSinglePlayer { get; set; }
    public Dictionary<string, int> AbilitiesUsed { get; set; } = [];

    /// <summary>Within one tournament.</summary>
    public double CreditsDroppedMultiPlayer { get; set; }

    public void IncrementNbTaps()
    {
        NbTaps++;
        CountForCurrentMonster(1, ref nbTapsBosses, ref nbTapsMinions);
    }

    /// <summary>Called every frame while a level runs. The time after the level's last monster does not count.</summary>
    public void IncrementPlayTime(float delta)
    {
        if (currentLevel is not { levelObjectiveFulfilled: false }) return;
        IdleMode.Instance.Update(delta);
        CountForCurrentMonster(delta, ref timeBosses, ref timeMinions);
    }

    void CountForCurrentMonster(double amount, ref double onBosses, ref double onOthers)
    {
        if (currentLevel?.GetCurrentMonster() is not { } monster) return;
        if (monster.monsterType == MonsterType.Boss) onBosses += amount;
        else onOthers += amount;
    }
}
