namespace Vorniks;

// The evolution trees, their currencies and the switches of auto-play.
partial class GameStateManager
{
    static void KeepSkillTreeData(SaveFields save)
    {

        // Before the balances are read, because a reset pays back into them.
        if (save.IsLoading) Trees.ResetAllTrees();
        save.Keep("skillTreePoints", ref Inventory.evolutionPoints);
        save.Keep("skillTreeMutagenPoints", ref Inventory.evolutionMutagenPoints, 1);
        save.Keep("skillTreeRedPills", ref Inventory.evolutionRedPills, 1);
        KeepNodes(save, "skillTreeData", Trees.allSkills.Values);
        KeepAutoPlay(save, Trees);

        // Whoever evolved before there were trees gets the points for it.
        if (save.IsLoading && Inventory.evolutionPoints == 0 && Trees.allSkills.Values.All(node => node.allocatedPoints == 0))
            Inventory.evolutionPoints = Math.Max(Game.evolutionStage - 1, 0);
    }

    static void KeepNodes(SaveFields save, string key, IEnumerable<SkillTreeItem> nodes)
    {
        const string Tree = "tree_index", Node = "node_index";
        save.WriteRecords(key, nodes, KeepNode);
        foreach (var record in save.Records(key))
        {
            var (tree, index) = (record[Tree].AsInt(), record[Node].AsInt());
            if (nodes.FirstOrDefault(node => node.treeIdx == tree && node.nodeIdx == index) is { } found) KeepNode(record, found);
            else Log.Warning($"[GameStateManager] Cannot load skill {index} in tree {tree}.");
        }

        static void KeepNode(SaveFields record, SkillTreeItem node)
        {
            record.Write(Tree, node.treeIdx);
            record.Write(Node, node.nodeIdx);
            record.Need("unlocked", ref node.unlocked);
            record.Need("allocated", ref node.allocatedPoints);
            record.Keep("isDisabled", ref node.isDisabled);
        }
    }

    static void KeepAutoPlay(SaveFields save, EvolutionSkillTreeManager switches)
    {
        save.Keep("autoPlayOn", ref switches.autoPlayOn, true);
        save.Keep("autoPlayEquipPowerGemOn", ref switches.autoPlayEquipPowerGemOn, true);
        save.Keep("autoPlayEquipSpecialGemOn", ref switches.autoPlayEquipSpecialGemOn, true);
        save.Keep("autoPlayNukeOn", ref switches.autoPlayNukeOn, true);
        save.Keep("autoPlayHealOn", ref switches.autoPlayHealOn, true);
        save.Keep("autoPlayOverdriveOn", ref switches.autoPlayOverdriveOn, true);
        save.Keep("autoPlayFocusOn", ref switches.autoPlayFocusOn, true);
        save.Keep("autoPlayShieldOn", ref switches.autoPlayShieldOn, true);
        save.Keep("autoPlayRageOn", ref switches.autoPlayRageOn, true);
        save.Keep("autoPlaySkillPointTapOn", ref switches.autoPlaySkillPointTapOn, true);
        save.Keep("autoPlaySkillPointLifeOn", ref switches.autoPlaySkillPointLifeOn, true);
        save.Keep("autoPlaySkillPointMinionOn", ref switches.autoPlaySkillPointMinionOn, true);
        save.Keep("autoPlayUpgradePowerGemOn", ref switches.autoPlayUpgradePowerGemOn, true);
        save.Keep("autoPlayUpgradeSpecialGemOn", ref switches.autoPlayUpgradeSpecialGemOn, true);
        save.KeepNumbered("autoPlayTierOn_", switches.autoPlayTierOn, true);
    }
}
