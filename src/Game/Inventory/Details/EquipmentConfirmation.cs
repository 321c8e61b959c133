/*
 * Fills a yes-or-no dialog with an item's picture, traits and price before a purchase. ShowForItem
 * looks the item up, sets the widgets that Layout created, and only then opens the dialog with the
 * caller's handler. ShowPrice picks between a price in credits and the store's own price text.
 */
namespace Vorniks;

/// <summary>Asks for confirmation before the player buys equipment or an artefact. The handler makes the purchase.</summary>
public sealed class EquipmentConfirmation : ConfirmationWindow
{
    /// <summary>
    /// Null until the first ShowForItem; later it keeps the last item, which OnShowStats opens.
    /// </summary>
    InventoryObject? obj;
    ItemShowcase showcase = null!;
    Stars stars = null!;
    Chip elementRoot = null!;
    Widget infoRoot = null!, alreadyOwnedRoot = null!;
    PriceTag priceLabel = null!;

    /// <summary>
    /// Returns without showing anything if a modal window is already active. An unknown itemId
    /// throws before any widget has changed.
    /// </summary>
    public void ShowForItem(string itemId, double price, Action<bool>? handler)
    {
        if (IsModalWindowActive()) return;
        obj = Inventory.GetInventoryItem(itemId) ?? throw new ArgumentException($"No item is called \"{itemId}\".");
        textTitle.Key = obj.itemName;
        showcase.Show(obj);
        ShowPrice(price);

        (alreadyOwnedRoot.Active, infoRoot.Active) = (obj.IsUnlocked, !obj.IsUnlocked);
        stars.Count = obj.tier;
        // Artefacts show only their stars, without an element. An unlocked item shows neither, as
        // infoRoot holds both.
        elementRoot.Active = obj.type != ItemType.Artefact;
        elementRoot.Icon.Sprite = Graphics.GetElementSprite(obj.itemElement);
        var element = InventoryManager.ElementStringFromElementTypeLocalized(obj.itemElement);
        elementRoot.Label.Bind("OBJ_DESC_ELEMENT", element.ToUpperInvariant());

        ShowWithDelegate(handler);
        Lesson.CompleteIfPending(Lesson.SpendCredits);
    }

    public void OnShowStats()
    {
        if (obj == null) return;
        Scene.ShowItem(obj);
        Sound.PlayInterfaceTapSound();
    }

    /// <summary>
    /// Needs obj to be set. With a store key, the store's text replaces the number, the credit icon
    /// disappears and the price counts as affordable. Without one, credits decide: a price of 450
    /// with 300 credits is not affordable.
    /// </summary>
    void ShowPrice(double price)
    {
        var key = obj!.premium ? Store.GetPremiumItemKey(obj.ItemId) : null;
        (priceLabel.Value, priceLabel.Affordable) = (price, key != null || Inventory.totalCredits >= price);
        priceLabel.Icon.Active = key == null;
        if (key != null) priceLabel.Label.Text = Store.PriceText(key);
    }

    [Template("Hud/EquipmentConfirmation")]
    static Widget Layout(EquipmentConfirmation window) => window.Dialog(null,
        window.showcase = new ItemShowcase { Anchor = Anchor.Centre },
        window.infoRoot = new Column
        {
            Gap = Theme.SmallGap,
            Children = [window.stars = new Stars(size: Theme.SmallIcon), window.elementRoot = new Chip(icon: "hud/common")],
        },
        window.alreadyOwnedRoot = new Label(Theme.Heading, "ITEM_ALREADY_OWNED") { Colour = Theme.Highlight },
        new ButtonRow(
            new Button("ITEM_DETAILS") { Pressed = window.OnShowStats },
            window.YesButton("STORE_BUY", window.priceLabel = new(Theme.Credit))));

    [Sample("Item purchase: new gear")]
    static void NewGear() => Offer("Fire Armor 2");

    /// <summary>
    /// Passes 0 because the store's text replaces the number for a premium item with a key.
    /// </summary>
    [Sample("Item purchase: premium gear")]
    static void Premium()
    {
        A.Player().Plays();
        var item = Inventory.weapons.First(weapon => Store.GetPremiumItemKey(weapon.ItemId) != null);
        Scene.equipmentConfirmation.ShowForItem(item.ItemId, 0, null);
    }

    [Sample("Item purchase: an artefact that he owns")]
    static void Owned() => Offer("kb_artefact");

    /// <summary>
    /// The price of 450 exceeds the 300 credits on purpose of the sample player, so gear bought
    /// with credits shows as unaffordable.
    /// </summary>
    static void Offer(string id)
    {
        A.Player(credits: 300, items: [("kb_artefact", 2)]).Plays();
        Scene.equipmentConfirmation.ShowForItem(id, 450, null);
    }
}
