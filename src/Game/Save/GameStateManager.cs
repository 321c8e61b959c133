namespace Vorniks;

/// <summary>The saved game. Nothing is written yet.</summary>
public sealed partial class GameStateManager : Manager<GameStateManager>
{
    public bool gdprAccepted;

    public void SaveToFile(bool forceRemoteSave) { }

    public void LoadMultiplayerIdFromFile() { }

    /// <summary>Every game is a new one so far.</summary>
    public void LoadGameState(bool fromCloud)
    {
        var inventory = InventoryManager.Instance;
        inventory.ResetCurrentWeapon();
        inventory.ResetCurrentArmor();
        inventory.ResetCurrentRobot();
        inventory.ResetLife();
        if (Cheats.Instance.skipTutorial) GameManager.Instance.BountyLevel = 1;
    }
    public void SaveToFileWithMaxFrequency() { }
}
