/*
 * Ties seven chest template names to a single Layout method, which returns an empty widget for
 * each; OpenChest takes its arguments and leaves chestsToOpen as it is.
 */
namespace Vorniks;

/// <summary>Opens chests one after the other. It opens none yet.</summary>
public sealed class OpenChestScreen : ModalWindow
{
    public int chestsToOpen;

    public void OpenChest(BonusType type, string openChestlocation, bool openRemainingChests) { }

    [Template("Hud/BountyChest")]
    [Template("Hud/MysteryChest")]
    [Template("Hud/LegendaryChest")]
    [Template("Hud/FreeChest")]
    [Template("Hud/ArenaChestGold")]
    [Template("Hud/ArenaChestSilver")]
    [Template("Hud/ArenaChestBronze")]
    static Widget Layout(OpenChestScreen screen) => new();
}
