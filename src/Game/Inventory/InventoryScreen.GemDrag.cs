namespace Vorniks;

// A gem that is being dragged or is flying still counts as part of its stack, although the stack's cell shows one less. The gem only leaves
// the stack when it is put somewhere. So a drag that is interrupted has nothing to undo, and a save in the middle of it loses nothing.
partial class InventoryScreen : GemTouchDelegate
{
    /// <summary>How near to a tab's icon a gem must come to open it, in world units.</summary>
    const float TabReach = 1;

    /// <summary>The gem that is being dragged or is flying; null if there is none.</summary>
    public Gem? draggingGem { get; private set; }

    /// <summary>The cell that would get the gem if the player let go now.</summary>
    public GemCell? dropTarget { get; private set; }

    GemCell? dragSender;

    public bool IsCarryingGem => dragSender != null;

    public void OnBeginDrag(Touch touch, GemCell sender)
    {
        if (sender.Gem is not { } gem || autoDragInProgress || !Visible) return;
        CancelGemDrag();
        if (!PickUp(gem, sender)) return;
        HideGemTooltip();
        (draggingGem, dragSender) = (gem, sender);
        draggingGemVisual.Appear(gem, touch.Position);
    }

    public void OnDrag(Touch touch, GemCell sender)
    {
        if (sender != dragSender) return;
        draggingGemVisual.Position = touch.Position;
        for (var tab = 0; tab <= (int)InventoryView.Robot; tab++)
            if (tab != (int)currentViewType && Vector2.Distance(touch.Position, tabs[tab].Icon.Position) < TabReach) ShowTabIndex(tab);
        dropTarget = CellAt(touch.Position);
    }

    public void OnEndDrag(Touch touch, GemCell sender)
    {
        if (sender != dragSender || draggingGem is not { } gem) return;
        (dragSender, dropTarget) = (null, null);

        var target = IsCovered ? null : CellAt(touch.Position);
        if (target == null)
        {
            // The window is opened, so that the player sees where the gem has gone.
            gemsWindow.Object.Active = true;
            FlyHome(gem, MissSeconds).Then(() => LandAtHome(gem, isHeard: true));
            return;
        }

        CancelGemDrag();
        if (PutDown(gem, target) && target.fuseSlot > 0 && sender.fuseSlot == 0) AutoCompleteFuseSlots(gem);
    }

    /// <summary>
    /// Ends the drag and all flights. The moving gem is shown in its stack again; gems that were already put somewhere stay there.
    /// </summary>
    public void CancelGemDrag()
    {
        if (draggingGem != null) draggingGemVisual.Vanish();
        draggingGem = null;
        dragSender = null;
        dropTarget = null;
        autoDragInProgress = false;
    }

    /// <returns>False when the cell shows a gem that is no longer there.</returns>
    static bool PickUp(Gem gem, GemCell cell)
    {
        if (cell.IsStack) return gem.stackSize > 0;

        var (item, socket) = (cell.equippedOnObject, cell.Object.SiblingIndex);
        if (gem != (item != null ? item.gems[socket] : Inventory.gemsForFuse[cell.fuseSlot - 1]))
        {
            NotificationCenter.PostNotification(item != null ? "gemsChanged" : "gemFuseChanged");
            return false;
        }

        gem.stackSize += 1;
        if (item != null) item.UnequipGemFromSlot(socket, postNotification: true, updateBackupGems: true);
        else Inventory.RemoveGemFromFuseSlot(cell.fuseSlot, postNotification: true);
        return true;
    }

    /// <returns>False when something else, such as auto-play, has used up the stack meanwhile.</returns>
    static bool PutDown(Gem gem, GemCell cell)
    {
        if (gem.stackSize <= 0) return false;
        gem.stackSize -= 1;
        if (cell.equippedOnObject is not { } item) Inventory.AddGemToFuseSlot(gem, cell.fuseSlot);
        else item.EquipGemInSlot(gem, cell.Object.SiblingIndex, postNotifications: true, updateBackupGems: true);
        cell.Catch();
        return true;
    }

    GemCell? CellAt(Vector2 point)
    {
        if (IsGemWindowOpen && gemsWindow.Widget.Contains(point))
            return gemsWindow.IndexOfFuseGemSlotAtPoint(point) is var slot and > 0 ? gemsWindow.GetFuseCell(slot) : null;

        foreach (var entry in CurrentList?.GetInventoryEntries() ?? [])
            if (entry is InventoryEntryEquipment row && row.IndexOfGemSlotAtPoint(point) is var socket and >= 0)
                return row.GetGemCell(socket);
        return null;
    }
}
