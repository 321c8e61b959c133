namespace Vorniks;

/// <summary>
/// Celebrates an item that becomes legendary, in front of the chest that contained it. Taps outside the close button go to the chest
/// screen.
/// </summary>
public sealed partial class LegendaryItemPopup : Component
{
    const string ShowClip = "object_details_show", HideClip = "object_details_hide";

    ClipPlayer animator = null!;
    Stars stars = null!;
    Widget weaponPlaceholder = null!;
    Label nameLabel = null!, message1 = null!, message2 = null!, gain = null!;

    /// <returns>Null for all but mystery and legendary chests.</returns>
    public static LegendaryItemPopup? Spawn(PoweredItem item, BonusType chestType)
    {
        if (chestType is not (BonusType.MysteryChest or BonusType.LegendaryChest)) return null;
        var popup = Templates.Instantiate<LegendaryItemPopup>(Scene.ChestScreenFor(chestType)!.Object);
        popup.Show(item);
        return popup;
    }

    public void OnCloseButton()
    {
        if (animator.IsPlaying) return;
        animator.Play(HideClip);
        Sound.PlayInterfaceTapSound();
    }

    void Show(PoweredItem item)
    {
        var word = item.type switch { ItemType.Weapon => "WEAPON", ItemType.Armor => "ARMOR", _ => "MINION" };
        nameLabel.Key = item.itemName;
        message1.Key = "LEGENDARY_MESSAGE_1_" + word;
        message2.Key = "LEGENDARY_MESSAGE_2_" + word;
        ObjectDetails.TellLegendaryGain(gain, item);
        stars.Count = item.tier;
        Graphics.GetGraphicalRepresentationOfInventoryObject(item, weaponPlaceholder, forceLegendaryAppearence: true);
        animator.Play(ShowClip);
        Sound.PlayPerkUnlockedSound();
    }

    void OnAnimEnded(string name)
    {
        if (name == HideClip) Object.Destroy();
    }
}
