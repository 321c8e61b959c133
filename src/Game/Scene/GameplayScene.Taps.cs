using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// Every tap on the field is a shot.
partial class GameplayScene
{
    const int MostFingers = 2, MissesBeforeHint = 8;
    const double SecondsBetweenMissHints = 3600;

    int missesInARow;
    double missHintDue;

    bool IsFieldCovered => inventoryScreen.Visible || madeSettings is { Object.ActiveInHierarchy: true } || IsContestShown;

    bool IsContestShown =>
        madeArenaBackground is { Object.ActiveInHierarchy: true } || Shared.Find<EventView>() is { Object.ActiveInHierarchy: true };

    /// <summary>As the finger comes down, so the shot leaves in that very frame. A tap that is ignored is lost.</summary>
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

    // The hero shoots where he is told to, and looks busy.
    void NoticeMiss(Level level, Vector2 point)
    {
        if (level.GetCurrentMonster() is not { IsDead: false, IsInitializing: false, IsFalling: false, GraphicalObject: { } view }) return;
        if (Game.bonusMonster.isAlive || Game.StartGameTutorialInProgress) return;
        missesInARow = view.IsHit(point) ? 0 : missesInARow + 1;
        if (missesInARow < MissesBeforeHint || Time.Now < missHintDue) return;
        (missesInARow, missHintDue) = (0, Time.Now + SecondsBetweenMissHints);
        ShowAbilityMessage(Locale.GetString("TAP_THE_MONSTER"));
    }

    // While the minion talks, a tap turns its page.
    bool TutorialTakesTap(Vector2 point)
    {
        if (Game.startGameTutorial?.GetCurrentTutorialMessage() is not { } step) return false;
        if (step == Tutorial.ShowMonster)
        {
            // Who shoots past the first monster still has to be shown what to tap.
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

    /// <summary>Dropped while another message stands in its place.</summary>
    public void ShowAbilityMessage(string text)
    {
        if (!alienBonusMessage.Object.ActiveInHierarchy && !jumpToBossMessage.Object.ActiveInHierarchy)
            abilityMessage.SetAbilityMessage(text);
    }
}
