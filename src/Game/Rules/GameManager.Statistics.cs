namespace Vorniks;

// What is counted about the way the player plays.
partial class GameManager
{
    const int TapsBetweenReports = 1000;

    /// <summary>Over all bounties, apart for bosses and all other monsters. Times are in seconds.</summary>
    public double nbTapsMinions, nbTapsBosses, timeMinions, timeBosses;

    /// <summary>All taps ever.</summary>
    public long NbTaps
    {
        get;
        set
        {
            field = value;
            if (value % TapsBetweenReports == 0) Achievements.OnTapCount(value);
        }
    }

    // These count within one bounty; the level reports and clears them.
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

    /// <summary>Every frame of a running level. The time after its last monster does not count.</summary>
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
