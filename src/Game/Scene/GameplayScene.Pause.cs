namespace Vorniks;

// Pauses the battle while a modal window is open or an ad plays.
partial class GameplayScene
{
    public readonly List<ModalWindow> modalWindowList = [];

    /// <summary>Raised whenever <see cref="GameplayPaused"/> is set, with the new value. Listeners are dropped with the scene.</summary>
    public event Action<bool>? OnPause;

    /// <summary>
    /// True while the battle is paused. Every frame sets this to true if a modal window is open, and to false if not. But while the
    /// inventory or a tournament window is shown, it keeps its value.
    /// </summary>
    public bool GameplayPaused
    {
        get;
        set
        {
            field = value;
            PauseFighters(value);
            if (!value) Game.CheckEquipmentTier();
            contentRoot.Pause(value);
            bossText.Hide();
            OnPause?.Invoke(value);
        }
    }

    /// <summary>True while the evolution animation fills the screen.</summary>
    public static bool IsCeremonyShown => Game.prestigeCharacter?.GraphicalObject is { Object.ActiveInHierarchy: true };

    public void AddModalWindow(ModalWindow window)
    {
        if (!modalWindowList.Contains(window)) modalWindowList.Add(window);
    }

    public void DestroyModalWindow(ModalWindow window)
    {
        modalWindowList.Remove(window);
        window.Object.Destroy();
    }

    public bool ModalWindowActive()
    {
        foreach (var window in modalWindowList)
            if (window.IsModalWindowActive()) return true;
        return Ads.IsAdPlaying;
    }

    void CheckModalWindows()
    {
        var covered = ModalWindowActive();
        if (covered != GameplayPaused) GameplayPaused = covered;
        if (messageCanvas.Active != covered) return;

        messageCanvas.Active = !covered;
        if (!covered) return;
        if (!alienBonusMessage.persistent) alienBonusMessage.Object.Active = false;
        jumpToBossMessage.Object.Active = abilityMessage.Object.Active = false;
    }

    // A message from the SDK may pause the game before the boot has created the fighters.
    static void PauseFighters(bool paused)
    {
        Game.hero?.GraphicalObject?.Paused = paused;
        Game.pet?.GraphicalObject?.Paused = paused;
        if (Game.currentLevel == null) return;

        var monster = Game.currentLevel.GetCurrentMonster();
        monster?.GraphicalObject?.Paused = paused;
        if (paused) monster?.StopStunAnimation();
        Game.bonusMonster?.GraphicalObject?.Paused = paused;
    }
}
