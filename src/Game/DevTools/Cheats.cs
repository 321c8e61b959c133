namespace Vorniks;

/// <summary>Switches for developers. All of them are off in a normal game.</summary>
public sealed class Cheats : Manager<Cheats>
{
    /// <summary>Shows the <see cref="DevBar"/> in the scene.</summary>
    public bool hasTools;

    /// <summary>
    /// Makes the game a <see cref="Simulation"/> without online services, tutorials and remote values, in which the hero cannot fall.
    /// Switch it on before the fighters are loaded.
    /// </summary>
    public bool testRun { get; set => field = World.Current.IsUnseen = value; }

    /// <summary>Ignores live values, so that the game uses its own defaults.</summary>
    public bool disableRemoteResources;

    public bool disableSaveOnQuit;
    public bool disableTutorials;
    public bool skipIntro;

    /// <summary>A saved game at bounty level 0 is loaded at level 1 instead, and so skips the welcome tutorial.</summary>
    public bool skipTutorial;

    public bool unlockAllFeatures;
    public bool unlockEasterGear;

    /// <summary>Shows an unlock button in the details of items and artefacts.</summary>
    public bool unlockArtefactButton;

    /// <summary>Shows buttons that step through blessings and make an item legendary.</summary>
    public bool blessingAndLegendary;

    /// <summary>The next fugitive comes as soon as one is beaten.</summary>
    public bool fugitiveAlwaysUnlocked;

    /// <summary>An alien comes every three seconds, and dies at the first hit.</summary>
    public bool fastAlien;

    /// <summary>The hero fires five more automatic shots a second.</summary>
    public bool autoAttack;

    /// <summary>Every location has three monsters.</summary>
    public bool fewMonsters;

    public bool nukeKills;

    /// <summary>Any absence earns 20 gold.</summary>
    public bool idleGoldAnyways;

    /// <summary>Hours that are added to the time at which the player left.</summary>
    public double minimizeDateOffset;

    /// <summary>If this is 0 or more, the next tournament ends at once with this rank.</summary>
    public int arenaEndRank = -1;

    /// <summary>Above 0, tournaments use this model in place of the server's.</summary>
    public int arenaModelIndex;

    /// <summary>Replaces the server's live event with a test event.</summary>
    public bool testEventActive;

    /// <summary>Above 0, the guild's hunt is fought on the table's stages of this tier, whatever the back end says.</summary>
    public int localChallengeTier;

    protected override bool OutlivesReload => true;

    public bool IsLocalChallenge() => localChallengeTier > 0;
}
