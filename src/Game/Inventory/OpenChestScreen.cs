namespace Vorniks;

/// <summary>Opens chests one after the other. It opens none yet.</summary>
public sealed class OpenChestScreen : ModalWindow
{
    public int chestsToOpen;

    public void OpenChest(BonusType type, string openChestlocation, bool openRemainingChests) { }
}
