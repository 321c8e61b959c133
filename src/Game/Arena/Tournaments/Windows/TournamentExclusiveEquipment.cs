namespace Vorniks;

/// <summary>Shows the sole winner the gear that only the arena gives.</summary>
public sealed class TournamentExclusiveEquipment : ConfirmationWindow
{
    Widget imageRoot = null!, infoRoot = null!, alreadyOwnedRoot = null!;
    Chip elementRoot = null!;
    Stars stars = null!;

    [Template("Hud/TournamentExclusiveEquipment")]
    static Widget Layout(TournamentExclusiveEquipment window) => window.Dialog(null,
        new Ribbon("ARENA_PRIZE_TITLE", gold: true),
        new RewardBurst { Children = [window.imageRoot = new Widget { Anchor = Anchor.Centre, Width = 420, Height = Theme.PrizeIcon }] },
        window.infoRoot = new Column
        {
            Gap = Theme.SmallGap,
            Children = [window.stars = new Stars(size: Theme.Icon), window.elementRoot = new Chip(icon: "hud/common")],
        },
        window.alreadyOwnedRoot = new Paragraph("ARENA_PRIZE_OWNED", Theme.Message),
        window.OkButton());

    public void ShowForItem(string itemId)
    {
        if (IsModalWindowActive() || Inventory.GetInventoryItem(itemId) is not { } item) return;
        (alreadyOwnedRoot.Active, infoRoot.Active) = (item.IsUnlocked, !item.IsUnlocked);
        stars.Count = item.tier;
        elementRoot.Active = item.itemElement is not (ElementType.Common or ElementType.None);
        if (elementRoot.Active)
        {
            elementRoot.Icon.Sprite = Graphics.GetElementSprite(item.itemElement);
            elementRoot.Label.Bind(
                "OBJ_DESC_ELEMENT", InventoryManager.ElementStringFromElementTypeLocalized(item.itemElement).ToUpperInvariant());
        }
        imageRoot.DestroyChildren();
        Graphics.GetGraphicalRepresentationOfInventoryObject(item, imageRoot, darkenLocked: false);
        textTitle.Key = item.itemName;
        ShowWithDelegate(null);
    }
}
