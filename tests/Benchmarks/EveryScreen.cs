namespace Vorniks.Benchmarks;

/// <summary>The mature player opens one screen after the other, and leaves each with the back key.</summary>
sealed class EveryScreen : IScene
{
    const int FramesOpen = 40, FramesClosed = 50, FramesToWelcome = 200;

    static readonly Action<GameplayScene>[] Screens =
    [
        scene => scene.inventoryScreen.OnShowWeapons(),
        scene => scene.inventoryScreen.OnShowArmor(),
        scene => scene.inventoryScreen.OnShowRobot(),
        scene => scene.inventoryScreen.OnShowArtefacts(),
        scene => scene.inventoryScreen.OnShowSkills(),
        scene => scene.inventoryScreen.OnShowChestScreen(),
        scene =>
        {
            scene.inventoryScreen.OnShowWeapons();
            scene.inventoryScreen.OnGemsButton();
        },
        scene =>
        {
            scene.objectDetailsWindow.SetTargetObject(InventoryManager.Instance.currentWeapon);
            scene.objectDetailsWindow.Show(true);
        },
        scene => scene.OpenChests(BonusType.MysteryChest, 1, "benchmark"),
    ];

    readonly RealBattle battle = new();
    TimeSpan slowest;

    public static int Frames => FramesToWelcome + Screens.Length * (FramesOpen + FramesClosed);

    public bool IsReady => battle.IsReady;

    public void Begin() => battle.Begin();

    public void Shown(int frame, TimeSpan cost)
    {
        if (frame > FramesToWelcome && cost > slowest) Figure.FirstOpening.Tell((slowest = cost).TotalMilliseconds);
        var (screen, age) = Math.DivRem(frame - FramesToWelcome, FramesOpen + FramesClosed);
        var scene = GameplayScene.Instance;
        if (age == 0 && screen >= 0 && screen < Screens.Length) scene.StartRoutine(Open(Screens[screen]));
        else if (age is < 0 or >= FramesOpen && age % 10 == 0 && (scene.ModalWindowActive() || scene.inventoryScreen.Visible))
            Input.Queue(InputEvent.KeyDown(Key.Escape));
    }

    // Inside a step, so that building it counts for the frame.
    static IEnumerator<Wait> Open(Action<GameplayScene> screen)
    {
        yield return Wait.NextFrame;
        screen(GameplayScene.Instance);
    }
}
