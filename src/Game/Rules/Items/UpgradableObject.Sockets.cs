using static Vorniks.Modifiers;

namespace Vorniks;

// A gem in a socket is not counted in its stack. EquipGemInSlot does not take the gem from its stack, and UnequipGemFromSlot does not
// return it there: callers do that, because the player may be dragging the gem.
partial class UpgradableObject
{
    public const int SocketCount = 3;

    /// <summary>The gems in the sockets now.</summary>
    public readonly Gem?[] gems = new Gem?[SocketCount];

    /// <summary>The gems to put back into the sockets when that mode begins.</summary>
    public readonly Gem?[] gemsNormalMode = new Gem?[SocketCount], gemsChallengeMode = new Gem?[SocketCount];

    Gem?[] RememberedGems => Hunts.challengeModeOn ? gemsChallengeMode : gemsNormalMode;

    public bool HasFreeGemSlots() => Array.IndexOf(gems, null) >= 0;

    /// <summary>A gem that was in the socket before goes back to its stack.</summary>
    /// <param name="updateBackupGems">True to remember the gem for the current mode, too.</param>
    public virtual void EquipGemInSlot(Gem gem, int slot, bool postNotifications, bool updateBackupGems)
    {
        if (postNotifications)
        {
            NotificationCenter.PostNotification("gemEquipped", this);
            if (gem.gemType == GemType.Special && Tutorials.TutorialPending(Lesson.SpecialGems))
                NotificationCenter.PostNotification("specialGemEquipped", this);
        }
        if (slot is < 0 or >= SocketCount) return;

        if (gems[slot] is { } displaced) displaced.stackSize += 1;
        if (postNotifications) Sound.PlayGemEquipSound();
        FillSocket(slot, gem, postNotifications, updateBackupGems);
    }

    /// <summary>The gem does not go back to its stack.</summary>
    public virtual void UnequipGemFromSlot(int slot, bool postNotification, bool updateBackupGems)
    {
        if (gems[slot] != null) FillSocket(slot, null, postNotification, updateBackupGems);
    }

    /// <summary>The gems go back to their stacks.</summary>
    public void UnequipAllGems(bool postNotification, bool updateBackupGems)
    {
        for (var slot = 0; slot < SocketCount; slot++)
        {
            if (gems[slot] is not { } gem) continue;
            UnequipGemFromSlot(slot, postNotification, updateBackupGems);
            gem.stackSize += 1;
        }
    }

    /// <summary>Fills the empty sockets with the gems remembered for the current mode, as far as the stacks allow.</summary>
    public void EquipGemsAccordingToGameMode()
    {
        for (var slot = 0; slot < SocketCount; slot++)
        {
            if (RememberedGems[slot] is not { } gem)
            {
                UnequipGemFromSlot(slot, postNotification: false, updateBackupGems: false);
            }
            else if (gem.stackSize > 0)
            {
                EquipGemInSlot(gem, slot, postNotifications: false, updateBackupGems: false);
                gem.stackSize -= 1;
            }
            else
            {
                // The remembered gem has been fused meanwhile. Forget it: otherwise, the next gem of this kind would be put into this
                // socket, even if the player has put it somewhere else.
                RememberedGems[slot] = null;
            }
        }
    }

    public double GetGemIncrease(GemType gemType)
    {
        var sum = 0.0;
        foreach (var gem in gems)
            if (gem?.gemType == gemType) sum += gem.GetValueForItemType(type);
        return sum;
    }

    public double GetPowerGemIncrease() => GetGemIncrease(GemType.Power);

    public double GetSpecialGemIncrease() => GetGemIncrease(GemType.Special) * (RuleActive("special_gem_boost") ? 3 : 1);

    void FillSocket(int slot, Gem? gem, bool announce, bool remember)
    {
        gems[slot] = gem;
        valueCached = false;
        if (remember) RememberedGems[slot] = gem;
        if (announce) NotificationCenter.PostNotification("gemsChanged", this);
    }
}
