/*
 * Joins and fights the current tournament, and later collects what it and the live event have
 * brought. PlayTournament switches the game to the arena and back to the player's own run, all
 * within one sitting. CollectPrizes comes earlier in a sitting than PlayTournament, so it deals
 * with what ended before. Both charge the player's time through Spend.
 */
namespace Vorniks.Balance;

// Tournaments and live events. The player collects their prizes at the start of a later sitting.
partial class SimulatedPlayer
{
    const int DefeatsThatEndATournament = 3;
    const double SecondsForAnAnswer = 2;

    void PlayTournament()
    {
        if (!Game.IsFeatureUnlocked("tournament")) return;
        if (Arena.currentTournament is not { status: TournamentStatus.Active, TournamentJoined: false } tournament) return;
        Spend(SecondsToOpenAndClose + SecondsToRead);
        Arena.JoinCurrentTournament();
        game.PlayUntil(() => !Arena.IsJoining);
        // Joining can end without success, and then the player just goes on with the normal run.
        if (!tournament.TournamentJoined) return;

        Game.PlayTournament();
        DressForTheFight();
        var best = 0;
        var defeats = 0;
        var level = Game.currentLevel;
        // Counts the defeats since the last new best score, not all of them. With a best of 12 and
        // two defeats, reaching 13 sets the count back to 0.
        while (SecondsLeft > 0 && defeats < DefeatsThatEndATournament && tournament.status == TournamentStatus.Active)
        {
            Act();
            if (tournament.currentScore > best) (best, defeats) = (tournament.currentScore, 0);
            // A defeat counts only once the failed level has been replaced by another, so that it
            // is not counted again with every Act.
            if (level != Game.currentLevel && level is { levelFailed: true }) defeats++;
            level = Game.currentLevel;
        }
        AnswerWindows();
        Scene.OnSinglePlayerButton();

        // If the tournament has ended meanwhile, its results cover the battle and pause it until they are closed.
        TournamentWindow.OnBackPressed();
        DressForTheFight();
    }

    void CollectPrizes()
    {
        Spend(SecondsForAnAnswer);
        AnswerWindows();
        CollectTournament();
        CollectLiveEvent();
    }

    void CollectTournament()
    {
        if (Arena.currentTournament is not { TournamentJoined: true, serverStatus: TournamentStatus.Closed } tournament) return;
        Note(Happening.Tournament, $"{tournament.currentScore} rounds", tournament.currentRank);
        Scene.OnTournamentButton();
        // Other windows can lie over the results, so each round answers those first and then tries
        // the button. The limit turns a window that won't close into an error instead of an
        // endless loop.
        for (var taps = 0; TournamentWindow.Visible; taps++)
        {
            if (taps > MostTapsOnAWindow) throw new TimeoutException("The results of a tournament cannot be collected.");
            Spend(SecondsToRead);
            AnswerWindows();
            (TournamentWindow.Current as TournamentCompleteWindow)?.OnCollectRewardButton();
        }
        Spend(SecondsForAnAnswer);
        AnswerWindows();
    }

    void CollectLiveEvent()
    {
        if (Events.currentEvent is not { HasPrize: true } ended) return;
        Note(Happening.LiveEvent, $"{ended.GetPlayerScore()} points", ended.GetPlayerRank());
        Spend(SecondsToOpenAndClose + SecondsToRead);
        Events.OnCollectRewards();
        AnswerWindows();
    }
}
