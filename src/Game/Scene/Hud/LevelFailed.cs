using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>Tells who beat the hero, and goes on at a tap or by itself.</summary>
public sealed partial class LevelFailed : ModalWindow
{
    const string ShowClip = "level_failed_show", HideClip = "level_failed_hide";

    Label autoContinueMessage = null!, continueMessage = null!, bountyNameLabel = null!;
    Picture portraitImage = null!;
    ClipPlayer animator = null!;

    public void Show() => Object.Active = true;

    public void OnTap()
    {
        if (!animator.IsPlaying) animator.Play(HideClip);
    }

    protected override void OnEnabled()
    {
        var game = GameManager.Instance;
        if (game.GetCurrentLocation() is not { } location) return;
        bountyNameLabel.Text = location.DisplayName;
        if (game.currentLevel?.boss is { } boss) portraitImage.Sprite = GraphicsManager.Instance.GetMonsterPortrait(boss.monsterID);

        var goesOnByItself = game.autoContinue && !IsFugitive;
        (autoContinueMessage.Active, continueMessage.Active) = (goesOnByItself, !goesOnByItself);
        continueMessage.Key = IsFugitive ? "TAP_TO_CONTINUE" : "TRY_AGAIN_TEXT";
        animator.Play(ShowClip);
        if (goesOnByItself) StartRoutine(autoContinueMessage.AutoContinue(game.autoContinueTime, OnTap));
    }

    protected override void OnFrame(float seconds)
    {
        if (Input.TakeBack()) OnTap();
    }

    void OnAnimationFinished(string animName)
    {
        if (animName == ShowClip)
        {
            GameStateManager.Instance.SaveToFileWithMaxFrequency();
            return;
        }
        GameplayScene.LevelFailed();
        Object.Active = false;
    }
}
