namespace Vorniks;

// The effect of each kind of reward. A fractional amount is rounded down if it is added to a counter, and rounded up if the reward is
// granted several times.
partial class BonusManager
{
    const string OfferingPrefix = "offering_tier", PowerGemId = "0:1", SpecialGemId = "1:1";

    bool Grant(BonusObject reward, bool onlyIfLocked)
    {
        var (amount, id) = (reward.bonusNumber, reward.inventoryItemId);
        switch (reward.bonusType)
        {
            case BonusType.ExtraDPT: return StartAtOnce("Rage");
            case BonusType.ExtraCC: return StartAtOnce("Focus");
            case BonusType.AutoFire: return StartAtOnce("Overdrive");
            case BonusType.Shield: return StartAtOnce("Shield");

            case BonusType.NukeCharge: return Charge("Nuke", amount);
            case BonusType.HealCharge: return Charge("Heal", amount);
            case BonusType.ExtraDPTCharge: return Charge("Rage", amount);
            case BonusType.ExtraCCCharge: return Charge("Focus", amount);
            case BonusType.AutoFireCharge: return Charge("Overdrive", amount);
            case BonusType.ShieldCharge: return Charge("Shield", amount);

            case BonusType.Object or BonusType.Artefact: return GiveItem(id, Math.Max(1, amount), onlyIfLocked);
            case BonusType.Gem: return GiveItem(id, amount);
            case BonusType.GemStackPower: return GiveItem(PowerGemId, amount);
            case BonusType.GemStackSpecial: return GiveItem(SpecialGemId, amount);
            case BonusType.LegendaryObject: return Inventory.collectLegendaryObject(id);
            case BonusType.Offering: return GiveOffering(id, (int)amount);
            case BonusType.ProfilePortrait: return GivePortrait(reward);

            case BonusType.GoldChest: OpenGoldChests(amount); break;
            case >= BonusType.GoldBoostTimed and <= BonusType.MonsterGoldTimed: Extend(reward.bonusType, reward.bonusDuration); break;
            default:
                Credit(reward.bonusType, amount);
                Boost(reward.bonusType, amount);
                break;
        }
        return true;
    }

    static void Credit(BonusType type, double amount)
    {
        var count = (int)amount;
        switch (type)
        {
            case BonusType.Gold or BonusType.GoldBig or BonusType.Gold5X or BonusType.Gold10X: Inventory.totalGold += amount; break;
            case BonusType.Credits: Inventory.totalCredits += amount; break;
            case BonusType.Energy or BonusType.Energy1 or BonusType.Energy2: Inventory.TotalEnergy += amount; break;
            case BonusType.Shards or BonusType.ShardsPack1 or BonusType.ShardsPack2: Inventory.TotalShards += amount; break;
            case BonusType.EvolutionPoint: Inventory.evolutionPoints += count; break;
            case BonusType.EvolutionMutagen: Inventory.evolutionMutagenPoints += count; break;
            case BonusType.EvolutionRedPill: Inventory.evolutionRedPills += count; break;
            case BonusType.VipPoints: Vip.currentVipPoints += (long)amount; break;
            case BonusType.ArenaPoints: Arena.arenaPoints += count; break;
            case BonusType.SkillPoints:
                Inventory.skillPoints += count;
                NotificationCenter.PostNotification("skillPointsChanged");
                break;

            case BonusType.ArenaBronzeChest: Inventory.arenaBronzeChestNumber += count; break;
            case BonusType.ArenaSilverChest: Inventory.arenaSilverChestNumber += count; break;
            case BonusType.ArenaGoldChest: Inventory.arenaGoldChestNumber += count; break;
            case BonusType.MysteryChest: Inventory.mysteryChestNumber += count; break;
            // Only boss hunts can give a guild chest, because it needs a tier. Anywhere else, the player gets a legendary chest instead.
            case BonusType.LegendaryChest or BonusType.GuildChest: Inventory.legendaryChestNumber += count; break;
            case BonusType.BountyChest:
                // Always one, because the reward of a level has no amount.
                Inventory.bountyChestNumber += 1;
                break;
        }
    }

    static void Boost(BonusType type, double amount)
    {
        switch (type)
        {
            case BonusType.Life: Inventory.ResetLife(); break;
            case BonusType.GoldBoost: Inventory.AddGoldBoost(amount); break;
            case BonusType.GoldBoost4: Inventory.AddGoldBoost4(amount); break;
            case BonusType.AutoTapBoost: Inventory.ActivateAutoTapBoost((int)amount); break;
            case BonusType.AbilityDurationBoost: Inventory.ActivateAbilityBoost(); break;
            case BonusType.DamageBoost: Inventory.ActivateDamageBoost(); break;
            case BonusType.DamageBoost4x: Inventory.ActivateDamageBoost4x(); break;
            case BonusType.DamageBoost8x: Inventory.ActivateDamageBoost8x(); break;
            case BonusType.PremiumDamageBoost: Inventory.ActivatePremiumDamageBoost(); break;
            case BonusType.PremiumDamageBoost2: Inventory.ActivatePremiumDamageBoost2(); break;
            case BonusType.PremiumDamageBoost3: Inventory.ActivatePremiumDamageBoost3(); break;
            case BonusType.PremiumDamageBoost4: Inventory.ActivatePremiumDamageBoost4(); break;
            case BonusType.LifeBoost2x: Inventory.ActivateLifeBoost2x(); break;
            case BonusType.LifeBoost4x: Inventory.ActivateLifeBoost4x(); break;
            case BonusType.LifeBoost8x: Inventory.ActivateLifeBoost8x(); break;
            case BonusType.DoubleDamage: Inventory.doubleDamageCount += (int)amount; break;
            case BonusType.DoubleLife: Inventory.doubleLifeCount += (int)amount; break;
            case BonusType.ResetAbilityTimers:
                for (var i = 0; i < amount; i++) Inventory.RechargeAbilityTimers();
                break;
        }
    }

    static bool StartAtOnce(string abilityId)
    {
        if (FindAbility(abilityId) is not { } ability) return Undelivered($"the ability {abilityId}, which does not exist");
        ability.IsInstantActive = true;
        return true;
    }

    static bool Charge(string abilityId, double charges)
    {
        if (FindAbility(abilityId) is not { } ability) return Undelivered($"the ability {abilityId}, which does not exist");

        // A running cooldown ends here, so the charge that it would have brought is added.
        if (ability.GetRemainingCooldownTime() > 0) ability.BonusRecharge();
        for (var i = 0; i < charges; i++) ability.BonusRecharge();
        return ability.IsUnlocked;
    }

    static bool GiveItem(string itemId, double times, bool onlyIfLocked = false)
    {
        for (var i = 0; i < times; i++)
            if (!Inventory.collectInventoryObject(itemId, onlyIfLocked)) return false;
        return true;
    }

    static bool GiveOffering(string offeringId, int count)
    {
        var catalysts = Inventory.totalCatalysts;
        if (!int.TryParse(offeringId.Replace(OfferingPrefix, ""), out var tier) || tier < 1 || tier > catalysts.Count)
            return Undelivered($"the offering \"{offeringId}\", which does not exist");
        catalysts[tier - 1] += count;
        return true;
    }

    static bool GivePortrait(BonusObject reward)
    {
        if (Cheats.Instance.testRun) return true;
        var avatars = Graphics.avatars;
        if (!avatars.IsPortrait(reward.inventoryItemId))
            return Undelivered($"the portrait \"{reward.inventoryItemId}\", which does not exist");
        avatars.Unlock(reward);
        return true;
    }

    void OpenGoldChests(double chests)
    {
        for (var i = 0; i < chests; i++)
        {
            // Opening the new chest takes one from the stock, so one is added first: the player's own chests must not be used up.
            Inventory.goldChestNumber += 1;
            Collect(NewGoldChest(), onlyIfLocked: false, cleanupObject: true);
        }
    }

    static Ability? FindAbility(string id) => Inventory.GetInventoryItemOfType(id, ItemType.Ability) as Ability;

    static bool Undelivered(string what)
    {
        Log.Error($"A reward names {what}.");
        return false;
    }
}
