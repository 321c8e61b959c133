/*
 * Runs the defeat banner from Show to the end of its hide clip. Show activates the object,
 * OnEnabled fills in the texts and starts the show clip, and OnTap starts the hide clip. A tap,
 * the back button and the auto-continue timer all end in OnTap, and only the finished hide clip
 * lets the game go on.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>Shows which boss has beaten the hero. The game goes on after a tap, or by itself with Auto-continue.</summary>
public sealed partial class LevelFailed : ModalWindow
{
    const string ShowClip = "level_failed_show", HideClip = "level_failed_hide";

    Label autoContinueMessage = null!, continueMessage = null!, bountyNameLabel = null!;
    Picture portraitImage = null!;
    ClipPlayer animator = null!;

    public void Show() => Object.Active = true;

    public void OnTap()
    {
        // Ignored while a clip runs, so the entrance is not cut short and the exit cannot start
        // twice.
        if (!animator.IsPlaying) animator.Play(HideClip);
    }

    protected override void OnEnabled()
    {
        if (Game.GetCurrentLocation() is not { } location) return;
        bountyNameLabel.Text = location.DisplayName;
        if (Game.currentLevel?.boss is { } boss) portraitImage.Sprite = Graphics.GetMonsterPortrait(boss.monsterID);

        // A fugitive fight waits for a tap even with auto-continue on.
        var goesOnByItself = Game.autoContinue && !IsFugitive;
        (autoContinueMessage.Active, continueMessage.Active) = (goesOnByItself, !goesOnByItself);
        continueMessage.Key = IsFugitive ? "TAP_TO_CONTINUE" : "TRY_AGAIN_TEXT";
        animator.Play(ShowClip);
        if (goesOnByItself) StartRoutine(autoContinueMessage.AutoContinue(Game.autoContinueTime, OnTap));
    }

    protected override void OnFrame(float seconds)
    {
        if (Input.TakeBack()) OnTap();
    }

    void OnAnimationFinished(string animName)
    {
        if (animName == ShowClip)
        {
            Saves.SaveToFileWithMaxFrequency();
            return;
        }
        GameplayScene.LevelFailed();
        Object.Active = false;
    }
}
