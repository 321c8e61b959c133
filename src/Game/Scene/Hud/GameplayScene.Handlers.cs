using static Vorniks.CurrentMode;

namespace Vorniks;

// Handles the battle's own buttons, and has the messages that all buttons share. The buttons of each feature are handled in its own folder.
partial class GameplayScene
{
    public void OnRetentionButton()
    {
        if (RefusesWithoutNetwork()) return;
        Sound.PlayInterfaceTapSound();
        RetentionScreen.Spawn(fugitiveOn: false);
        Analytics.SendMissionUpdate("check_missions");
    }

    public void OnFightBossButton()
    {
        Sound.PlayInterfaceTapSound();
        Lesson.CompleteIfPending(Lesson.FightBoss);
        Game.currentLevel?.GoToBoss();
    }

    public void OnLeaveFightButton()
    {
        Sound.PlayInterfaceTapSound();
        // A fight that is won is only waiting for its loot to land. Leaving it must not cost the player the prize.
        if (Game.currentLevel is { levelObjectiveFulfilled: true }) Game.GoToNextLevel();
        else if (IsFugitive)
        {
            if (Game.previousGameMode == GameMode.Tournament) Game.PlayTournament();
            else Game.PlaySinglePlayer();
            Game.previousGameMode = GameMode.SpecialEvent;
            RetentionScreen.Spawn(fugitiveOn: true);
        }
        else if (IsHunt) Game.LeaveBossChallenge();
    }

    public void ShowInfo(string titleKey, string textKey, Action<bool>? closed = null, bool isNews = false) => confirmationWindow
        .ShowWithTitle(Locale.GetString(titleKey).ToUpperInvariant(), Locale.GetString(textKey), infoOnly: true, closed, isNews);

    /// <summary>Returns true, and tells the player why, if there is no connection or the clock is wrong.</summary>
    public bool RefusesWithoutNetwork()
    {
        if (Network.IsClockTrusted) return false;
        if (Network.IsTimeTampered()) ShowInfo("TIME_ERROR", "FEATURE_LOCKED_TAMPERED");
        else ShowInfo("ERROR", "FEATURE_LOCKED_NETWORK");
        return true;
    }
}
