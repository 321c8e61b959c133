using static Vorniks.CurrentMode;

namespace Vorniks;

// What the battle's own buttons do, and the messages of every door. A feature's buttons stand in its folder.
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
        // A fight that is won only waits for its loot to land. Leaving it must not cost the prize.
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

    /// <summary>True, and the player is told why, without a connection or with a wrong clock.</summary>
    public bool RefusesWithoutNetwork()
    {
        if (Network.IsClockTrusted) return false;
        if (Network.IsTimeTampered()) ShowInfo("TIME_ERROR", "FEATURE_LOCKED_TAMPERED");
        else ShowInfo("ERROR", "FEATURE_LOCKED_NETWORK");
        return true;
    }
}
