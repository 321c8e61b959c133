using static Vorniks.CurrentMode;

namespace Vorniks;

// While the inventory or a tournament window is open, only the currencies stay visible, the stage is lifted, and the battle pauses.
partial class GameplayScene
{
    /// <summary>How far the stage is lifted, in world units. The hero is then just below the currencies, so his gear is visible.</summary>
    public const float HeaderLift = 9.9f;

    /// <summary>When the stage is lifted, there is no room for the minion above the hero, so it moves to the monster's place.</summary>
    static readonly Vector2 PetSpotInHeader = new(2.7f, -3.1f);

    float stageLift;

    public bool IsInventoryShown => inventoryScreen.Visible;
    public bool IsHeaderShown => IsInventoryShown || TournamentWindow.Visible;

    public void ShowInventory(bool fromMenu)
    {
        inventoryScreen.fromMenu = fromMenu;
        ShowHeader();
        inventoryScreen.Visible = true;
    }

    public void HideInventory()
    {
        HideHeader();
        inventoryScreen.Visible = false;
        SetCoinsVisible(true, showShards: false);
    }

    /// <param name="share">0 for the place where the battle is fought, 1 for just below the currencies.</param>
    public void LiftStage(float share)
    {
        stageLift = share;
        contentRoot.Lift(share * HeaderLift);
        UpdatePetPosition();
    }

    public void ShowHeader()
    {
        LiftStage(1);
        Bonuses.CollectAllBonusObjects();
        HeaderToggle(true);
        contentRoot.Pause(true);
    }

    public void HideHeader()
    {
        HeaderToggle(false);
        LiftStage(0);
        contentRoot.Pause(false);
    }

    public void HeaderToggle(bool visible)
    {
        // Hides whole layers, so that the animation of a dying boss or alien pauses, too. Effects at the monster's place are hidden because
        // the minion is there now.
        monsterLayer.Active = farLayer.Active = atMonsterLayer.Active = aimLayer.Active = !visible;
        var monster = Game.currentLevel?.GetCurrentMonster();
        if (visible) monster?.StopStunAnimation();
        if (levelText.animationInProgress) levelText.animator.Speed = visible ? 0 : 1;

        heroHealthBarParent.Active = iconsParent.Active = !visible;
        ShowModeInfo(!visible && !InStartTutorial);
        monsterHealthBarParent.Active = !visible && monster is { IsDead: false, healthPoints: not 0 };
        News.RefreshNewsButton(visible);
        dialogBubble.Object.Active = false;

        leaveFightButton.Active = !visible && IsDuel;
        if (visible) fightBossButton.Active = false;
        else UpdateFightButtonVisibility();
    }

    public void SetCoinsVisible(bool visible, bool showShards)
    {
        coinRoot.Active = visible;
        if (visible) shardsRoot.Active = showShards;
    }
}
