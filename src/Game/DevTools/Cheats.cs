namespace Vorniks;

/// <summary>Switches for developers. In a normal run all are off.</summary>
public sealed class Cheats : Manager<Cheats>
{
    /// <summary>The scene shows the <see cref="DevBar"/>.</summary>
    public bool hasTools;

    /// <summary>
    /// A <see cref="Simulation"/> that also does without online services, tutorials and remote values, and whose hero cannot fall.
    /// Switch it on before the fighters are loaded.
    /// </summary>
    public bool testRun { get; set => field = World.Current.IsUnseen = value; }

    /// <summary>Live values are silent: the game plays with its own.</summary>
    public bool disableRemoteResources;

    public bool disableSaveOnQuit;
    public bool disableTutorials;
    public bool skipIntro;

    /// <summary>A loaded bounty level 0 becomes 1.</summary>
    public bool skipTutorial;

    public bool unlockAllFeatures;
    public bool unlockEasterGear;

    /// <summary>Shows an unlock button in the details of items and artefacts.</summary>
    public bool unlockArtefactButton;

    /// <summary>Shows buttons that step through blessings and make an item legendary.</summary>
    public bool blessingAndLegendary;

    /// <summary>The next fugitive comes as soon as one is beaten.</summary>
    public bool fugitiveAlwaysUnlocked;

    /// <summary>A bonus monster every three seconds, which dies at the first hit.</summary>
    public bool fastAlien;

    /// <summary>Five more shots a second.</summary>
    public bool autoAttack;

    /// <summary>Three monsters in every location.</summary>
    public bool fewMonsters;

    public bool nukeKills;

    /// <summary>Any absence earns 20 gold.</summary>
    public bool idleGoldAnyways;

    /// <summary>Hours added to the moment of leaving.</summary>
    public double minimizeDateOffset;

    /// <summary>From 0 on, the next tournament ends at once with this rank.</summary>
    public int arenaEndRank = -1;

    /// <summary>Above 0, tournaments use this model in place of the server's.</summary>
    public int arenaModelIndex;

    /// <summary>Live events run on an event that is made here.</summary>
    public bool testEventActive;

    /// <summary>Above 0, the guild's hunt is fought on the table's stages of this tier, whatever the back end says.</summary>
    public int localChallengeTier;

    protected override bool OutlivesReload => true;

    public bool IsLocalChallenge() => localChallengeTier > 0;
}
