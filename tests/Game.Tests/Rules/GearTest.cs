using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A new player whose items carry no perks, so that a test states every number that it depends on.</summary>
public abstract class GearTest : IDisposable
{
    protected readonly HeadlessGame game = new(A.Player());

    protected GearTest()
    {
        foreach (var item in Inventory.allUpgradableObjectsArray) item.perks.Clear();
        Inventory.ForgetItemValues();
        Inventory.ResetLife();
    }

    protected static InventoryManager Inventory => InventoryManager.Instance;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static UpgradableObject Item(string id) => Inventory.GetInventoryEquipment(id)!;

    protected static UpgradableObject Owned(string id, int level = 1)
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

    protected static Gem Stack(int level, int size, GemType type = GemType.Power)
    {
        var gem = Inventory.GetGem(type, level)!;
        gem.stackSize = size;
        return gem;
    }

    protected static void FindArtefact(string id, double value)
    {
        var artefact = Inventory.artefactsDictionary[id];
        (artefact.currentLevel, artefact.initialValue) = (1, value);
    }

    protected static void BeginHunt(int tier = 0)
    {
        ChallengeManager.Instance.activeChallenge = new() { tier = tier };
        ChallengeManager.Instance.challengeModeOn = true;
    }

    protected static void EndHunt() => ChallengeManager.Instance.challengeModeOn = false;

    /// <summary>The list fills as these are posted.</summary>
    protected static List<Notification> Hear(params string[] names)
    {
        List<Notification> heard = [];
        foreach (var name in names) NotificationCenter.AddObserver(heard.Add, name);
        return heard;
    }

    protected static IEnumerable<string> Names(List<Notification> heard) => heard.Select(note => note.name);
}
