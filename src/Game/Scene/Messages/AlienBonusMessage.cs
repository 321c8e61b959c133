namespace Vorniks;

/// <summary>Names a reward that has dropped. If the reward has started an ability, the message stays and counts down.</summary>
public sealed class AlienBonusMessage : BattleMessage
{
    const string ShowBonus = "showBonus", ShowPersistent = "showBonusPersistent", HideBonus = "hideBonus";

    /// <summary>True if the message stays when a window covers the battle.</summary>
    public bool persistent;

    readonly ClipPlayer animator;
    Ability? ability;
    Watched<bool> described;
    string description = "";

    public AlienBonusMessage() => animator = AddComponent(new ClipPlayer(Passing(ShowBonus), Coming(ShowPersistent), Going(HideBonus)));

    public void PlayForBonusObject(BonusObject bonus)
    {
        var isInstant = bonus.bonusType is BonusType.ExtraDPT or BonusType.ExtraCC or BonusType.AutoFire;
        ability = isInstant ? CommonUtils.GetAbilityFromBonusType(bonus.bonusType) : null;
        Active = true;
        persistent = ability != null;
        described = default;
        if (ability != null) Describe(ability);
        else if (NameOf(bonus) is { Length: > 0 } name) messageLabel.Text = name;
        else Log.Error("AlienBonusMessage: no bonus name");
        animator.Play(persistent ? ShowPersistent : ShowBonus);
    }

    protected override void OnFrame(float seconds)
    {
        if (ability is { IsActive: true, IsInstantActive: true }) Describe(ability);
        else if (ability != null)
        {
            ability = null;
            animator.Play(HideBonus);
        }
    }

    // Single gems have no name as a reward, so they are called by their type. Equipment that the player already owns gains levels instead,
    // so these are added to its name.
    static string NameOf(BonusObject bonus)
    {
        var (item, name) = (Inventory.GetInventoryItem(bonus.inventoryItemId),
            CommonUtils.GetBonusObjectNameLocalized(bonus, true));
        return item switch
        {
            Gem gem => InventoryManager.GemStringFromGemType(gem.gemType),
            UpgradableObject { IsUnlocked: true } when bonus.bonusNumber is var levels =>
                Locale.GetString("NAMED_VALUE", name, Locale.GetString(levels > 1 ? "PLUS_LEVELS" : "PLUS_LEVEL", levels)),
            _ => name,
        };
    }

    void Describe(Ability running)
    {
        if (described.Changes(true)) description = running.GetActivationDescription();
        messageLabel.Bind("ABILITY_DESC_WITH_TIME", description, (int)running.GetRemainingActiveTime());
    }
}
