using static Vorniks.CurrentMode;

namespace Vorniks;

// Whether something may open, point or speak by itself. An idle game is left alone for hours, and a window would stop it.
partial class GameplayScene
{
    const float SecondsOfPresence = 5, LongWait = 60, LongRead = 5 * 60;

    double lastSeen, lastTap = double.MinValue;
    float waited;
    bool hasWaitedLong, knowsAutoContinue;

    /// <summary>
    /// A window may open over the fight: he has just started the game, come back to it or tapped something. Not while he taps, for it would
    /// take the click that he has begun, and be answered unseen by the next.
    /// </summary>
    public bool MayOpenWindow => IsFightAtEase && IsPlayerThere && HasPaused;

    /// <summary>
    /// The same for a reward. Many never pause, so the moment between two monsters will do, and one that closes by itself needs nobody.
    /// </summary>
    public bool MayShowReward => MayOpenWindow || IsFightAtEase && (Game.autoContinue || IsPlayerThere && IsBetweenMonsters);

    /// <summary>A hand may lead away from the fight.</summary>
    public bool MayLeadAway => !IsBattleCovered && !IsDuel && !IsFacingBoss && !levelText.GivesAdvice;

    /// <summary>His bubble would cover the alien or a banner, or stand beside the words of a hand. What he says first comes before those.</summary>
    public bool MayMinionSpeak => !levelText.animationInProgress && !bossText.Active && (InStartTutorial
        || !Game.bonusMonster.isAlive && !tutorialPointer.Visible && !evolutionPointer.Visible
        && inventoryScreen.tutorialPointer is not { Visible: true });

    /// <summary>The game runs on, or a window that has opened by itself stands there, and for long not even the mouse has moved.</summary>
    public bool IsNobodyThere => SecondsUntouched >= LongWait;

    /// <summary>
    /// With Auto-continue, pages and questions that the player has left open must not cost a night: they close, and a question answers No.
    /// </summary>
    public bool GoesOnAlone => Game.autoContinue && SecondsUntouched >= LongRead;

    bool HasPaused => Time.Now - lastTap > TapGuard.SecondsOfPause;

    bool IsPlayerThere => Time.Now - lastSeen < SecondsOfPresence;

    bool IsBattleCovered => IsHeaderShown || ModalWindowActive();

    /// <summary>
    /// News may open: he has just touched something, or the fight stands still for him. With Auto-continue that is a page that he reads, and
    /// no gift that closes by itself.
    /// </summary>
    bool MayTell => IsHeaderShown || GameplayPaused
        ? !Game.autoContinue || !IsNobodyThere && !IsWaitingForTap
        : IsFightAtEase && SecondsUntouched < SecondsOfPresence;

    bool IsFightAtEase => Input.Fingers == 0 && !IsBattleCovered && !IsDuel && !IsFacingBoss && !levelText.GivesAdvice;

    // Where there are only bosses, there is no better moment.
    static bool IsFacingBoss => Game.currentLevel is { levelFailed: false, numberOfMonsters: > 1 } level
        && level.GetCurrentMonster() is { monsterType: MonsterType.Boss };

    static bool IsBetweenMonsters =>
        Game.currentLevel?.GetCurrentMonster() is { IsDead: true } or { IsInitializing: true, IsFalling: false };

    double LastTouched => Math.Max(lastSeen, Input.LastUsed);

    double SecondsUntouched => Time.Now - LastTouched;

    /// <summary>News that can wait, in the window that everybody shares.</summary>
    public void Tell(string title, string message) => StartRoutine(TellWhenPlayerIsThere(
        () => confirmationWindow.ShowWithTitle(title, message, infoOnly: true, isNews: true)));

    /// <summary>A routine for a window with news. It opens again if it has closed by itself, before he touched anything.</summary>
    /// <param name="hasChoice">A stray tap would decide something, so it opens only in a pause of the taps.</param>
    public IEnumerator<Wait> TellWhenPlayerIsThere(Action tell, bool hasChoice = false)
    {
        double told;
        do
        {
            while (!MayTell || hasChoice && !HasPaused) yield return Wait.NextFrame;
            tell();
            told = Time.Now;
            do yield return Wait.NextFrame;
            while (LastTouched <= told && ModalWindowActive());
        }
        while (LastTouched <= told);
    }

    void NoticePlayer(float seconds)
    {
        var taps = Input.Pressed || Input.BackPressed;
        if (taps) lastTap = Time.Now;
        if (taps || Loading)
        {
            hasWaitedLong |= waited > LongWait;
            (lastSeen, waited) = (Time.Now, 0);
        }
        else if (!knowsAutoContinue && !Game.autoContinue && IsWaitingForTap) waited += seconds;
    }
}
