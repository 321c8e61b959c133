/*
 * Changes the state of the arena and the boss hunt directly, for the buttons of the cheat windows.
 * The public methods are the button actions; they leave the updating of labels to the button that
 * calls them. Changes of the arena's rank or rule set also set Arena.forceRefresh, while a new
 * challenge or rule value goes through RestartHunt.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// Cheats for the arena and the boss hunt.
partial class CheatsBase
{
    protected const int LastArenaRank = 100;
    const int HighestHuntTier = 5;

    /// <summary>
    /// Null if the index lies outside the list; the buttons for wins then do nothing.
    /// </summary>
    static ArenaTier? BestTier => Arena.arenaTiers.ElementAtOrDefault(Arena.GetMaxUnlockedArenaTierIndex());
    static ChallengeModel? Challenge => Hunts.currentChallenge;

    /// <summary>True if the buttons "Prev" and "Next" step through the stages of a hunt, false if through the arena's rule sets.</summary>
    static bool StepsThroughHunts => Game.currentGameMode is GameMode.SinglePlayer or GameMode.BossChallenge;

    public void OnArenaPointIncrease() => Arena.arenaPoints += 10;
    public void OnArenaPointDecrease() => Arena.arenaPoints = Math.Max(0, Arena.arenaPoints - 10);
    public void OnNbWinsIncrease() => BestTier?.nbWins += 1;
    /// <summary>
    /// The right side is evaluated only if BestTier isn't null, so reading nbWins there needs no
    /// check.
    /// </summary>
    public void OnNbWinsDecrease() => BestTier?.nbWins = Math.Max(0, BestTier.nbWins - 1);
    public void OnArenaModelPrev() => StepModel(-1);
    public void OnArenaModelNext() => StepModel(1);

    /// <summary>
    /// Saves last, so that the file holds both changes.
    /// </summary>
    public void OnTournamentReset()
    {
        Arena.DropTournament();
        Arena.lastestTournamentCloseDate = default;
        Saves.SaveToFile(forceRemoteSave: false);
    }

    public void OnChallengeTierIncrease() => ChangeHuntTier(1);
    public void OnChallengeTierDecrease() => ChangeHuntTier(-1);
    public void OnChallengeBossLifeIncrease() => Challenge?.bossLife += 10;
    public void OnChallengeBossLifeDecrease() => Challenge?.bossLife -= 10;
    public void OnChallengeHeroLifeIncrease() => Challenge?.heroLife += 1;
    public void OnChallengeHeroLifeDecrease() => Challenge?.heroLife -= 1;
    public void OnChallengeParamIncrease(int paramIndex) => ChangeRule(paramIndex, 1);
    public void OnChallengeParamDecrease(int paramIndex) => ChangeRule(paramIndex, -1);
    public void OnChallengeResetTimer() => Hunts.currentBossHunt?.timer.ResetTimer();

    protected static void SetArenaEndRank(int rank)
    {
        Flags.arenaEndRank = rank;
        Arena.forceRefresh = true;
    }

    /// <summary>
    /// Index 0 stands for the default rules, so the models count from 1.
    /// </summary>
    static string ModelName() => StepsThroughHunts ? $"{Hunts.currentChallengeId}"
        : Flags.arenaModelIndex is >= 1 and var index ? $"{Arena.GetTournamentModelForIndex(index)} ({index})" : "default (0)";

    /// <summary>
    /// Rules are addressed by their position among the dictionary's keys. Null means no challenge
    /// or no rule at that position.
    /// </summary>
    static string? RuleAt(int index) => Challenge?.rules.Keys.ElementAtOrDefault(index);

    static void StepModel(int step)
    {
        if (!StepsThroughHunts)
        {
            // The upper limit is Count, not Count - 1, because 0 is the default: three models give
            // the indices 0 to 3.
            Flags.arenaModelIndex = Math.Clamp(Flags.arenaModelIndex + step, 0, Arena.tournamentModels.Count);
            Arena.forceRefresh = true;
            return;
        }
        if (step > 0) Hunts.GetNextChallenge();
        else Hunts.GetPreviousChallenge();
        RestartHunt();
    }

    static void ChangeHuntTier(int delta)
    {
        Flags.localChallengeTier = Math.Clamp(Flags.localChallengeTier + delta, 0, HighestHuntTier);
        Hunts.ResetCurrentChallengeModel();
    }

    static void ChangeRule(int index, int delta)
    {
        if (RuleAt(index) is not { } rule) return;
        // A rule that was found implies a challenge, hence the "!". Values stop at 0.
        Hunts.SetValueForRule(rule, Math.Max(0, Challenge!.rules[rule] + delta));
        RestartHunt();
    }

    /// <summary>
    /// Outside a hunt the change is kept but no fight starts.
    /// </summary>
    static void RestartHunt()
    {
        if (IsHunt) Game.PlayBossChallenge();
    }
}
