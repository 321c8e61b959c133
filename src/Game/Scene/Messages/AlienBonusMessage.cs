namespace Vorniks;

/// <summary>Names a reward that has dropped. For one that switches an ability on, it stays and counts down.</summary>
public sealed class AlienBonusMessage : BattleMessage
{
    const string ShowBonus = "showBonus", ShowPersistent = "showBonusPersistent", HideBonus = "hideBonus";

    /// <summary>It outlasts a window that opens over the battle.</summary>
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

    // A single gem has no name among the rewards, and gear that he owns does not come again: it rises.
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
