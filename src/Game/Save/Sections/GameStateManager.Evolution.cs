/*
 * Saves and loads the evolution balances, the state of each tree node and the auto-play switches.
 * KeepSkillTreeData drives it all and its order matters: reset, balances, nodes, switches and
 * finally a grant for players without any points. KeepNodes writes one record per node and, on
 * loading, matches records to nodes by their position in the trees. The state is held in Inventory
 * and Trees, and the grant also reads Game.evolutionStage, which must be loaded before.
 */
namespace Vorniks;

// The evolution trees, their currencies and the auto-play switches.
partial class GameStateManager
{
    static void KeepSkillTreeData(SaveFields save)
    {

        // The trees are reset before the balances are loaded, because a reset adds the refunded points to the balances.
        if (save.IsLoading) Trees.ResetAllTrees();
        save.Keep("skillTreePoints", ref Inventory.evolutionPoints);
        save.Keep("skillTreeMutagenPoints", ref Inventory.evolutionMutagenPoints, 1);
        save.Keep("skillTreeRedPills", ref Inventory.evolutionRedPills, 1);
        // The nodes must be loaded before the grant below, which looks at the balance and at the
        // points in the nodes. Stage 4 with neither gives 3 points; stages 0 and 1 give none.
        KeepNodes(save, "skillTreeData", Trees.allSkills.Values);
        KeepAutoPlay(save);

        // Players who evolved before the game had trees get their points now.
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
            // Matching by both numbers makes the order of records and nodes irrelevant. A node
            // without a record keeps the state that the reset gave it.
            if (nodes.FirstOrDefault(node => node.treeIdx == tree && node.nodeIdx == index) is { } found) KeepNode(record, found);
            else Log.Warning($"[GameStateManager] Cannot load skill {index} in tree {tree}.");
        }

        static void KeepNode(SaveFields record, SkillTreeItem node)
        {
            // The two numbers are only written here, because KeepNodes has to read them before it
            // knows which node to fill.
            record.Write(Tree, node.treeIdx);
            record.Write(Node, node.nodeIdx);
            record.Need("unlocked", ref node.unlocked);
            record.Need("allocated", ref node.allocatedPoints);
            record.Keep("isDisabled", ref node.isDisabled);
        }
    }

    static void KeepAutoPlay(SaveFields save)
    {
        save.Keep("autoPlayOn", ref Trees.autoPlayOn, true);
        save.Keep("autoPlayEquipPowerGemOn", ref Trees.autoPlayEquipPowerGemOn, true);
        save.Keep("autoPlayEquipSpecialGemOn", ref Trees.autoPlayEquipSpecialGemOn, true);
        save.Keep("autoPlayNukeOn", ref Trees.autoPlayNukeOn, true);
        save.Keep("autoPlayHealOn", ref Trees.autoPlayHealOn, true);
        save.Keep("autoPlayOverdriveOn", ref Trees.autoPlayOverdriveOn, true);
        save.Keep("autoPlayFocusOn", ref Trees.autoPlayFocusOn, true);
        save.Keep("autoPlayShieldOn", ref Trees.autoPlayShieldOn, true);
        save.Keep("autoPlayRageOn", ref Trees.autoPlayRageOn, true);
        save.Keep("autoPlaySkillPointTapOn", ref Trees.autoPlaySkillPointTapOn, true);
        save.Keep("autoPlaySkillPointLifeOn", ref Trees.autoPlaySkillPointLifeOn, true);
        save.Keep("autoPlaySkillPointMinionOn", ref Trees.autoPlaySkillPointMinionOn, true);
        save.Keep("autoPlayUpgradePowerGemOn", ref Trees.autoPlayUpgradePowerGemOn, true);
        save.Keep("autoPlayUpgradeSpecialGemOn", ref Trees.autoPlayUpgradeSpecialGemOn, true);
        // One key per tier, made from this prefix and a number. The arena wins pass their first
        // number explicitly, but here the default of KeepNumbered applies, so changing that
        // default would shift these keys.
        save.KeepNumbered("autoPlayTierOn_", Trees.autoPlayTierOn, true);
    }
}
