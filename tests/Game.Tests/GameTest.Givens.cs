namespace Vorniks.Tests;

// Gives the player at once what they would have to earn. The numbers are the test's own, so that balancing the tables breaks no test.
partial class GameTest
{
    protected static UpgradableObject Item(string id) => Inventory.GetInventoryEquipment(id)!;

    protected static UpgradableObject Own(string id, int level = 1)
    {
        var item = Item(id);
        (item.IsUnlocked, item.currentLevel) = (true, level);
        return item;
    }

    protected static Skill GivePerk(UpgradableObject item, string skillId, double value, int unlockLevel = 1)
    {
        var skill = Inventory.allSkills[skillId];
        item.perks.Add(new() { skill = skill, skillValue = value, unlockLevel = unlockLevel });
        skill.giveSkillAsPerkFromItem(item);
        return skill;
    }

    protected static Artefact Found(string id, int level = 1, double initial = 10, double increment = 0, int tier = 1)
    {
        var artefact = Inventory.artefactsDictionary[id];
        artefact.tier = tier;
        artefact.initialValue = initial;
        artefact.incrementValue = increment;
        artefact.currentLevel = level;
        return artefact;
    }

    protected static Gem GemOf(string id) => (Gem)Inventory.GetInventoryItem(id)!;

    protected static Gem Stack(int level, int size, GemType type = GemType.Power)
    {
        var gem = Inventory.GetGem(type, level)!;
        gem.stackSize = size;
        return gem;
    }

    /// <summary>The player's stacks of gems, such as "0:1x9 1:3x2".</summary>
    protected static string Stacks() =>
        string.Join(' ', Inventory.GetCurrentGems().Select(gem => $"{gem.ItemId}x{gem.stackSize}").Order(StringComparer.Ordinal));

    /// <summary>Gives the player skills and artefacts with these values: "critDmg=50 cc_artefact=2".</summary>
    protected static void Grant(string bonuses)
    {
        foreach (var bonus in bonuses.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(bonus => bonus.Split('=')))
        {
            var (id, value) = (bonus[0], double.Parse(bonus[1], System.Globalization.CultureInfo.InvariantCulture));
            if (!Inventory.allSkills.TryGetValue(id, out var skill)) Found(id, initial: value);
            else skill.AddSkillEntryInTree(new(skill, SkillType.Attack, skillIndex: 1, value, pointsToUnlock: 0));
        }
        Inventory.ForgetItemValues();
    }

    protected static void GrantTimed(BonusType type, double percent)
    {
        Bonuses.timedBonusValues[type] = percent;
        Bonuses.timedBonusExpiryDates[type] = Clock.Now.AddHours(1);
        Inventory.ForgetItemValues();
    }

    /// <summary>Gives the player a node of an evolution tree.</summary>
    protected static void Learn(string node, double value = 1, int points = 1, double increment = 0)
    {
        var learnt = Node(node);
        learnt.unlocked = true;
        learnt.allocatedPoints = points;
        learnt.initialValue = value;
        learnt.increment = increment;
    }

    protected static SkillTreeItem Node(string name) => Trees.allSkills[name];

    protected static void GoIdle()
    {
        Learn("Thorns", 50);
        IdleMode.Instance.Update(21);
    }

    protected static void JoinTournament(int score = 0, params List<string> rules) => ArenaSetup.MakeUpTournament(score, rules);

    /// <summary>Applies the arena's rules from now on, to the current level.</summary>
    protected static void EnterArena(params string[] rules)
    {
        JoinTournament(0, [.. rules]);
        Game._real_currentGameMode = GameMode.Tournament;
        Inventory.ForgetItemValues();
    }

    /// <summary>Applies the hunt's rules from now on, to the current level and the gear that the hero wears.</summary>
    protected static void EnterHunt(ChallengeModel stage)
    {
        Hunts.activeChallenge = stage;
        Game._real_currentGameMode = GameMode.BossChallenge;
        Inventory.ForgetItemValues();
    }

    /// <summary>
    /// Enters the state in which the player chooses gear for a hunt: the hunt's items and gems are on, and no fight has begun.
    /// </summary>
    protected static void BeginHunt(int tier = 0)
    {
        Hunts.activeChallenge = new() { tier = tier };
        Hunts.challengeModeOn = true;
    }

    protected static void EndHunt() => Hunts.challengeModeOn = false;
}
