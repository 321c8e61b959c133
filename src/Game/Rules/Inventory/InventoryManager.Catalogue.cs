namespace Vorniks;

// Every item in the game, owned or not, in the order of the tables.
partial class InventoryManager
{
    public readonly List<Weapon> weapons = [];
    public readonly List<Armor> armors = [];
    public readonly List<Robot> robots = [];
    public readonly List<Artefact> artefacts = [];
    public readonly List<Gem> gems = [];

    /// <summary>Weapons, then armours, then minions.</summary>
    public readonly List<UpgradableObject> allUpgradableObjectsArray = [];

    public readonly Dictionary<string, Artefact> artefactsDictionary = [];
    public Ability[] abilities = [];

    bool isLoaded;

    /// <summary>Needs the tuning values of <see cref="GameManager"/>. A second call changes nothing.</summary>
    public void Load()
    {
        if (isLoaded) return;
        isLoaded = true;

        gems.AddRange(Rows("gems").SelectMany(ItemRows.Gems));
        LoadSkillObjects();
        LoadSkillTree();
        abilities = [new Nuke(), new HealAbility(), new ExtraDPT(), new CriticalHit(), new ShieldAbility(), new AutoFireAbility()];

        weapons.AddRange(Rows("weapons").Select(row => ItemRows.Weapon(row, allSkills)));
        armors.AddRange(Rows("armors").Select(row => ItemRows.Armor(row, allSkills)));
        robots.AddRange(Rows("robots").Select(row => ItemRows.Robot(row, allSkills)));
        allUpgradableObjectsArray.AddRange([.. weapons, .. armors, .. robots]);

        artefacts.AddRange(Rows("artefacts").Select(ItemRows.Artefact));
        foreach (var artefact in artefacts) artefactsDictionary[string.Intern(artefact.ItemId)] = artefact;
    }

    static IEnumerable<CSVData> Rows(string table) => CSVLoader.LoadMultiple("GameDesign/Inventory/" + table);
}
