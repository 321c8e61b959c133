namespace Vorniks.Benchmarks;

/// <summary>The game itself, from its first scene on, with ten taps a second.</summary>
sealed class RealBattle : IScene
{
    public bool IsReady => Shared.Find<GameplayScene>() is { Loading: false };

    public void Begin()
    {
        Cheats.Instance.skipTutorial = true;
        LoadingScene.Begin();
        Scenes.Root.StartRoutine(AcceptTerms());
    }

    public void Shown(int frame, TimeSpan cost)
    {
        if (GameplayScene.Instance.GameplayPaused) throw new InvalidOperationException("A window has stopped the battle.");
        if (frame % 6 != 0) return;
        var target = GameplayScene.Instance.monsterPosition.Position + new Vector2(0, 1.5f);
        Input.Queue(InputEvent.Press(target));
        Input.Queue(InputEvent.Release(target));
    }

    static IEnumerator<Wait> AcceptTerms()
    {
        yield return Wait.Until(() => Shared.Find<GameplayScene>()?.LastLoadingOp == GameplayScene.SaveGameOp);
        GameStateManager.Instance.gdprAccepted = true;
    }
}
