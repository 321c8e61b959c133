/*
 * Shows the blessing of one item and opens the screen where it can be changed. Populate draws one
 * of three states: the feature still locked, open without a blessing, or open with one. When the
 * blessing screen reports back, the row fills itself again from the item and then calls its
 * owner's callback, so that the owner can redraw what depends on the blessing.
 */
namespace Vorniks;

/// <summary>Shows an item's blessing in the item details, with a button that leads to the gods.</summary>
public sealed class ObjectDetailsBlessing : ListRow
{
    public readonly Button blessingButton;

    /// <summary>Null unless it is open.</summary>
    public BlessingScreen? blessingsScreen;

    readonly BlessingThumb thumb = new(116);
    readonly Label rarity = new(Theme.SmallLabel), onEquipped = new(Theme.SmallLabel) { Upper = true };
    readonly Label effect = new(Theme.Label) { Align = TextAlign.Left };
    readonly Chip lockedMessage = new(icon: "hud/lock");
    UpgradableObject? item;
    Action? blessingChangedCallback;

    public ObjectDetailsBlessing()
    {
        Padding = (30, 14, 16, 14);
        Add(thumb);
        Add(new Column
        {
            Grow = 1, Justify = Justify.Centre, Children = [new Row { Gap = Theme.Gap, Children = [rarity, onEquipped] }, effect],
        });
        Add(lockedMessage);
        blessingButton = Add(new Button(hue: Hue.Violet) { Name = "Bless", Width = 320, Height = 120, Pressed = OnButtonPressed });
    }

    /// <param name="blessingChanged">Called after every visit to the gods.</param>
    public void Populate(UpgradableObject shown, Action? blessingChanged)
    {
        (item, blessingChangedCallback) = (shown, blessingChanged);
        var isOpen = Game.IsFeatureUnlocked("blessings");
        // While the feature is locked, an item that already has a blessing is shown as if it had
        // none.
        var blessing = isOpen ? shown.blessing : null;
        Locked = !isOpen;
        blessingButton.Active = isOpen;
        lockedMessage.Active = !isOpen;
        onEquipped.Active = blessing != null;
        lockedMessage.Label.Bind("UNLOCK_LEVEL", Game.GetFeatureUnlockLevel("blessings"));
        blessingButton.Key = blessing != null ? "BLESSING_ACTION_GET" : "BLESSING_ACTION_UNLOCK";
        thumb.Show(blessing);
        rarity.Text = blessing != null ? Blessing.GetRarityString(blessing.type) : Locale.GetString("ITEM_BLESSING").ToUpperInvariant();
        effect.Text = blessing?.GetShortDescription() ?? Locale.GetString("ITEM_NO_BLESSING");
        effect.Colour = blessing != null ? Colour.White : Theme.Muted;
        if (blessing != null) onEquipped.ShowReach(blessing);
    }

    /// <summary>
    /// Kept apart from Populate, which does not touch Interactable, so a block outlasts the refill
    /// after a visit.
    /// </summary>
    public void SetBlocked(bool blocked) => blessingButton.Interactable = !blocked;

    public void OnButtonPressed()
    {
        // A second tap is ignored while a blessing screen is alive, so this row does not open two.
        if (item == null || blessingsScreen.IsAlive()) return;
        Sound.PlayInterfaceTapSound();
        // Remembered so that the thumb pops only if the visit changed the blessing.
        var before = item.blessing;
        blessingsScreen = BlessingScreen.Spawn(item, () =>
        {
            // Cleared before the callback runs, so the owner already sees the screen as closed.
            blessingsScreen = null;
            Populate(item, blessingChangedCallback);
            if (item.blessing != before) thumb.Pop(1.5f);
            blessingChangedCallback?.Invoke();
        });
    }
}
