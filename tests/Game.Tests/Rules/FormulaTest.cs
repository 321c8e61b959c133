using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>
/// A game in which nothing gives a bonus until the test says so, and every live value is its fallback. The worked cases
/// therefore hold whatever becomes of the tables.
/// </summary>
public abstract class FormulaTest : IDisposable
{
    protected readonly HeadlessGame game = new(A.Player(bounty: 2).With(inventory =>
    {
        Cheats.Instance.disableRemoteResources = true;
        foreach (var item in inventory.allUpgradableObjectsArray)
        {
            item.perks.Clear();
            item.multiplier = 1;
        }
        foreach (var minion in inventory.robots) minion.AttackInterval = 2;
        (Rules.initialCriticalChance, Rules.initialCriticalDamage) = (5, 2);
        (Rules.nbMonstersInitial, Rules.nbMonstersIncrement) = (10, 0.5);
    }));

    protected static GameManager Rules => GameManager.Instance;
    protected static InventoryManager Inventory => InventoryManager.Instance;
    protected static Weapon Weapon => Inventory.currentWeapon;
    protected static Armor Armor => Inventory.currentArmor;
    protected static Robot Minion => Inventory.currentRobot;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Skills and artefacts with their values: "critDmg=50 cc_artefact=2".</summary>
    protected static void Grant(string bonuses)
    {
        foreach (var bonus in bonuses.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = bonus.Split('=');
            var (id, value) = (parts[0], double.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture));
            if (Inventory.artefactsDictionary.TryGetValue(id, out var artefact))
            {
                (artefact.currentLevel, artefact.initialValue) = (1, value);
            }
            else
            {
                var skill = Inventory.allSkills[id];
                skill.AddSkillEntryInTree(new(skill, SkillType.Attack, skillIndex: 1, value, pointsToUnlock: 0));
            }
        }
        Inventory.ForgetItemValues();
    }

    protected static void GrantTimed(BonusType type, double percent)
    {
        BonusManager.Instance.timedBonusValues[type] = percent;
        BonusManager.Instance.timedBonusExpiryDates[type] = Clock.Now.AddHours(1);
        Inventory.ForgetItemValues();
    }

    protected static UpgradableObject Own(string id, int level = 1)
    {
        var item = (UpgradableObject)Inventory.GetInventoryItem(id)!;
        (item.IsUnlocked, item.currentLevel) = (true, level);
        return item;
    }

    protected static void OwnGems(string id, int count) => ((Gem)Inventory.GetInventoryItem(id)!).stackSize = count;

    protected static void EnterArena(params string[] rules)
    {
        MultiplayerManager.Instance.currentTournament = new() { tournamentModel = { rulesList = [.. rules] } };
        Rules._real_currentGameMode = GameMode.Tournament;
        Inventory.ForgetItemValues();
    }

    protected static void EnterHunt(ChallengeModel stage)
    {
        ChallengeManager.Instance.activeChallenge = stage;
        Rules._real_currentGameMode = GameMode.BossChallenge;
        Inventory.ForgetItemValues();
    }

    protected void SetLiveValue(string variable, string key, double value)
    {
        Cheats.Instance.disableRemoteResources = false;
        game.SetLiveValue(variable, key, value);
        game.Step();
    }

    /// <summary>Equal in the first twelve digits.</summary>
    protected static void AssertAbout(double expected, double actual) => Assert.Equal(expected, actual, Math.Abs(expected) * 1e-12);
}
