using static Vorniks.Modifiers;

namespace Vorniks;

// Nodes of the evolution trees manage the gear of a player who has stopped tapping, as far as the switches allow.
partial class GameManager
{
    static bool MayAutoPlay => IdleMode.Instance.Active && !Hunts.challengeModeOn;

    /// <summary>At the start of a level and at the end of each shown level. Its steps are silent; it announces them together.</summary>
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

    /// <summary>Gems do not count; of equals the first in the catalogue.</summary>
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

    // Each point goes to the branch that has fewest, until that one is full.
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

    // Without gems, because those are handed out anew afterwards.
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
