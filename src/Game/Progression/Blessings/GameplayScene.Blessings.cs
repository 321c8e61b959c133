namespace Vorniks;

partial class GameplayScene
{
    /// <summary>A blessing that was paid for before a restart or a visit to the store still waits for its answer.</summary>
    bool ShowOpenBlessingOffer()
    {
        if (Inventory.blessings.openOffer is not { } offer || Simulation.IsOn || ModalWindowActive()) return false;
        ReplaceBlessingScreen.Spawn(offer, callback: null);
        return true;
    }
}
