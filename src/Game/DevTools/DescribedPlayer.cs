namespace Vorniks;

/// <summary>A player who is not in a game yet. A description never changes, so any number of games can start from one.</summary>
public sealed class DescribedPlayer
{
    readonly Action? describe;
    readonly bool isSimulated;

    internal DescribedPlayer(Action? describe = null, bool isSimulated = false) =>
        (this.describe, this.isSimulated) = (describe, isSimulated);

    /// <summary>Anything else about him. It runs where a saved game would be read: the tables are loaded, no level has started.</summary>
    public DescribedPlayer With(Action more) => new(describe + more, isSimulated);

    /// <inheritdoc cref="With(Action)"/>
    public DescribedPlayer With(Action<InventoryManager> more) => With(() => more(InventoryManager.Instance));

    /// <summary>These tutorials are still to come, and no others.</summary>
    public DescribedPlayer Learning(params string[] tutorials) => With(() =>
    {
        var manager = TutorialManager.Instance;
        Cheats.Instance.disableTutorials = false;
        manager.CompleteAllTutorials();
        manager.tutorialStatus["perks_tutorial"] = true;
        foreach (var name in tutorials) manager.tutorialStatus.Remove(name);
        manager.skillPointsHelperTutorialPending = tutorials.Contains("skillPointsHelper");
        manager.CancelCurrentTutorial();
    });

    /// <summary>He plays by the real rules in a game that nobody sees, and so much faster. See <see cref="Simulation"/>.</summary>
    public DescribedPlayer Simulated() => new(describe, isSimulated: true);

    /// <summary>Starts the game as this player: by default the one in which a sample is being opened.</summary>
    public void Plays(Headless? game = null)
    {
        game ??= Sample.Game;
        game.World.IsUnseen = isSimulated;
        PlayerSetup.Boot(game, describe);
    }

    /// <summary>Starts the sample's game as this player and shows a screen over it, even one that starts hidden.</summary>
    public T Opens<T>() where T : Component
    {
        Plays();
        var screen = Templates.Instantiate<T>(GameplayScene.Instance.uiRoot);
        screen.Object.Active = true;
        if (screen is ModalWindow window) GameplayScene.Instance.AddModalWindow(window);
        return screen;
    }
}
