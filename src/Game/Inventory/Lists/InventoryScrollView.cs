using static Vorniks.InventoryScrollViewSorter;

namespace Vorniks;

/// <summary>The list of one kind of item. Its rows slide to their places when the order changes.</summary>
public sealed class InventoryScrollView : Component
{
    const float SlideSeconds = .3f;
    const float RowGap = 16;

    /// <summary>How far below the visible part the rows are filled in advance, in pixels.</summary>
    const float RowsAhead = 250;

    public readonly InventoryScrollViewSorter sorter = new();

    ScrollList scrollRect = null!;
    Widget contentRoot = null!, artefactUnlockMessage = null!;
    InventoryEntry[] currentEntries = [];
    bool itemsSortedOnce;
    double settlesAt;

    public ItemType Type
    {
        get;
        set
        {
            field = value;
            if (value != ItemType.Artefact) sorter.sortMode = SavedSortMode;
        }
    }

    public bool IsReordering => Time.Now < settlesAt;
    public bool IsScrolling => scrollRect.IsMoving;

    ref SortMode SavedSortMode
    {
        get
        {
            if (Type == ItemType.Weapon) return ref Inventory.weaponSort;
            return ref Type == ItemType.Armor ? ref Inventory.armorSort : ref Inventory.robotSort;
        }
    }

    /// <summary>From top to bottom; none before the list was first shown.</summary>
    public InventoryEntry[] GetInventoryEntries() => currentEntries;

    /// <summary>Shows the list from the top, already in the right order.</summary>
    public void Show()
    {
        BuildRows();
        artefactUnlockMessage.Active = Type == ItemType.Artefact && !Inventory.HasArtefacts();
        itemsSortedOnce = false;
        CheckItemPositioningForItems();
        ResetPosition();
        FillRows();
    }

    public void ResetPosition()
    {
        if (scrollRect.Distance != 0) scrollRect.Distance = 0;
    }

    /// <summary>Scrolls to a row, unless the whole row is already in view.</summary>
    public void Reveal(InventoryEntry entry)
    {
        scrollRect.LayOutNow();
        var (window, row) = (scrollRect.WorldBounds, entry.Widget.WorldBounds);
        if (row.Top > window.Top || row.Y < window.Y) scrollRect.GlideTo(entry.Widget);
    }

    public bool IsInView(Vector2 point) => scrollRect.WorldBounds.Contains(point);

    public void SetSortMode(SortMode mode) => SavedSortMode = sorter.sortMode = mode;

    public void CycleSorting()
    {
        if (IsReordering) return;
        SetSortMode((SortMode)(((int)sorter.sortMode + 1) % (int)SortMode.Count));
        CheckItemPositioningForItems();
        ResetPosition();
    }

    public void CheckItemPositioningForItems()
    {
        Array.Sort(currentEntries, sorter);
        var before = Array.ConvertAll(currentEntries, entry => entry.Widget.LocalPosition);
        for (var i = 0; i < currentEntries.Length; i++)
        {
            var row = currentEntries[i].Widget;
            row.CancelTweens();
            (row.SiblingIndex, row.Offset) = (i, Vector2.Zero);
        }
        if (itemsSortedOnce) SlideFrom(before);
        itemsSortedOnce = true;
    }

    /// <summary>Hides the rows of all other items, and returns their gems to the stacks, so that the player can still use them.</summary>
    public void RestrictToItemList(IReadOnlyCollection<UpgradableObject> objects)
    {
        BuildRows();
        foreach (var entry in currentEntries)
        {
            var item = (UpgradableObject)entry.Item;
            entry.Object.Active = objects.Contains(item);
            if (!entry.Object.Active && item.IsUnlocked) item.UnequipAllGems(postNotification: true, updateBackupGems: true);
        }
        itemsSortedOnce = false;
    }

    public void RemoveItemListRestriction()
    {
        foreach (var entry in currentEntries) entry.Object.Active = true;
    }

    // In the late frame, after the list has scrolled, so that no row is ever drawn empty.
    protected override void OnLateFrame(float seconds) => FillRows();

    [Template("Hud/InventoryPanels/WeaponScrollView")]
    [Template("Hud/InventoryPanels/ArmorScrollView")]
    [Template("Hud/InventoryPanels/RobotScrollView")]
    [Template("Hud/InventoryPanels/ArtefactScrollView")]
    static Widget Layout(InventoryScrollView list) => list.scrollRect = new ScrollList
    {
        Margin = 0, Padding = (16, 16, 30, 16),
        Content =
        [
            list.artefactUnlockMessage = new EmptyNote("ARTEFACTS_LOCKED_TEXT", "hud/artefacts") { Active = false },
            list.contentRoot = new Column { Gap = RowGap },
        ],
    };

    void BuildRows()
    {
        if (currentEntries.Length > 0) return;
        var items = Inventory.GetObjectsOfType(Type).Where(item => item is not Artefact { obsolete: 1, IsUnlocked: false });
        currentEntries = [.. items.Select(MakeRow)];
    }

    InventoryEntry MakeRow(InventoryObject item)
    {
        var path = item is Artefact ? "Hud/InventoryEntryArtefact" : "Hud/InventoryEntryEquipment";
        var entry = Templates.Instantiate<InventoryEntry>(path, contentRoot);
        entry.KeepRoomFor(item);
        return entry;
    }

    /// <summary>
    /// Fills the rows down to a little below the visible part. Filling the whole list of a collector would take as long as a frame, and few
    /// players look through all of it.
    /// </summary>
    void FillRows()
    {
        var left = scrollRect.Distance + scrollRect.Size.Y + RowsAhead;
        foreach (var entry in currentEntries)
        {
            if (!entry.Object.Active) continue;
            // Rows with skill points to collect are filled even when out of view: the points fly out of them.
            if (left > 0 || entry.Item is UpgradableObject { skillPointsToCollect: > 0 }) entry.Fill();
            left -= entry.UsualHeight + RowGap;
        }
    }

    void SlideFrom(Vector2[] places)
    {
        contentRoot.LayOutNow();
        for (var i = 0; i < currentEntries.Length; i++)
        {
            var row = currentEntries[i].Widget;
            if (!row.Active || Vector2.Distance(places[i], row.LocalPosition) < 1) continue;
            row.LocalPosition = places[i];
            row.SlideTo(Vector2.Zero, SlideSeconds).Eased(Ease.OutCubic);
            settlesAt = Time.Now + SlideSeconds;
        }
    }
}
