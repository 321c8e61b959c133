/*
 * Leads the poster through its two modes: Bounty during the search, and Success once the monster
 * is caught. StartCurrentLocation, ShowWantedWindow and EndLocation choose the mode and then call
 * Open, which fills the widgets to match. In Success mode, a tap, the button or the countdown ends
 * in OnCollectRewardButton, which pays once. OnFrame then hides the poster when the chest screen
 * is gone.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>The wanted poster of the current bounty. Once the monster is caught, the player collects the level's reward here.</summary>
public sealed partial class BountyWindow : ModalWindow
{
    public enum WindowMode { Bounty, Success }

    public WindowMode windowMode;

    Window window = null!;
    Widget specialRuleRoot = null!, searchRoot = null!, rewardRoot = null!, prisonBars = null!;
    Picture portraitImage = null!, elementIcon = null!, jumpToBossShoes = null!, bountyChestReward = null!;
    Label descriptionLabel = null!, bountyNameLabel = null!, bountyProgressLabel = null!, ruleDescriptionLabel = null!;
    Label autoContinueText = null!;
    PriceTag goldChestReward = null!;
    /// <summary>
    /// EndLocation resets the first two for each caught bounty: rewardCollected blocks a second
    /// payment, and chestScreenShown allows OnFrame to close the poster.
    /// </summary>
    bool rewardCollected, chestScreenShown, autoContinueEnabled;

    public bool IsAnimationInProgress() => window.IsAnimating;

    /// <param name="show">True to open the poster, which happens only at the very start of a new level.</param>
    public void StartCurrentLocation(bool show)
    {
        // Comes before the check for duels, so the portrait is also up to date when the poster
        // stays closed.
        InitBountyPortrait();
        if (IsDuel) return;
        windowMode = WindowMode.Bounty;
        if (show && Game.currentLevel is { monsterCursor: 0, newLevel: true }) Open(Game.autoContinue);
    }

    public void ShowWantedWindow()
    {
        // An open poster keeps its mode. Switching a caught bounty back to Bounty would make
        // OnCollectRewardButton refuse the reward that is still waiting.
        if (IsModalWindowActive()) return;
        windowMode = WindowMode.Bounty;
        Open(continuesByItself: false);
    }

    public void EndLocation()
    {
        // Chooses only the picture of the reward; what the player gets depends on the location's
        // reward in OnCollectRewardButton.
        goldChestReward.Active = IsFugitive;
        goldChestReward.Value = Bonuses.GetGoldValueForChestType(BonusType.GoldChest);
        bountyChestReward.Active = !goldChestReward.Active;
        windowMode = WindowMode.Success;
        rewardCollected = false;
        chestScreenShown = false;
        Open(Game.autoContinue);
    }

    public void OnCollectRewardButton(bool openChestHere)
    {
        if (rewardCollected || windowMode != WindowMode.Success) return;
        // Set before paying, so that a further tap or the countdown cannot pay again.
        rewardCollected = true;
        switch (Game.currentLevel?.location.locationReward)
        {
            case { bonusType: BonusType.GoldChest }:
                // NewGoldChest takes one chest from the stock, so one is added first. With 2 in
                // stock, the number goes to 3 and back to 2; without this step, the player would
                // lose a chest of their own.
                Inventory.goldChestNumber += 1;
                Bonuses.SpawnGoldBonus(Bonuses.NewGoldChest().bonusNumber, Vector2.Zero, bonusBig: true, launchCollect: false);
                chestScreenShown = true;
                break;
            case { bonusType: BonusType.BountyChest } chest:
                // Collect marks the object that it gets as collected, so it gets a copy and the
                // location's own reward stays unused.
                Bonuses.Collect(chest.Clone(), onlyIfLocked: false, cleanupObject: false);
                if (openChestHere) Scene.OpenChests(BonusType.BountyChest, (int)Inventory.bountyChestNumber, "bounty");
                chestScreenShown = true;
                break;
        }
    }

    public void OnPortraitTouch() => OnGeneralTouch();

    /// <summary>
    /// Also called when the countdown ends. In Success mode, the first call collects the reward and
    /// a later one hides the poster; calls during an animation have no effect.
    /// </summary>
    public void OnGeneralTouch()
    {
        if (IsAnimationInProgress()) return;
        if (windowMode == WindowMode.Success && !rewardCollected) OnCollectRewardButton(openChestHere: true);
        else window.Hide();
    }

    public void OnAnimationFinished(string animationName)
    {
        if (windowMode == WindowMode.Success && animationName == Window.ShowClip) Saves.SaveToFileWithMaxFrequency();
    }

    public void InitBountyPortrait()
    {
        bountyNameLabel.Text = Game.GetCurrentLocation()?.DisplayName ?? "";
        var boss = Game.currentLevel?.boss;
        portraitImage.Sprite = Graphics.GetMonsterPortrait(boss?.monsterID);
        specialRuleRoot.Active = boss is { monsterElement: not ElementType.Common };
        if (boss == null || !specialRuleRoot.Active) return;

        elementIcon.Sprite = Graphics.GetElementSprite(boss.monsterElement);
        var element = InventoryManager.ElementStringFromElementTypeLocalized(boss.monsterElement);
        ruleDescriptionLabel.Bind("BOUNTY_ELEMENT_RULE", element.ToUpperInvariant());
        if (Tutorials.TutorialPending(Lesson.Elements)) Scene.tutorialPointer.ShowWithMessage("TUT_SPECIAL_RULE", false);
    }

    public void UpdateDisplayedElements()
    {
        var caught = windowMode == WindowMode.Success;
        (window.Title.Key, descriptionLabel.Key) =
            caught ? ("BOUNTY_BUSTED", "BOUNTY_BUSTED_DESCRIPTION") : ("BOUNTY_WANTED", "BOUNTY_WANTED_DESCRIPTION");
        prisonBars.Active = caught;
        rewardRoot.Active = caught;
        bountyNameLabel.Active = !caught;
        searchRoot.Active = !caught;
        // Only hides the rule and never shows it again; that is up to InitBountyPortrait, which
        // Open therefore calls first.
        if (caught) specialRuleRoot.Active = false;

        jumpToBossShoes.Active = Game.IsSkipLevelsArtefactActive() && Game.evolutionStage > 1;
        if (jumpToBossShoes.Active) bountyProgressLabel.Key = "JUMP_TO_BOSS_ACTIVE";
        else bountyProgressLabel.Bind("BOUNTY_SEARCH_PROGRESS", BountyPortrait.SearchProgress(Game.currentLevel));

        // Ends the countdown of an earlier call. Otherwise, two could run at once, and the older
        // one would collect or close too early.
        StopAllRoutines();
        autoContinueText.Active = autoContinueEnabled;
        if (autoContinueEnabled) StartRoutine(autoContinueText.AutoContinue(Game.autoContinueTime, OnGeneralTouch));
    }

    protected override void OnFrame(float seconds)
    {
        if (windowMode != WindowMode.Success || !rewardCollected || IsAnimationInProgress()) return;
        // A duel does not wait for a chest screen. In other modes, the poster stays until that
        // screen is closed, or hides at once if none was opened, as with a gold chest.
        if (IsDuel || (chestScreenShown && !Scene.openBountyChestScreen.IsModalWindowActive())) window.Hide();
    }

    void Open(bool continuesByItself)
    {
        autoContinueEnabled = continuesByItself;
        window.Show();
        InitBountyPortrait();
        UpdateDisplayedElements();
    }
}
