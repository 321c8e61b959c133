/*
 * Builds the widgets of one world's entry, once, when the constructor calls Layout. Every marker
 * and button is created up front and kept in a field, and UpdateCurrentState later only switches
 * them on or off. Prize and Cell also fill the two lists that UpdateCurrentState walks, so a
 * refresh never rebuilds the tree.
 */
namespace Vorniks;

partial class ArenaTierModule
{
    const float PictureHeight = 420, ArtefactSize = 140;

    void Layout()
    {
        (Padding, Gap) = (Theme.Gap, Theme.SmallGap);
        Add(new Widget
        {
            Height = PictureHeight,
            Children =
            [
                new Picture($"worlds/{Tier.description}") { Anchor = Anchor.Fill, KeepsAspect = false },
                new Block(Theme.Ink with { A = .85f }) { Bottom = Theme.Ink with { A = 0 }, Anchor = Anchor.AcrossTop, Height = 170 },
                title = new Label(Theme.Plate) { Upper = true, Anchor = Anchor.AcrossTop, Height = 100, Margin = (Theme.Gap, 0) },
                new Row
                {
                    Anchor = Anchor.BottomLeft, Margin = Theme.Gap, Gap = Theme.Gap, Children = [.. Tier.exclusiveItems.Select(Prize)],
                },
                StateLayout(),
            ],
        });
        Add(new Divider("ARENA_WORLD_ARTEFACTS"));
        Add(new Row { Justify = Justify.Centre, Gap = Theme.Gap, Children = [.. Tier.artefacts.Select(ArtefactCell)] });
    }

    /// <summary>
    /// The children here are alternatives. UpdateCurrentState shows the cup requirement for a
    /// locked world, the marker and continue button for the current one, and otherwise either the
    /// completed marker or the enter button.
    /// </summary>
    Widget StateLayout() => new Column
    {
        Anchor = Anchor.BottomRight, Margin = Theme.Gap, Width = 440,
        Children =
        [
            currentTierMarker = new Chip("ARENA_WORLD_CURRENT") { Label = { Colour = Theme.Highlight } },
            completedMarker = new Chip("ARENA_WORLD_DONE", "hud/check") { Label = { Colour = Theme.Good } },
            unlockRequirement = new CupsChip { Label = { Upper = true } },
            enterButton = new Button("ARENA_WORLD_ENTER") { Pressed = OnEnterButton },
            continueButton = new Button("ARENA_CONTINUE", Hue.Red) { Pressed = OnEnterButton },
        ],
    };

    Widget Prize(string itemId)
    {
        var wins = new Chip();
        // UpdateCurrentState pairs these labels with Tier.exclusiveItemsWins by position, so one
        // is added for each prize, in order, even if its item is not found.
        itemWinNumber.Add(wins.Label);
        return new Column { Children = [Cell(Inventory.GetInventoryItem(itemId), 180), wins] };
    }

    Widget ArtefactCell(string id) => Cell(Inventory.GetInventoryItemOfType(id, ItemType.Artefact), ArtefactSize);

    ItemCell Cell(InventoryObject? item, float size)
    {
        var cell = new ItemCell(Graphics.GetItemSprite(item), item?.tier ?? 1, size) { Active = item != null };
        // An id without an item gets an inactive cell that stays out of the list, so the refresh
        // can read item.IsUnlocked without a null check.
        if (item == null) return cell;
        cell.Pressed = () => OnItemTap(item);
        cells.Add((cell, item));
        return cell;
    }
}
