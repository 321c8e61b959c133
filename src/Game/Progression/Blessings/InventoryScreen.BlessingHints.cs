namespace Vorniks;

// The hand that leads the player to the gods. Unlike the inventory's other hints, it also appears in the item details and on the gods'
// screen.
partial class InventoryScreen
{
    Hint? CheckBlessingsTutorial() => objectDetailsWindow?.blessingPanel.blessingsScreen is { } gods
        ? gods.IsAtRest ? new("BLESSINGS_TUTORIAL_4", gods.common.rollPrice) : null
        : LeadToTheGods("BLESSINGS_TUTORIAL_1", "BLESSINGS_TUTORIAL_2", "BLESSINGS_TUTORIAL_3");

    Hint? CheckEpicItemsTutorial() => objectDetailsWindow?.blessingPanel.blessingsScreen switch
    {
        null => LeadToTheGods("EPIC_ITEMS_TUTORIAL_1", "EPIC_ITEMS_TUTORIAL_2", "EPIC_ITEMS_TUTORIAL_3"),
        { IsAtRest: false } => null,
        { epic: { selectedOfferingTier: BlessingOffer.NoOffering } god } => new("EPIC_ITEMS_TUTORIAL_4", god.offering),
        { epic: var god } => new("EPIC_ITEMS_TUTORIAL_5", god.rollPrice),
    };

    Hint? LeadToTheGods(string toWeapons, string toDetails, string toGods)
    {
        if (Scene.ModalWindowActive() || IsSettling || skillUnlockWindow is { Object.Active: true }) return null;
        if (IsDetailsWindowOpen)
            return SettledDetails?.blessingPanel.blessingButton is { Interactable: true } button ? new(toGods, button) : null;
        return Shows(InventoryView.Weapon) ? AtPrice(toDetails, FirstRow(static _ => true)) : new(toWeapons, weaponCollectPoint);
    }
}
