/*
 * Plays the loaded game through queued input and classifies its frames. Begin starts the loading,
 * IsReady turns true once the gameplay scene has loaded, and the first Shown starts the routine
 * that taps. KindOfFrame compares the game's state with the snapshot of its previous call.
 */
namespace Vorniks.Benchmarks;

/// <summary>The real game with sound: the <see cref="MaturePlayer"/> comes back and taps six times a second.</summary>
sealed class RealBattle : IScene
{
    const int StepsPerTap = 10, LongestStop = 10 * Time.StepsPerSecond;

    (Monster? Monster, double Health, double Life, bool IsPaused, TimeSpan? Saved) seen;
    Errands? errands;

    public bool IsReady => Shared.Find<GameplayScene>() is { Loading: false };

    public FrameKind KindOfFrame()
    {
        var (before, monster) = (seen, Game.currentLevel?.GetCurrentMonster());
        seen = (monster, monster?.GetHealthRatio() ?? 0, Inventory.currentLife, Scene.GameplayPaused, Saves.lastSaveUptime);
        var ranErrand = errands!.Ran();
        // A change of monster, health, life, pause or save time outranks an errand in the same
        // frame.
        return seen != before ? FrameKind.Eventful : ranErrand ? FrameKind.Errand : FrameKind.Calm;
    }

    public void Begin()
    {
        Cheats.Instance.disableTutorials = true;
        errands = new();
        LoadingScene.Begin();
    }

    public void Shown(int frame, TimeSpan cost)
    {
        if (frame == 0) Scene.StartRoutine(Play());
    }

    static IEnumerator<Wait> Play()
    {
        for (var (step, stopped) = (0, 0); stopped < LongestStop; step++)
        {
            yield return Wait.NextFrame;
            // Counts paused steps in a row, so short pauses never add up to the limit.
            stopped = Scene.GameplayPaused ? stopped + 1 : 0;
            if (step % StepsPerTap != 0) continue;
            if (Scene.ModalWindowActive()) Input.Queue(InputEvent.KeyDown(Key.Escape));
            else Tap(Scene.monsterPosition.Position + new Vector2(0, 1.5f));
        }
        // Ends the process with a failure code, which makes Outcome.Of throw instead of reporting
        // figures of a halted battle.
        Environment.FailFast("A window has stopped the battle.");
    }

    static void Tap(Vector2 target)
    {
        Input.Queue(InputEvent.Press(target));
        Input.Queue(InputEvent.Release(target));
    }
}
