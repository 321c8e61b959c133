namespace Vorniks;

// Three gems of one kind and level and some gold make one gem of the next level.
partial class InventoryManager
{
    const int GemsThatOpenFusing = 10;

    /// <summary>Methods number these slots from 1, as the player sees them.</summary>
    public readonly Gem?[] gemsForFuse = new Gem?[Gem.FUSE_GEM_NUMBER];

    public bool fuseUnlocked;

    /// <summary>Once true it stays true, even when the gems are spent.</summary>
    public bool IsFuseUnlocked() => fuseUnlocked = fuseUnlocked || Game.evolutionStage >= 2 || HasGemsWorthFusing();

    /// <summary>The caller must have taken the gem from its stack. A gem that was in the slot before goes back to its stack.</summary>
    public void AddGemToFuseSlot(Gem gem, int slotNumber)
    {
        if (slotNumber < 1 || slotNumber > gemsForFuse.Length) return;
        if (gemsForFuse[slotNumber - 1] is { } displaced) displaced.stackSize += 1;
        gemsForFuse[slotNumber - 1] = gem;
        Sound.PlayGemEquipSound();
        NotificationCenter.PostNotification("gemFuseChanged");
    }

    /// <summary>The gem does not go back to its stack: the caller takes it.</summary>
    public void RemoveGemFromFuseSlot(int slotNumber, bool postNotification)
    {
        if (gemsForFuse[slotNumber - 1] == null) return;
        gemsForFuse[slotNumber - 1] = null;
        if (postNotification) NotificationCenter.PostNotification("gemFuseChanged");
    }

    /// <summary>Whether the player has three equal gems outside the sockets, and the gold to fuse them.</summary>
    public bool CanFuseGems()
    {
        foreach (var gem in gems)
        {
            var loose = gem.stackSize.Get();
            foreach (var placed in gemsForFuse)
                if (placed == gem) loose++;
            if (loose >= Gem.FUSE_GEM_NUMBER && GetNextLevelGem(gem) != null && gem.Cost <= totalGold) return true;
        }
        return false;
    }

    /// <summary>The gem that fills all three slots, if one does.</summary>
    public Gem? GemToFuse() => gemsForFuse is [var first, var second, var third] && first == second && second == third ? first : null;

    public Gem? GetNextLevelGem(Gem gem) => GetGem(gem.gemType, gem.level + 1);

    /// <summary>Fuses the gems in the slots. The new gem stays in the middle slot until the screen moves it to its stack.</summary>
    public void FuseGems()
    {
        if (GemToFuse() is not { } gem) return;
        FuseGem(gem);
        Sound.PlayGemFuseSound();
    }

    /// <summary>Fuses three gems straight from their stack.</summary>
    public void QuickFuseGem(Gem gemToFuse, bool silent)
    {
        if (gemToFuse.stackSize < Gem.FUSE_GEM_NUMBER || PayForFusing(gemToFuse) is not { } fused) return;
        gemToFuse.stackSize -= Gem.FUSE_GEM_NUMBER;
        fused.stackSize += 1;
        if (silent) return;
        Sound.PlayGemQuickFuseSound();
        AnnounceFuse();
    }

    /// <summary>Builds one gem out of lower ones. Takes nothing if there is too little gold, or too few gems, for all the steps.</summary>
    public void MakeThisGem(Gem gemToMake)
    {
        // The price is paid in one sum, as it was shown. Paid step by step, it would round differently, and could be a tiny bit too high.
        var price = Gem.GetCostForBuilding(gemToMake.gemType, gemToMake.level);
        if (totalGold >= price && Gem.GetBaseGemsRequired(gemToMake.gemType, gemToMake.level) == 0)
        {
            totalGold -= price;
            FuseUpTo(gemToMake, count: 1);
        }
        NotificationCenter.PostNotification("gemFused", gemToMake);
    }

    void FuseGem(Gem gemToFuse)
    {
        if (PayForFusing(gemToFuse) is not { } fused) return;
        Array.Clear(gemsForFuse);
        gemsForFuse[1] = fused;
        NotificationCenter.PostNotification("gemFused", fused);
        AnnounceFuse();
    }

    void FuseUpTo(Gem wanted, int count)
    {
        if (count <= 0 || GetGem(wanted.gemType, wanted.level - 1) is not { } lower) return;
        FuseUpTo(lower, count * Gem.FUSE_GEM_NUMBER - lower.stackSize.Get());
        lower.stackSize -= count * Gem.FUSE_GEM_NUMBER;
        wanted.stackSize += count;
    }

    /// <summary>
    /// Pays for fusing three gems and returns the new one. At the top level, or without enough gold, takes nothing and returns null.
    /// </summary>
    Gem? PayForFusing(Gem gem)
    {
        var cost = gem.Cost;
        if (totalGold < cost || GetNextLevelGem(gem) is not { } next) return null;
        totalGold -= cost;
        return next;
    }

    void AnnounceFuse()
    {
        NotificationCenter.PostNotification("gemFuseChanged");
        if (Tutorials.TutorialPending(Lesson.Fuse)) NotificationCenter.PostNotification("fuseTutorialCompleted", this);
    }

    // Tutorials call this every frame until fusing is unlocked, so it must not allocate.
    bool HasGemsWorthFusing()
    {
        if (Array.Exists(gemsForFuse, gem => gem != null)) return true;

        var worth = 0;
        foreach (var gem in gems)
            if (gem.stackSize > 0) worth += gem.level > 1 ? GemsThatOpenFusing : Math.Min(gem.stackSize, GemsThatOpenFusing);
        foreach (var item in allUpgradableObjectsArray)
            foreach (var gem in item.gems)
                if (gem != null && item.IsUnlocked) worth += gem.level > 1 ? GemsThatOpenFusing : 1;
        return worth >= GemsThatOpenFusing;
    }
}
