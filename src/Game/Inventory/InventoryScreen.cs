namespace Vorniks;

/// <summary>The row of tabs below the battle, and the sheet that slides up from it with one of seven panels.</summary>
public sealed partial class InventoryScreen : Component
{
    const float SlideSeconds = .2f;

    public InventoryScrollView weaponScrollView = null!, armorScrollView = null!, robotScrollView = null!, artefactsScrollView = null!;
    public SkillsScreen skillsScreen = null!;
    public StoreScreen storeScreen = null!;
    public StatsScreen statsScreen = null!;

    /// <summary>Null until the window is first opened.</summary>
    public ObjectDetails? objectDetailsWindow;
    public ArtefactDetails? artefactDetailsWindow;
    public SkillUnlockWindow? skillUnlockWindow;

    /// <summary>True if the inventory was opened without choosing a tab. Then tapping the current tab again does not close it.</summary>
    public bool fromMenu;

    /// <summary>How far the sheet is raised, from 0, hidden behind the tabs, to 1.</summary>
    float raised;
    float gemsHeight;
    Watched<int> shownGems;

    public static InventoryScreen Instance =>
        Shared.Find<InventoryScreen>() ?? throw new InvalidOperationException("InventoryScreen not initialized");

    /// <summary>True while a panel is open. Open and close the inventory through the scene, which also pauses the battle.</summary>
    public bool Visible
    {
        get;
        set
        {
            var opens = value && !field;
            field = value;
            sheet.IgnoresPointer = !value;
            (header.Active, updateTabNotificationsPending) = (value, true);
            if (opens) OnOpened();
            if (value && fromMenu) SetCurrentView(InventoryView.Weapon);
        }
    }

    public bool IsDetailsWindowOpen => IsItemDetailsOpen || artefactDetailsWindow is { Object.Active: true };

    bool IsItemDetailsOpen => objectDetailsWindow is { Object.Active: true };
    bool IsCovered => Scene.ModalWindowActive() || IsDetailsWindowOpen || skillUnlockWindow is { Object.Active: true };

    protected override void OnCreated()
    {
        Shared.Set(this);
        InitNotifications();
    }

    protected override void OnFrame(float seconds)
    {
        if (Scene.Loading || TournamentWindow.Visible) return;
        if (!buttonBar.Active && !Visible && (Game.StartGameTutorialInProgress || !Game.IsFeatureUnlocked("tabs"))) return;
        if (!buttonBar.Active) ShowTabs();

        if (Visible) StepSheet();
        if (Simulation.IsOn) return;
        CheckTutorials();
        ShowChosenTab();
        if (shownInStore.Changes(WaitingInStore()) || updateTabNotificationsPending) UpdateTabNotifications();
    }

    // In the late frame, so that the movement begins in the same step in which the player taps a tab.
    protected override void OnLateFrame(float seconds)
    {
        if (raised == (Visible ? 1 : 0)) return;
        raised = Math.Clamp(raised + (Visible ? seconds : -seconds) / SlideSeconds, 0, 1);
        var share = Ease.OutCubic.At(raised);
        sheet.Offset = new(0, (share - 1) * (Visible ? GameplayScene.HeaderLift * 100 : sheet.Size.Y));
        header.Opacity = share;
        sheet.Active = raised > 0;
        if (Visible) Scene.LiftStage(share);
    }

    void OnOpened()
    {
        sheet.Active = rearrangeItemsPending = true;
        foreach (var list in Lists) list.ResetPosition();
        skillsScreen.ResetPosition();
        HideGemWindow();
        gemsHeight = 0;
        if (Hunts.challengeModeOn) UpdateChallengeUI();

        // The battle is paused, but hero and minion still move, to show what they are given to wear. A hero on the ground gets up first.
        var hero = Game.hero;
        if (hero.heroUpdateBlocked) hero.GraphicalObject?.InitGraphicalObject();
        hero.GraphicalObject?.Paused = false;
        Game.pet.GraphicalObject?.Paused = false;
    }

    void ShowTabs()
    {
        buttonBar.Active = true;
        InitBonusCollectPoints();
        tabRow.Offset = new(0, -Theme.TabsHeight);
        tabRow.SlideTo(Vector2.Zero, .35f).Eased(Ease.OutCubic);
    }

    void InitBonusCollectPoints()
    {
        buttonBar.LayOutNow();
        foreach (var type in InventoryManager.EquipmentTypes)
        {
            Bonuses.SetCollectPoint(tabs[(int)type].Icon.Position, BonusType.Object, type);
            Bonuses.SetCollectPoint(tabs[(int)type].Icon.Position, BonusType.LegendaryObject, type);
        }
        Bonuses.SetCollectPoint(tabs[(int)ItemType.Artefact].Icon.Position, BonusType.Artefact);
        Bonuses.SetCollectPoint(skillsCollectPoint.Position, BonusType.SkillPoints);
        Bonuses.SetCollectPoint(robotCollectPoint.Position, BonusType.Gem, (ItemType)GemType.Power);
        Bonuses.SetCollectPoint(robotCollectPoint.Position, BonusType.Gem, (ItemType)GemType.Special);
        Bonuses.SetCollectPoint(robotCollectPoint.Position, BonusType.GemStackPower);
        Bonuses.SetCollectPoint(robotCollectPoint.Position, BonusType.GemStackSpecial);
    }

    void StepSheet()
    {
        energyLabel.Value = Inventory.TotalEnergy;
        if (Inventory.GetCurrentGemsNumber() is var gems && shownGems.Changes(gems))
            (gemsNumberLabel.Text, gemsNumberLabel.Active) = ($"({gems})", gems != 0);

        if (rearrangeItemsPending && !IsDetailsWindowOpen) RearrangeItems();
        MakeRoomForGems();
        if (Input.BackPressed && !IsCovered && Input.TakeBack()) OnBackButtonPressed();
    }

    float RoomForGems => IsGemWindowOpen ? gemsRoot.PreferredSize(sheet.Size.X).Y : 0;

    /// <summary>The gem window rises as the list above it shrinks.</summary>
    void MakeRoomForGems()
    {
        var goal = RoomForGems;
        gemsHeight = Math.Abs(goal - gemsHeight) > .5f ? float.Lerp(gemsHeight, goal, .3f) : goal;
        panelArea.Margin = panelArea.Margin with { Bottom = gemsHeight };
        gemsRoot.Offset = new(0, Math.Min(0, gemsHeight - goal));
    }
}
