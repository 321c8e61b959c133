namespace Vorniks;

// Starts the game, one step per frame. Frames follow each other without a pause, so that the start is as fast as possible.
partial class GameplayScene
{
    public const string SaveGameOp = "load save game";

    Intro? introAnimation;
    LoadingBar loadingScreen = null!;

    /// <summary>From 0 to 1.</summary>
    public float LoadingProgress { get; private set; }

    /// <summary>The name of the last step that has finished.</summary>
    public string LastLoadingOp { get; private set; } = "";

    BootStep[] BootSteps =>
    [
        new("create pools", CreatePools),
        new("load identity", LoadIdentity, Then: AskBeforeNewGame),
        new("init tuning variables", () => Game.InitTuningVariables()),
        new("load inventory manager", () => Inventory.Load()),
        new("init and load store", LoadStore),
        new("load game tables", LoadGameTables),
        new(SaveGameOp, LoadSaveGame),
        new("load avatars", LoadAvatars),
        new("load hero, pet and monsters", LoadFighters),
        new("load dlc bundles", () => DLCManager.Instance.Initialize(), Then: () => DLCManager.Instance.InitialLoad()),
        new("load guests", LoadGuests),
        new("load HUD", LoadHud),
        new("start the level", StartFirstLevel),
        new("load InventoryScreen", LoadInventoryScreen),
        new("load online services", StartOnlineServices),
        new("show the battle", ShowBattle),
    ];

    IEnumerator<Wait> LoadAssets()
    {
        if (!PlayerFiles.Claim())
        {
            loadingScreen.ShowAlreadyRunning();
            yield break;
        }
        var (steps, loadingStartTime) = (BootSteps, Clock.Uptime);
        Exception? fault = null;
        try
        {
            foreach (var (index, step) in steps.Index())
            {
                yield return Wait.NextFrame;
                var start = Clock.Uptime;
                ScreenConsole.Log(step.Name + "...");
                if ((fault = FaultOf(step)) != null) yield break;
                if (step.Then != null) yield return Wait.For(step.Then());
                ScreenConsole.Log($"done in {(Clock.Uptime - start).TotalSeconds:N2} secs\n");
                (LastLoadingOp, LoadingProgress) = (step.Name, (index + 1f) / steps.Length);
            }
            FinishLoading(Clock.Uptime - loadingStartTime);
        }
        finally
        {
            // A half-loaded game must be neither played nor saved, so the boot ends at the first error, even if that happens during a wait.
            if (this.IsAlive() && loadingScreen.IsAlive()) loadingScreen.ShowFailure(fault);
        }
    }

    static Exception? FaultOf(BootStep step)
    {
        try
        {
            step.Work();
            return null;
        }
        catch (Exception fault)
        {
            Log.Error($"The game could not start: {step.Name}", fault);
            return fault;
        }
    }

    void FinishLoading(TimeSpan took)
    {
        Loading = World.Current.IsLoading = false;
        if (Shared.Made<Reload>().IsUnderWay) Achievements.forceRecheck = true;
        Shared.Made<Reload>().IsUnderWay = false;
        loadingScreen.Object.Destroy();
        ScreenConsole.SetVisible(false);
        Analytics.SendLoadCompletedEvent(took.TotalSeconds);
        Game.timeToNextBonusMonster = Game.bonusMonsterFrequency;
        inventoryScreen.storeScreen.ForceRefresh();
        Arena.forceRefresh = true;
        SocialWrapper.Init();

        if (Cloud is { Enabled: true, IsLoggedIn: true }) Cloud.Fetch();
        else Cloud.Enabled = false;
        Bonuses.HandOverOwed();
        if (Saves.gdprAccepted) TellTheStory();
        else GDPRScreen.Spawn(TellTheStory);
    }

    void TellTheStory()
    {
        if (Game.StartGameTutorialInProgress && !Cheats.Instance.skipIntro) introAnimation = Templates.Instantiate<Intro>();
    }

    /// <param name="Then">A routine that must end before the next step begins.</param>
    sealed record BootStep(string Name, Action Work, Func<IEnumerator<Wait>>? Then = null);
}
