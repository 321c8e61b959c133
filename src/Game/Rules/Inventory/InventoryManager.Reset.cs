namespace Vorniks;

// Resets the inventory for an evolution, for a restart of the stage, or before a saved game is loaded.
partial class InventoryManager
{
    /// <summary>Afterwards the hero wears nothing: the caller must equip him again.</summary>
    /// <param name="lockItems">True if the player loses all equipment; otherwise the items only lose their levels and gems.</param>
    /// <param name="defuseGems">True to break gems down to level 1; otherwise they are lost.</param>
    public void ResetInventoryStatus(bool resetArtefacts, bool lockItems, bool defuseGems)
    {
        if (defuseGems)
        {
            DefuseGems();
        }
        else
        {
            foreach (var gem in gems) gem.ResetObjectStatus();
            Array.Clear(gemsForFuse);
        }

        foreach (var item in allUpgradableObjectsArray)
        {
            if (lockItems) item.ResetObjectStatus();
            else item.ResetObjectLevelAndGems();
        }
        foreach (var ability in abilities) ability.ResetObjectStatus();
        if (resetArtefacts)
            foreach (var artefact in artefacts) artefact.ResetObjectStatus();
        foreach (var entry in skillTree.SelectMany(branch => branch)) entry.skill.ResetObjectStatus();

        EmptySkillBranches();
        // Equipment is only locked before a saved game is loaded, which has its own record of lost skill points.
        if (lockItems) Array.Clear(mostSkillPointsLost);
        skillPoints = 0;
        Array.Fill(maxUnlockedTiers, 1);
        currentWeapon = null;
        currentArmor = null;
        currentRobot = null;
    }

    /// <summary>Breaks down every gem, wherever it is, into the gems of level 1 that it was made of.</summary>
    public void DefuseGems()
    {
        foreach (var item in allUpgradableObjectsArray) item.UnequipAllGems(postNotification: true, updateBackupGems: true);
        EmptyFuseSlots();
        foreach (var gem in gems)
        {
            if (gem.level == 1 || gem.stackSize <= 0 || GetGem(gem.gemType, 1) is not { } smallest) continue;
            smallest.stackSize += (int)Math.Pow(Gem.FUSE_GEM_NUMBER, gem.level - 1) * gem.stackSize.Get();
            gem.stackSize = 0;
        }
    }

    /// <summary>The gems go back to their stacks.</summary>
    public void EmptyFuseSlots()
    {
        for (var slot = 0; slot < gemsForFuse.Length; slot++)
        {
            if (gemsForFuse[slot] is not { } gem) continue;
            RemoveGemFromFuseSlot(slot + 1, postNotification: true);
            gem.stackSize += 1;
        }
    }

    public void ResetCurrentWeapon() => WearStarter(weapons[0]);

    public void ResetCurrentArmor() => WearStarter(armors[0]);

    public void ResetCurrentRobot() => WearStarter(robots[0]);

    void WearStarter(UpgradableObject item)
    {
        SetCurrentObject(item);
        item.IsUnlocked = true;
    }
}
