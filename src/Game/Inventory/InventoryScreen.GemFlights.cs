namespace Vorniks;

// Gems that move by themselves. One flight starts the next when it lands, so cancelling the one in the air ends them all.
partial class InventoryScreen
{
    const float FillSeconds = .2f, MissSeconds = .25f, ShowOffSeconds = .35f, HomeSeconds = .15f;
    const int MiddleFuseSlot = 2;

    /// <summary>True while the fuse slots are being filled or emptied. No drag can begin meanwhile.</summary>
    bool autoDragInProgress;

    /// <summary>Fills the other slots with the same gem, as long as its stack lasts.</summary>
    void AutoCompleteFuseSlots(Gem gem)
    {
        CancelGemDrag();
        var slot = Array.FindIndex(Inventory.gemsForFuse, other => other != gem) + 1;
        if (slot == 0 || gem.stackSize <= 0) return;

        var cell = gemsWindow.GetFuseCell(slot);
        (draggingGem, autoDragInProgress) = (gem, true);
        draggingGemVisual.Appear(gem, gemsWindow.GetGemPosition(gem));
        draggingGemVisual.FlyTo(cell, FillSeconds).Then(() =>
        {
            PutDown(gem, cell);
            AutoCompleteFuseSlots(gem);
        });
    }

    /// <summary>Carries the gem in the middle slot to its stack. After a fuse, that is the new gem.</summary>
    void GemFused(Notification note)
    {
        var (made, gem) = (note.sender as Gem, Inventory.gemsForFuse[MiddleFuseSlot - 1]);
        if (IsGemWindowOpen && made != null)
            gemsWindow.Celebrate(made == gem ? gemsWindow.GetFuseCell(MiddleFuseSlot) : gemsWindow.GetGemCellForGem(made));
        if (gem == null || autoDragInProgress || IsCarryingGem) return;

        CancelGemDrag();
        gem.stackSize += 1;
        Inventory.RemoveGemFromFuseSlot(MiddleFuseSlot, postNotification: true);
        if (!IsGemWindowOpen) return;

        (draggingGem, autoDragInProgress) = (gem, true);
        draggingGemVisual.Appear(gem, gemsWindow.fuseCenterPosition.Position, swellsTo: made == gem ? 2.1f : 1);
        draggingGemVisual.Tween(0, 1, made == gem ? ShowOffSeconds : 0, _ => { })
            .Then(() => FlyHome(gem, HomeSeconds).Then(() => LandAtHome(gem, isHeard: false)));
    }

    Tween FlyHome(Gem gem, float seconds) => draggingGemVisual.FlyTo(gemsWindow.GetGemCellForGem(gem), seconds);

    void LandAtHome(Gem gem, bool isHeard)
    {
        CancelGemDrag();
        gemsWindow.GetGemCellForGem(gem).Catch();
        if (isHeard) Sound.PlayGemEquipSound();
    }
}
