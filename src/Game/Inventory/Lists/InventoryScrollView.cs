using static Vorniks.InventoryScrollViewSorter;

namespace Vorniks;

/// <summary>The list of one kind of item. Its rows slide to their places when the order changes.</summary>
public sealed class InventoryScrollView : Component
{
    const float SlideSeconds = .3f;
    const float RowGap = 16;

    /// <summary>In pixels below the window.</summary>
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

    /// <summary>Starts at the top, in the right order at once.</summary>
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

    /// <summary>Scrolls only if the row is not whole in view.</summary>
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

    /// <summary>Hides the rows of all other items, and takes their gems out so that none is out of reach.</summary>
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

    // Late, so that no picture shows the room that a row has left.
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

    /// <summary>Down to a little below the window: a collector's whole list takes a frame's time, and is seldom looked through.</summary>
    void FillRows()
    {
        var left = scrollRect.Distance + scrollRect.Size.Y + RowsAhead;
        foreach (var entry in currentEntries)
        {
            if (!entry.Object.Active) continue;
            // Skill points fly out of their row, wherever it is.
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
