using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// Turns taps on the battlefield into shots.
partial class GameplayScene
{
    const int MostFingers = 2, MissesBeforeHint = 8;
    const double SecondsBetweenMissHints = 3600;

    int missesInARow;
    double missHintDue;

    bool IsFieldCovered => inventoryScreen.Visible || madeSettings is { Object.ActiveInHierarchy: true } || IsContestShown;

    bool IsContestShown =>
        madeArenaBackground is { Object.ActiveInHierarchy: true } || Shared.Find<EventView>() is { Object.ActiveInHierarchy: true };

    /// <summary>
    /// Called when the finger goes down, not up, so that the shot is fired in the same frame. Taps that are ignored are not repeated later.
    /// </summary>
    public void OnPointerClick(Touch touch)
    {
        if (Loading) return;
        lastSeen = Time.Now;
        if (Game.currentLevel is not { levelFailed: false } level || IsFieldCovered) return;
        if (TutorialTakesTap(touch.Position) || Input.Fingers > MostFingers) return;

        IdleMode.Instance.OnIdleModeBreakingAction();
        Game.hero.Attack(touch.Position, true, false);
        NoticeMiss(level, touch.Position);
        if (level.GetCurrentMonster() is { GraphicalObject: { } view } && PetJoinsIn()) Game.pet.Attack(view.GetHitPoint());
        if (HuntRuleActive("tap_reset_incremental")) Game.hero.ResetIncremental();
        Game.IncrementNbTaps();
        if (IsBounty) Game.StageTaps++;
    }

    public void TutorialPointerClicked() => tutorialPointer.Hide();

    // The hero shoots wherever the player taps, so players may not notice that they keep missing the monster: a message tells them.
    void NoticeMiss(Level level, Vector2 point)
    {
        if (level.GetCurrentMonster() is not { IsDead: false, IsInitializing: false, IsFalling: false, GraphicalObject: { } view }) return;
        if (Game.bonusMonster.isAlive || Game.StartGameTutorialInProgress) return;
        missesInARow = view.IsHit(point) ? 0 : missesInARow + 1;
        if (missesInARow < MissesBeforeHint || Time.Now < missHintDue) return;
        (missesInARow, missHintDue) = (0, Time.Now + SecondsBetweenMissHints);
        ShowAbilityMessage(Locale.GetString("TAP_THE_MONSTER"));
    }

    // While the minion is talking in the start tutorial, a tap moves on to the next text.
    bool TutorialTakesTap(Vector2 point)
    {
        if (Game.startGameTutorial?.GetCurrentTutorialMessage() is not { } step) return false;
        if (step == Tutorial.ShowMonster)
        {
            // The pointer stays until the player has hit the first monster, because it shows where to tap.
            if (Game.currentLevel?.GetCurrentMonster()?.GraphicalObject?.IsHit(point) == true) TutorialPointerClicked();
            return false;
        }
        Sound.PlayInterfaceTapSound();
        if (step == Tutorial.InputNickname) return false;
        dialogBubble.HideBubble();
        return true;
    }

    static bool PetJoinsIn() => Rolls(
        SkillValue("petTapAttack") + (IsInArena ? SkillValue("arenaPetTapAttack") : IsHunt ? SkillValue("petTapAttackBossHunt") : 0));

    void AbilityActivatedHandler(Notification note)
    {
        if (note.sender is Ability ability && ability.GetActivationDescription() is { Length: > 0 } text) ShowAbilityMessage(text);
    }

    /// <summary>Does nothing while another message is shown in the same place.</summary>
    public void ShowAbilityMessage(string text)
    {
        if (!alienBonusMessage.Object.ActiveInHierarchy && !jumpToBossMessage.Object.ActiveInHierarchy)
            abilityMessage.SetAbilityMessage(text);
    }
}
