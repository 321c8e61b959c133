namespace Vorniks;

// The work of the boot steps, in their order.
partial class GameplayScene
{
    void LoadIdentity()
    {
        RequestWrapper.Initialize();
        Saves.LoadMultiplayerIdFromFile();
        if (Arena.userID != "") kestruneManager.InitTempUser();
        Missions.Initialize();
        Hunts.Load();
        Shared.Find<IExceptionHook>()?.SetUserId(Arena.userID);
        Ads.InitializeAdFinishedCallback(OnAdPopupRewardCallback);
        Cloud.Init();
        KestruneSDK.Instance.EnablePush();
    }

    static void LoadStore()
    {
        Vip.Load();
        Graphics.avatars.LoadUnlockableAvatars();
        GuildResources.Load();
        Store.InitializeSpecialOffers();
        Store.Init();
        Bundles.LoadBundles();
    }

    static void LoadGameTables()
    {
        Game.LoadGameVariables();
        Game.LoadFeatureUnlockOrder();
        Bonuses.LoadChestData();
        Bonuses.LoadOfferingTierData();
        DailyAds.LoadRewardsData();
        Arena.Load();
        Trees.Initialize();
    }

    static void LoadSaveGame()
    {
        Saves.LoadGameState(false);
        Store.GenerateBoostObjects();
        if (!Cloud.Enabled) Cloud.Logout(false);
    }

    static void LoadAvatars()
    {
        Graphics.avatars.LoadArmorAvatars();
        Graphics.avatars.UpdateUnlockStatus();
        Vip.ReloadVipStatus();
    }

    static void LoadFighters()
    {
        Game.LoadMonsterValues();
        DailyAds.InitDailyAds();
        Game.LoadHero();
        Game.LoadPet();
        // The first frame waits for the textures of the hero and the minion, so these are decoded before any monster's.
        (Game.hero.GraphicalObject as SpineGraphicalObject)?.Skeleton.Preload();
        (Game.pet.GraphicalObject as SpineGraphicalObject)?.Skeleton.Preload();
        Game.LoadMonsters();
        if (!Simulation.IsOn) Graphics.ReadMonsterRigsAhead();
    }

    static void LoadGuests()
    {
        Fugitives.Initialize();
        Game.LoadBonusMonster();
        Game.LoadPrestigeCharacter();
    }

    // Must run before the first level starts, because the level uses all of these.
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
        Sound.InitSound();
        Game.Load();

        // The textures of everything on screen are decoded while the last boot steps run.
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
        Login.Initialize();
        News.Initialize();
        Events.Initialize();
        Reminders.RefreshTimedNotifications();
    }

    void ShowBattle()
    {
        Game.hero.GraphicalObject?.Paused = false;
        Game.pet.GraphicalObject?.Paused = false;

        Bonuses.SetCollectPoint(goldCollectPoint.Position, BonusType.Gold, 0);
        Bonuses.SetCollectPoint(creditsCollectPoint.Position, BonusType.Credits, 0);
        abilityBar.InitCollectPoints();

        UpdateBalances();
        UpdateHUDVisibility();
        abilityBar.ManualUpdate();
        UpdateBoostIcons();
        UpdateButtons();

        if (Simulation.IsOn) return;
        PrepareTexts();
        // A player who has been away will see a welcome window in a moment, which needs these pictures.
        foreach (var picture in Resources.Sprites("ui").Values) picture.Texture.Preload();
    }
}
