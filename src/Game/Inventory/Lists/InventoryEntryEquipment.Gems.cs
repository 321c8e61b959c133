namespace Vorniks;

// The three sockets of the row.
partial class InventoryEntryEquipment
{
    GemCell[] gemCells = [];

    public GemCell GetGemCell(int socket) => gemCells[socket];

    public Vector2 getFirstGemPosition() => gemCells[0].Object.Position;

    /// <summary>
    /// Finds the socket for a gem that is dropped on the row. While the item has an empty socket, the gem may be dropped anywhere on the
    /// row; otherwise only on the socket whose gem it replaces.
    /// </summary>
    /// <param name="point">In world coordinates.</param>
    /// <returns>-1 when the row does not take the gem.</returns>
    public int IndexOfGemSlotAtPoint(Vector2 point)
    {
        if (!isUnlockedItem || !Object.ActiveInHierarchy || !Widget.WorldBounds.Contains(point)) return -1;
        if (Object.FindAbove<InventoryScrollView>()?.IsInView(point) == false) return -1;

        var aimed = gemCells.Length - 1;
        while (aimed >= 0 && !gemCells[aimed].Widget.WorldBounds.Contains(point)) aimed--;
        var isFreeThere = aimed >= 0 && targetObject.gems[aimed] == null;
        return isFreeThere || !targetObject.HasFreeGemSlots() ? aimed : Array.IndexOf(targetObject.gems, null);
    }

    void InitGemSlots()
    {
        gemCells = new GemCell[UpgradableObject.SocketCount];
        for (var i = 0; i < gemCells.Length; i++)
        {
            gemCells[i] = Templates.Instantiate<GemCell>("Hud/GemCellEquipped", gemRoot);
            (gemCells[i].touchDelegate, gemCells[i].equippedOnObject) = (InventoryScreen.Instance, targetObject);
        }
    }

    void RefreshGems()
    {
        for (var i = 0; i < gemCells.Length; i++)
            if (gemCells[i].Gem != targetObject.gems[i]) gemCells[i].Gem = targetObject.gems[i];
    }

    void GemsChangedHandler(Notification note)
    {
        if (!isUnlockedItem || !Object.ActiveInHierarchy || note.sender != null && note.sender != Item) return;
        var power = targetObject.GetCurrentPowerValue() - lastPowerValue;
        var special = targetObject.GetSpecialGemIncrease() - lastSpecialValue;
        var talent = Item switch { Weapon => "CRITICAL_CHANCE_SHORT", Armor => "DODGE_CHANCE_SHORT", _ => "ATTACK_SPEED_SHORT" };
        if (power != 0) ShowDifference(Signed(power), power > 0);
        else if (special != 0) ShowDifference(Locale.GetString(talent, Signed(special)), special > 0);

        refreshAll = true;
        Refresh();
    }
}
