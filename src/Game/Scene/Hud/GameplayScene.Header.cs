using static Vorniks.CurrentMode;

namespace Vorniks;

// While the inventory or a tournament window is open, only the currencies stay: the battle makes room and stands still.
partial class GameplayScene
{
    /// <summary>Brings the hero just below the currencies, where he shows what he is given to wear.</summary>
    public const float HeaderLift = 9.9f;

    /// <summary>Above the hero there is no room for the minion then, so it flies to where the monster stood.</summary>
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

    /// <param name="share">0 is where the battle is fought, 1 just below the currencies.</param>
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
        // Whole layers, so that a boss or an alien who is just falling waits too. What is meant for the monster would hit the minion.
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
