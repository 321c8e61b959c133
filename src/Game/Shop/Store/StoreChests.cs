using static Vorniks.BonusType;

namespace Vorniks;

/// <summary>The chests that the store gives away: those in stock, the free chest, and the chest of a tutorial.</summary>
public static class StoreChests
{
    /// <summary>The kind of chest to open next. Chests in stock come first, in a fixed order, and the free chest comes last.</summary>
    public static BonusType InSlot
    {
        get
        {
            foreach (var kind in SlotOrder)
                if (Inventory.ChestsInStock(kind) > 0) return kind;
            return FreeChest;
        }
    }

    public static bool AnyWaiting => InSlot != FreeChest || Bonuses.freeChestAvailable;

    public static bool IsTutorialChestDue => Tutorials.LessonWithChest != null;

    static ReadOnlySpan<BonusType> SlotOrder =>
        [ArenaGoldChest, ArenaSilverChest, ArenaBronzeChest, MysteryChest, LegendaryChest, BountyChest, GuildChest];

    /// <summary>Opens all chests of the kind that <see cref="InSlot"/> returns.</summary>
    public static void OpenWaiting()
    {
        var kind = InSlot;
        if (!AnyWaiting || kind == FreeChest && Scene.RefusesWithoutNetwork()) return;
        Sound.PlayInterfaceTapSound();
        if (kind == FreeChest) Scene.openFreeChestScreen.OpenChest(FreeChest, "store", openRemainingChests: false);
        else Scene.OpenChests(kind, (int)Inventory.ChestsInStock(kind), kind == GuildChest ? "store" : "saved_chests");
    }

    /// <returns>Whether there was a gold chest in stock.</returns>
    public static bool OpenGoldChest()
    {
        if (Inventory.goldChestNumber < 1) return false;
        Sound.PlayInterfaceTapSound();
        return Bonuses.Collect(Bonuses.NewGoldChest(), onlyIfLocked: false, cleanupObject: true);
    }

    /// <summary>
    /// Opens the chest of the current tutorial. The tutorial is complete as soon as the content of the chest has been picked.
    /// </summary>
    public static void OpenTutorialChest()
    {
        if (!IsTutorialChestDue) return;
        Scene.openLegendaryChestScreen.OpenChest(LegendaryChest, "store", openRemainingChests: false);

        // The chest is added only after the screen has opened. The screen saves the game before the tutorial is complete: if that save
        // contained the chest as well, a restart would give the player a second one.
        Inventory.legendaryChestNumber += 1;
        Sound.PlayPurchaseWithCreditsSound();
    }
}
