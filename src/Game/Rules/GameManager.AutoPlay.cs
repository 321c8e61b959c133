using static Vorniks.Modifiers;

namespace Vorniks;

// Auto-play: once the player has stopped tapping, the game upgrades and equips items and gems by itself, and assigns skill points. Nodes of
// the evolution trees unlock these parts, and the player can switch each of them off.
partial class GameManager
{
    static bool MayAutoPlay => IdleMode.Instance.Active && !Hunts.challengeModeOn;

    /// <summary>
    /// Called at the start of a run of monsters, and at the end of each display level. Most notifications are posted only once, after all
    /// steps.
    /// </summary>
    public void AutoPlay()
    {
        if (!MayAutoPlay || !HasNode("Auto Play")) return;

        if (ChoosesGems)
        {
            UnequipAllGemsFromAllObjects();
            Inventory.RecalculateEquippedGemsNumber();
        }
        Inventory.SpendInBulk(AutoPlayUpgradeGems);
        Inventory.SpendInBulk(AutoPlayUpgradeEquipment);
        AutoPlayAssignSkillPoints();
        AutoPlayChooseEquipment();
        AutoPlayChooseGems();

        NotificationCenter.PostNotification("gemsChanged");
        NotificationCenter.PostNotification("skillPointsChanged");
        NotificationCenter.PostNotification("gemFuseChanged");
    }

    /// <summary>Gems do not count. Among equals, the first in the catalogue wins.</summary>
    public UpgradableObject? GetMostPowerfulObjectOfType(ItemType type, int maxTier) =>
        GetItemsSortedByPower(type, maxTier).FirstOrDefault();

    /// <summary>The strongest first; gems do not count.</summary>
    public List<UpgradableObject> GetItemsSortedByPower(ItemType type, int maxTier) =>
    [
        .. Inventory.getUnlockedObjectsOfTypeWithMaxTier(type, maxTier)
            .OrderByDescending(item => item.GetCurrentPowerValueNoGems()),
    ];

    void AutoPlayUpgradeEquipment()
    {
        var highestTier = (int)NodeValue("Smith");
        if (highestTier < 1) return;

        foreach (var type in InventoryManager.EquipmentTypes)
            foreach (var item in GetItemsSortedByPower(type, highestTier))
            {
                if (!Trees.autoPlayTierOn[item.tier - 1] || !item.IsUpgradePossible()) continue;
                while (item.IsUpgradePossible()) item.Upgrade(silent: true);
                item.CollectSkillPoints();
            }
        Inventory.CheckTierUnlock();
    }

    // Each point goes to the branch with the fewest points, until that branch is full.
    static void AutoPlayAssignSkillPoints()
    {
        if (!HasNode("Sage")) return;
        var branches = Enum.GetValues<SkillType>().Where(IsSwitchedOn).ToList();
        if (branches.Count == 0) return;

        Inventory.CheckSkillPointsToCollect();
        for (int left = Inventory.skillPoints; left > 0 && Inventory.skillPoints.Get() == left; left--)
            Inventory.AssignSkillPointOnSkillType(branches.MinBy(Inventory.PointsIn), silent: true);
        Inventory.ForgetItemValues();

        static bool IsSwitchedOn(SkillType branch) => branch switch
        {
            SkillType.Attack => Trees.autoPlaySkillPointTapOn,
            SkillType.Defense => Trees.autoPlaySkillPointLifeOn,
            _ => Trees.autoPlaySkillPointMinionOn,
        };
    }

    // Items are compared without their gems, because the gems are handed out again afterwards.
    void AutoPlayChooseEquipment()
    {
        if (!Trees.autoPlayOn) return;
        foreach (var type in InventoryManager.EquipmentTypes)
        {
            var best = GetMostPowerfulObjectOfType(type, (int)NodeValue("Auto Play"));
            var worn = Inventory.GetCurrentObjectOfType(type);
            if (best?.GetCurrentPowerValueNoGems() > worn?.GetCurrentPowerValueNoGems()) best.Equip();
        }
    }
}
