namespace Vorniks;

/// <summary>
/// The description of a player, from which games can be started. It never changes, so any number of games can use the same one.
/// </summary>
public sealed class DescribedPlayer
{
    readonly Action? describe;
    readonly bool isSimulated;

    internal DescribedPlayer(Action? describe = null, bool isSimulated = false) =>
        (this.describe, this.isSimulated) = (describe, isSimulated);

    /// <summary>
    /// Adds anything else about the player. The action runs at the point where a saved game would be read: the tables are loaded, and no
    /// level has started.
    /// </summary>
    public DescribedPlayer With(Action more) => new(describe + more, isSimulated);

    /// <summary>The player has done all tutorials except these.</summary>
    public DescribedPlayer Learning(params string[] tutorials) => With(() =>
    {
        Cheats.Instance.disableTutorials = false;
        Tutorials.CompleteAllTutorials();
        Tutorials.tutorialStatus[Lesson.Perks] = Tutorials.tutorialStatus[Lesson.DailyAds] = true;
        foreach (var name in tutorials) Tutorials.tutorialStatus.Remove(name);
        Tutorials.skillPointsHelperTutorialPending = tutorials.Contains(Lesson.SkillPointsHelper);
        Tutorials.CancelCurrentTutorial();
    });

    /// <summary>The player has evolved, so that all features are open, and owns these nodes of the trees, whatever they require.</summary>
    /// <param name="points">Evolution points that are not spent yet.</param>
    /// <param name="nodes">The names of nodes in the table, with their points.</param>
    /// <param name="bestLevel">The highest level that the player reached before the last evolution.</param>
    public DescribedPlayer Evolved(
        int points = 0, int mutagen = 0, int redPills = 0, (string Name, int Points)[]? nodes = null, int bestLevel = 500) =>
        With(() =>
        {
            Game.evolutionStage = Math.Max(Game.evolutionStage, 2);
            Game.maxBountyLevelReached = Math.Max(Game.maxBountyLevelReached, PlayerSetup.BountyThatHolds(bestLevel));
            Game.abilitiesResetCompensationShown = true;
            Guilds.unlocked = Game.IsFeatureUnlocked("guilds");
            Inventory.doublePowerCount = Game.evolutionStage - 1;
            Inventory.evolutionPoints = points;
            Inventory.evolutionMutagenPoints = mutagen;
            Inventory.evolutionRedPills = redPills;
            foreach (var (name, nodePoints) in nodes ?? []) PlayerSetup.Learn(name, nodePoints);
        });

    /// <summary>Gives a blessing to one of the player's items.</summary>
    public DescribedPlayer Blessed(string itemId, string skillId, BlessingData.Type rarity, bool global = false) => With(() =>
        Inventory.GetInventoryEquipment(itemId)!.SetBlessing(Blessing.Find(skillId, rarity, global), sendNotification: false));

    /// <summary>
    /// The player plays by the real rules, but nothing is shown, which makes the game much faster. See <see cref="Simulation"/>.
    /// </summary>
    public DescribedPlayer Simulated() => new(describe, isSimulated: true);

    /// <summary>Starts a game as this player: by default, the game in which a sample is being opened.</summary>
    public void Plays(Headless? game = null)
    {
        var player = game == null ? TakeSampleId + describe : describe;
        game ??= Sample.Game;
        game.World.IsUnseen |= isSimulated;
        PlayerSetup.Boot(game, player);
    }

    /// <summary>Starts the sample's game as this player and shows a screen over it, even one that starts hidden.</summary>
    public T Opens<T>() where T : Component
    {
        Plays();
        var screen = Templates.Instantiate<T>(Scene.uiRoot);
        screen.Object.Active = true;
        if (screen is ModalWindow window) Scene.AddModalWindow(window);
        return screen;
    }

    // Some samples show the player id, and a sample must look the same each time it is opened.
    static void TakeSampleId() => Arena.userID = "12345678-90ab-4cde-8f01-234567890abc";
}
