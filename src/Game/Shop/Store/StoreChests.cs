using static Vorniks.BonusType;

namespace Vorniks;

/// <summary>The chests that the store hands over for nothing: those in stock, the free one, and that of a tutorial.</summary>
public static class StoreChests
{
    /// <summary>Chests in stock share one slot, in this order; the free chest has it when none is left.</summary>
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

    /// <summary>Opens all of the kind that is <see cref="InSlot"/>.</summary>
    public static void OpenWaiting()
    {
        var kind = InSlot;
        if (!AnyWaiting || kind == FreeChest && Scene.RefusesWithoutNetwork()) return;
        Sound.PlayInterfaceTapSound();
        if (kind == FreeChest) Scene.openFreeChestScreen.OpenChest(FreeChest, "store", openRemainingChests: false);
        else Scene.OpenChests(kind, (int)Inventory.ChestsInStock(kind), kind == GuildChest ? "store" : "saved_chests");
    }

    /// <returns>Whether there was one in stock.</returns>
    public static bool OpenGoldChest()
    {
        if (Inventory.goldChestNumber < 1) return false;
        Sound.PlayInterfaceTapSound();
        return Bonuses.Collect(Bonuses.NewGoldChest(), onlyIfLocked: false, cleanupObject: true);
    }

    /// <summary>Rolling it completes the tutorial.</summary>
    public static void OpenTutorialChest()
    {
        if (!IsTutorialChestDue) return;
        Scene.openLegendaryChestScreen.OpenChest(LegendaryChest, "store", openRemainingChests: false);

        // Only now: the screen saves as it opens, and that game must not hold both the chest and the tutorial that gives it.
        Inventory.legendaryChestNumber += 1;
        Sound.PlayPurchaseWithCreditsSound();
    }
}
