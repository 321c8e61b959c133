namespace Vorniks;

partial class GameplayScene
{
    /// <summary>Shows the blessing that the player paid for before a restart or a visit to the store, and has not answered yet.</summary>
    bool ShowOpenBlessingOffer()
    {
        if (Inventory.blessings.openOffer is not { } offer || Simulation.IsOn || ModalWindowActive()) return false;
        ReplaceBlessingScreen.Spawn(offer, callback: null);
        return true;
    }
}
