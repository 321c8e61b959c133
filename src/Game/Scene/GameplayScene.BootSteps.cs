namespace Vorniks;

// What the steps of the boot do, in their order.
partial class GameplayScene
{
    void LoadIdentity()
    {
        RequestWrapper.Initialize();
        GameStateManager.Instance.LoadMultiplayerIdFromFile();
        if (MultiplayerManager.Instance.userID != "") kestruneManager.InitTempUser();
        MissionManager.Instance.Initialize();
        ChallengeManager.Instance.Load();
        Shared.Find<IExceptionHook>()?.SetUserId(MultiplayerManager.Instance.userID);
        AdManager.Instance.InitializeAdFinishedCallback(OnAdPopupRewardCallback);
        CloudSaveManager.Instance.Init();
        KestruneSDK.Instance.EnablePush();
    }

    static void LoadStore()
    {
        VipManager.Instance.Load();
        GraphicsManager.Instance.avatars.LoadUnlockableAvatars();
        GuildResources.Load();
        StoreManager.Instance.InitializeSpecialOffers();
        StoreManager.Instance.Init();
        BundlesManager.Instance.LoadBundles();
    }

    static void LoadGameTables()
    {
        GameManager.Instance.LoadGameVariables();
        GameManager.Instance.LoadFeatureUnlockOrder();
        BonusManager.Instance.LoadChestData();
        BonusManager.Instance.LoadOfferingTierData();
        DailyAdsManager.Instance.LoadRewardsData();
        MultiplayerManager.Instance.Load();
        EvolutionSkillTreeManager.Instance.Initialize();
    }

    static void LoadSaveGame()
    {
        GameStateManager.Instance.LoadGameState(false);
        StoreManager.Instance.GenerateBoostObjects();
        if (!CloudSaveManager.Instance.Enabled) CloudSaveManager.Instance.Logout(false);
    }

    static void LoadAvatars()
    {
        GraphicsManager.Instance.avatars.LoadArmorAvatars();
        GraphicsManager.Instance.avatars.UpdateUnlockStatus();
        VipManager.Instance.ReloadVipStatus();
    }

    static void LoadFighters()
    {
        var game = GameManager.Instance;
        game.LoadMonsterValues();
        DailyAdsManager.Instance.InitDailyAds();
        game.LoadHero();
        game.LoadPet();
        // The first picture waits for their pages, so these are decoded before any monster's.
        (game.hero.GraphicalObject as SpineGraphicalObject)?.Skeleton.Preload();
        (game.pet.GraphicalObject as SpineGraphicalObject)?.Skeleton.Preload();
        game.LoadMonsters();
        if (!Simulation.IsOn) GraphicsManager.Instance.ReadMonsterRigsAhead();
    }

    static void LoadGuests()
    {
        FugitiveManager.Instance.Initialize();
        GameManager.Instance.LoadBonusMonster();
        GameManager.Instance.LoadPrestigeCharacter();
    }

    // Before the first level, whose start already talks to all of these.
    void LoadHud()
    {
        heroHealthBar = Templates.Instantiate<HeroHealthBar>("Hud/HeroHealthBar", heroHealthBarParent);
        dialogBubble = LoadUITemplate<DialogBubble>(active: false, modal: false);
        abilityBar = LoadUITemplate<AbilityBar>(active: true, modal: false);
        inventoryScreen = LoadUITemplate<InventoryScreen>(active: true, modal: false);
        tutorialPointer = LoadUITemplate<Pointer>(active: false, modal: false);
        evolutionPointer = LoadUITemplate<Pointer>(active: false, modal: false);
    }

    void StartFirstLevel()
    {
        SoundManager.Instance.InitSound();
        GameManager.Instance.Load();

        // Their pages are decoded while the last steps run.
        foreach (var place in uiRoot.FindAll<PlaceView>().Where(place => !place.IsWithin(loadingScreen.Object)))
            if (place.Path is { } drawing) PlaceView.Preload(drawing);
        foreach (var figure in uiRoot.FindAll<SkeletonView>().Where(figure => figure.IsRunning)) figure.Skeleton.Preload();
    }

    void LoadInventoryScreen()
    {
        var screen = inventoryScreen;
        screen.weaponScrollView = LoadInventoryPanel<InventoryScrollView>("Hud/InventoryPanels/WeaponScrollView");
        screen.armorScrollView = LoadInventoryPanel<InventoryScrollView>("Hud/InventoryPanels/ArmorScrollView");
        screen.robotScrollView = LoadInventoryPanel<InventoryScrollView>("Hud/InventoryPanels/RobotScrollView");
        screen.artefactsScrollView = LoadInventoryPanel<InventoryScrollView>("Hud/InventoryPanels/ArtefactScrollView");
        screen.skillsScreen = LoadInventoryPanel<SkillsScreen>();
        screen.storeScreen = LoadInventoryPanel<StoreScreen>();
        screen.statsScreen = LoadInventoryPanel<StatsScreen>();
        screen.Initialize();
    }

    static void StartOnlineServices()
    {
        LoginManager.Instance.Initialize();
        NewsManager.Instance.Initialize();
        GameEventsManager.Instance.Initialize();
        NotificationsManager.Instance.RefreshTimedNotifications();
    }

    void ShowBattle()
    {
        var game = GameManager.Instance;
        game.hero.GraphicalObject?.Paused = false;
        game.pet.GraphicalObject?.Paused = false;

        BonusManager.Instance.SetCollectPoint(goldCollectPoint.Position, BonusType.Gold, 0);
        BonusManager.Instance.SetCollectPoint(creditsCollectPoint.Position, BonusType.Credits, 0);
        abilityBar.InitCollectPoints();

        UpdateBalances();
        UpdateHUDVisibility();
        abilityBar.ManualUpdate();
        UpdateBoostIcons();
        UpdateButtons();

        if (Simulation.IsOn) return;
        PrepareTexts();
        // Whoever was away is welcomed with a window in a moment.
        foreach (var picture in Resources.Sprites("ui").Values) picture.Texture.Preload();
    }
}
