namespace Vorniks.Benchmarks;

/// <summary>The mature player opens one screen after the other, scrolls it with the wheel, and leaves it with the back key.</summary>
sealed class EveryScreen : IScene
{
    const int FramesToWelcome = Trial.UsualWarmUp, FramesOpening = 40, FramesScrolling = 100, FramesClosing = 60, FramesPerNotch = 4;
    const int FramesOpen = FramesOpening + FramesScrolling, FramesEach = FramesOpen + FramesClosing;

    static readonly (string Name, Action<GameplayScene> Open)[] Screens =
    [
        ("weapons", scene => scene.inventoryScreen.OnShowWeapons()),
        ("armours", scene => scene.inventoryScreen.OnShowArmor()),
        ("minions", scene => scene.inventoryScreen.OnShowRobot()),
        ("artefacts", scene => scene.inventoryScreen.OnShowArtefacts()),
        ("skills", scene => scene.inventoryScreen.OnShowSkills()),
        ("store", scene => scene.inventoryScreen.OnShowChestScreen()),
        ("gems", scene =>
        {
            scene.inventoryScreen.OnShowWeapons();
            scene.inventoryScreen.OnGemsButton();
        }),
        ("item", scene =>
        {
            scene.objectDetailsWindow.SetTargetObject(Inventory.currentWeapon);
            scene.objectDetailsWindow.Show(true);
        }),
        ("evolution", scene => scene.OnEvolveButton()),
        ("guild", scene => scene.OnGuildButton()),
        ("hunt", _ => GuildScreen.Spawn(Guilds.activeGuild!, "battle")),
        ("tournament", scene => scene.OpenTournament()),
        ("worlds", scene => scene.OnArenaTiersButton()),
        ("event", _ => Events.OnEventsPressed()),
        ("videos", scene => scene.OnDailyAdsButton()),
        ("news", scene => scene.OnNewsButton()),
        ("settings", scene => scene.OnSettingsButton()),
        ("chest", scene => scene.OpenChests(BonusType.MysteryChest, 1, "benchmark")),
    ];

    readonly RealBattle battle = new();
    readonly List<double> costs = new(FramesEach);

    public static int Frames => Screens.Length * FramesEach;

    public bool IsReady => battle.IsReady;

    public void Begin() => battle.Begin();

    public void Shown(int frame, TimeSpan cost)
    {
        var (screen, age) = frame < FramesToWelcome ? (0, frame - FramesToWelcome) : Math.DivRem(frame - FramesToWelcome, FramesEach);
        if (screen >= Screens.Length) return;
        costs.Add(cost.TotalMilliseconds);
        if (age == FramesOpening) Figure.FirstOpening.TellOne(Screens[screen].Name, costs.Max());
        if (age == FramesOpen) Figure.Scrolling.TellOne(Screens[screen].Name, costs.Order().ElementAt(costs.Count * 95 / 100));
        if (age is 0 or FramesOpening) costs.Clear();

        if (age == 0) Scene.StartRoutine(Open(Screens[screen].Open));
        else if (age is >= FramesOpening and < FramesOpen && age % FramesPerNotch == 0) Input.Queue(InputEvent.Wheel(new(0, -2), -1));
        else if (age is < 0 or >= FramesOpen && age % 10 == 0 && IsCovered(Scene)) Input.Queue(InputEvent.KeyDown(Key.Escape));
    }

    static bool IsCovered(GameplayScene scene) => scene.ModalWindowActive() || scene.inventoryScreen.Visible || TournamentWindow.Visible;

    // Opens the screen inside a step, so that the time to build it counts towards the frame.
    static IEnumerator<Wait> Open(Action<GameplayScene> screen)
    {
        yield return Wait.NextFrame;
        screen(Scene);
    }
}
