namespace Vorniks;

// Shows one of the panels, and handles the buttons that lead from one to another.
partial class InventoryScreen
{
    /// <summary>The first four have the numbers of their <see cref="ItemType"/>.</summary>
    public enum InventoryView { Weapon, Armor, Robot, Artefact, Ability, Store, Skill, Stats, None }

    static readonly InventoryView[] TabViews =
        [InventoryView.Weapon, InventoryView.Armor, InventoryView.Robot, InventoryView.Artefact, InventoryView.Skill, InventoryView.Store];

    public InventoryView currentViewType, previousViewType;

    /// <summary>The screen that is shown again when the inventory closes.</summary>
    SceneObject? screenToRestore;
    bool keepDrag;

    bool IsEquipmentView => currentViewType <= InventoryView.Robot;

    public bool Shows(InventoryView view) => Visible && currentViewType == view;

    public void OnShowWeapons() => OnTab(InventoryView.Weapon);
    public void OnShowArmor() => OnTab(InventoryView.Armor);
    public void OnShowRobot() => OnTab(InventoryView.Robot);
    public void OnShowArtefacts() => OnTab(InventoryView.Artefact);
    public void OnShowSkills() => OnTab(InventoryView.Skill);

    public void OnShowChestScreen()
    {
        Sound.PlayInterfaceTapSound();
        ShowChestScreen(false, false, "mainStore", false);
    }

    /// <summary>Presses a tab, counted from the left, without ending a gem drag.</summary>
    public void ShowTabIndex(int tabIndex)
    {
        keepDrag = true;
        tabs.ElementAtOrDefault(tabIndex)?.Pressed?.Invoke();
        keepDrag = false;
    }

    public void ShowChests() => ShowChestScreen(true, false, "mainStore", false);
    public void ShowCredits() => ShowCredits("mainStore");

    public void ShowCredits(string location) => ShowChestScreen(false, true, location, false);

    /// <param name="location">Where the player comes from, for the analytics.</param>
    public void ShowChestScreen(bool scrollToChests, bool scrollToCredits, string location, bool scrollToMonthlyCard)
    {
        if (!fromMenu && Shows(InventoryView.Store) && !scrollToChests && !scrollToCredits) OnBackButton();
        else
        {
            Open(InventoryView.Store);
            if (scrollToMonthlyCard) storeScreen.ScrollToMonthlyCard();
            else if (scrollToCredits) storeScreen.ScrollToCredits();
            else if (scrollToChests || StoreChests.IsTutorialChestDue) storeScreen.ScrollToChests();
            Analytics.SendStoreScreenEvent(true, location);
        }
    }

    /// <summary>
    /// Opens the inventory from the screen of a boss hunt, which comes back afterwards. Shows the store, or the list in which the player
    /// has to choose another item, because the current one is not allowed in the hunt.
    /// </summary>
    public void ShowForChallenge(SceneObject screenToRestore, bool showChestScreen)
    {
        if (showChestScreen) ShowCredits("bossHuntScreen");
        else OnTab((InventoryView)(Hunts.GetForbiddenGear().FirstOrDefault()?.type ?? ItemType.Weapon));
        this.screenToRestore = screenToRestore;
        // After a lost fight, the hero is still lying on the ground. This makes him get up.
        Game.hero.GraphicalObject?.InitGraphicalObject();
    }

    public void OnShowStatsScreen()
    {
        Sound.PlayInterfaceTapSound();
        previousViewType = currentViewType;
        SetCurrentView(InventoryView.Stats);
    }

    public void SetCurrentView(InventoryView viewType)
    {
        if (currentViewType != viewType) ReportLeaving();
        Tutorials.EndRests();
        currentViewType = viewType;

        // Set first, because the panel that opens scrolls to its place, and needs to know its height for that.
        sheet.Height = viewType == InventoryView.Store ? StoreHeight : SheetHeight;
        var list = CurrentList;
        foreach (var other in Lists) other.Object.Active = other == list;
        skillsScreen.Object.Active = viewType == InventoryView.Skill;
        storeScreen.Object.Active = viewType == InventoryView.Store;
        statsScreen.Object.Active = viewType == InventoryView.Stats;
        if (list != null) OnListShown(list);

        title.Key = tabs.ElementAtOrDefault(Array.IndexOf(TabViews, viewType))?.Label.Key ?? "INVENTORY_STATISTICS";
        HideGemTooltip();
        UpdateButtonsVisibility();
    }

    public void UpdateButtonsVisibility()
    {
        var showsEnergy = currentViewType == InventoryView.Artefact && Game.IsFeatureUnlocked("tournament");
        Scene.SetCoinsVisible(IsEquipmentView || currentViewType == InventoryView.Store, showShards: true);
        arenaCoinsRoot.Active = showsEnergy;
        gemsButton.Active = IsEquipmentView && Inventory.HasGems();
        sortingButton.Active = statsButton.Active = IsEquipmentView;
        ShowAvatarButton(currentViewType == InventoryView.Stats);
        if (IsEquipmentView) ShowSortMode();
    }

    /// <summary>Shows the currencies again once a details window has closed; they are hidden while it is open.</summary>
    public static void OnDetailsClipEnded(string clip)
    {
        if (clip != Window.HideClip) return;
        if (Instance.Visible) Instance.UpdateButtonsVisibility();
        else Scene.SetCoinsVisible(true, showShards: false);
    }

    public void OnBackButton()
    {
        ReportLeaving();
        Scene.HideInventory();
        HideGemWindow();
        HideGemTooltip();
        CancelGemDrag();
        foreach (var list in Lists) list.RemoveItemListRestriction();

        if (screenToRestore.IsAlive()) screenToRestore.Active = true;
        screenToRestore = null;
        Hunts.challengeModeOn = false;
    }

    /// <summary>The back key goes one step back; the close button goes all the way.</summary>
    public void OnBackButtonPressed()
    {
        Sound.PlayInterfaceTapSound();
        if (IsGemWindowOpen) HideGemWindow();
        else if (currentViewType == InventoryView.Stats) SetCurrentView(previousViewType);
        else OnBackButton();
    }

    void OnCloseButton()
    {
        Sound.PlayInterfaceTapSound();
        OnBackButton();
    }

    void OnTab(InventoryView view)
    {
        Sound.PlayInterfaceTapSound();
        if (!fromMenu && Shows(view)) OnBackButton();
        else Open(view);
    }

    void Open(InventoryView view)
    {
        if (view > InventoryView.Robot) HideGemWindow();
        SetCurrentView(view);
        if (!keepDrag) CancelGemDrag();
        if (!Visible) Scene.ShowInventory(false);
        tabs[Array.IndexOf(TabViews, view)].Icon.Pop();
    }

    void ReportLeaving()
    {
        if (Shows(InventoryView.Store)) Analytics.SendStoreScreenEvent(false, "");
        else if (Shows(InventoryView.Stats)) statsScreen.SendAnalytics();
    }

    void ShowChosenTab()
    {
        for (var i = 0; i < tabs.Length; i++)
            if (tabs[i].IsOn != Shows(TabViews[i])) tabs[i].Show(!tabs[i].IsOn);
    }
}
