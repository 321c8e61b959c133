using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A game with a plain player, for tests of what he owns.</summary>
public abstract class InventoryTest : IDisposable
{
    protected readonly HeadlessGame game = new(A.Player());

    protected static InventoryManager Inventory => InventoryManager.Instance;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
    }

    /// <summary>The list fills as they are posted.</summary>
    protected static List<Notification> Listen(params string[] names)
    {
        List<Notification> heard = [];
        foreach (var name in names) NotificationCenter.AddObserver(heard.Add, name);
        return heard;
    }

    /// <summary>With values of the test's own, so that balancing the table breaks nothing here.</summary>
    protected static Artefact Found(string id, int level = 1, double initial = 10, double increment = 0, int tier = 1)
    {
        var artefact = Inventory.artefactsDictionary[id];
        (artefact.tier, artefact.initialValue, artefact.incrementValue) = (tier, initial, increment);
        artefact.currentLevel = level;
        return artefact;
    }

    protected static void GrantPerk(string skillId, double value)
    {
        var (armour, skill) = (Inventory.currentArmor!, Inventory.allSkills[skillId]);
        armour.perks.Add(new PerkInstance { skill = skill, unlockLevel = 1, skillValue = value });
        skill.giveSkillAsPerkFromItem(armour);
        NotificationCenter.PostNotification("perkUnlocked", armour);
    }

    protected static IReadOnlyList<CSVData> Table(params string[] lines) =>
        CSVLoader.LoadMultiple(System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines)));
}
