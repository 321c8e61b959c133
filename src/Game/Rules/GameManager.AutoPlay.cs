using static Vorniks.Modifiers;

namespace Vorniks;

// Nodes of the evolution trees manage the gear of a player who has stopped tapping, as far as the switches allow.
partial class GameManager
{
    static EvolutionSkillTreeManager Switches => EvolutionSkillTreeManager.Instance;

    static bool MayAutoPlay => IdleMode.Instance.Active && !ChallengeManager.Instance.challengeModeOn;

    /// <summary>At the start of a level and at the end of each shown level. Its steps are silent; it announces them together.</summary>
    public void AutoPlay()
    {
        if (!MayAutoPlay || !HasNode("Auto Play")) return;

        if (ChoosesGems)
        {
            UnequipAllGemsFromAllObjects();
            InventoryManager.Instance.RecalculateEquippedGemsNumber();
        }
        InventoryManager.Instance.SpendInBulk(AutoPlayUpgradeGems);
        InventoryManager.Instance.SpendInBulk(AutoPlayUpgradeEquipment);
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
        .. InventoryManager.Instance.getUnlockedObjectsOfTypeWithMaxTier(type, maxTier)
            .OrderByDescending(item => item.GetCurrentPowerValueNoGems()),
    ];

    void AutoPlayUpgradeEquipment()
    {
        var highestTier = (int)NodeValue("Smith");
        if (highestTier < 1) return;

        foreach (var type in InventoryManager.EquipmentTypes)
            foreach (var item in GetItemsSortedByPower(type, highestTier))
            {
                if (!Switches.autoPlayTierOn[item.tier - 1] || !item.IsUpgradePossible()) continue;
                while (item.IsUpgradePossible()) item.Upgrade(silent: true);
                item.CollectSkillPoints();
            }
        InventoryManager.Instance.CheckTierUnlock();
    }

    // Each point goes to the branch that has fewest, until that one is full.
    static void AutoPlayAssignSkillPoints()
    {
        if (!HasNode("Sage")) return;
        var branches = Enum.GetValues<SkillType>().Where(IsSwitchedOn).ToList();
        if (branches.Count == 0) return;

        var inventory = InventoryManager.Instance;
        inventory.CheckSkillPointsToCollect();
        for (int left = inventory.skillPoints; left > 0 && inventory.skillPoints.Get() == left; left--)
            inventory.AssignSkillPointOnSkillType(branches.MinBy(inventory.PointsIn), silent: true);
        inventory.ForgetItemValues();

        static bool IsSwitchedOn(SkillType branch) => branch switch
        {
            SkillType.Attack => Switches.autoPlaySkillPointTapOn,
            SkillType.Defense => Switches.autoPlaySkillPointLifeOn,
            _ => Switches.autoPlaySkillPointMinionOn,
        };
    }

    // Without gems, because those are handed out anew afterwards.
    void AutoPlayChooseEquipment()
    {
        if (!Switches.autoPlayOn) return;
        foreach (var type in InventoryManager.EquipmentTypes)
        {
            var best = GetMostPowerfulObjectOfType(type, (int)NodeValue("Auto Play"));
            var worn = InventoryManager.Instance.GetCurrentObjectOfType(type);
            if (best?.GetCurrentPowerValueNoGems() > worn?.GetCurrentPowerValueNoGems()) best.Equip();
        }
    }
}
