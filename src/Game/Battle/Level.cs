/*
 * Load takes the size of the run and the boss from the location, Start sets the hero's life by
 * game mode, and CleanupLevel ends the run by detaching it from the GameManager.
 */
namespace Vorniks;

/// <summary>One run through a location. It has no monsters to fight yet but its boss.</summary>
public sealed class Level
{
    public required Location location;
    public int numberOfMonsters, monsterCursor;
    public bool levelInProgress, levelObjectiveFulfilled;
    public Monster? boss;

    public void Load()
    {
        numberOfMonsters = location.numberOfMonsters;
        if (location.bossIndex != null) boss = new Monster { monsterType = MonsterType.Boss, monsterLevel = location.monsterLevel };
    }

    public void Start()
    {
        var inventory = InventoryManager.Instance;
        switch (GameManager.Instance.currentGameMode)
        {
            case GameMode.SinglePlayer: inventory.RestoreLifeInSinglePlayer(); break;
            case GameMode.Tournament: inventory.RestoreLifeInTournament(); break;
            default: inventory.ResetLife(); break;
        }
        levelInProgress = true;
    }

    /// <summary>
    /// With 10 monsters, cursor 9 gives the boss, or null if the location names none; other cursors
    /// give null.
    /// </summary>
    public Monster? GetCurrentMonster() => monsterCursor == numberOfMonsters - 1 ? boss : null;

    public void CleanupLevel()
    {
        levelInProgress = false;
        GameManager.Instance.currentLevel = null;
    }
}
