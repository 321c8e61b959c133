using static Vorniks.CurrentMode;

namespace Vorniks;

// What the battle's own buttons do, and the messages of every door. A feature's buttons stand in its folder.
partial class GameplayScene
{
    public void OnRetentionButton()
    {
        if (RefusesWithoutNetwork()) return;
        SoundManager.Instance.PlayInterfaceTapSound();
        RetentionScreen.Spawn(fugitiveOn: false);
        AnalyticsManager.Instance.SendMissionUpdate("check_missions");
    }

    public void OnFightBossButton()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        if (TutorialManager.Instance.TutorialPending(Lesson.FightBoss)) Lesson.Complete(Lesson.FightBoss);
        GameManager.Instance.currentLevel?.GoToBoss();
    }

    public void OnLeaveFightButton()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        var game = GameManager.Instance;
        // A fight that is won only waits for its loot to land. Leaving it must not cost the prize.
        if (game.currentLevel is { levelObjectiveFulfilled: true }) game.GoToNextLevel();
        else if (IsFugitive)
        {
            if (game.previousGameMode == GameMode.Tournament) game.PlayTournament();
            else game.PlaySinglePlayer();
            game.previousGameMode = GameMode.SpecialEvent;
            RetentionScreen.Spawn(fugitiveOn: true);
        }
        else if (IsHunt) game.LeaveBossChallenge();
    }

    public void ShowInfo(string titleKey, string textKey, Action<bool>? closed = null) =>
        confirmationWindow.ShowWithTitle(Locale.GetString(titleKey).ToUpperInvariant(), Locale.GetString(textKey), infoOnly: true, closed);

    /// <summary>True, and the player is told why, without a connection or with a wrong clock.</summary>
    public bool RefusesWithoutNetwork()
    {
        var network = NetworkWatcher.Instance;
        if (network.IsClockTrusted) return false;
        if (network.IsTimeTampered()) ShowInfo("TIME_ERROR", "FEATURE_LOCKED_TAMPERED");
        else ShowInfo("ERROR", "FEATURE_LOCKED_NETWORK");
        return true;
    }
}
