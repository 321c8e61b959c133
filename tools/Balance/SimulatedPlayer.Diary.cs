namespace Vorniks.Balance;

// What he would tell a friend about. Features that the game only announces do not count.
partial class SimulatedPlayer
{
    static readonly string[] Features = ["skills", "gems", "alienGold", "fugitive", "specialGems", "fuse"];

    readonly HashSet<string> known = [];
    int level;
    double nextLook;

    void NoteWhatIsThere()
    {
        known.UnionWith(Belongings().Select(thing => thing.Name));
        level = Rules.DisplayLevel;
    }

    void NoteWhatIsNew()
    {
        if (Now < nextLook) return;
        nextLook = Now + 1;
        if (Rules.DisplayLevel > level) Note(Happening.Level, $"{level = Rules.DisplayLevel}");
        if (Rules.bossReached && known.Add($"Boss {Rules.BountyLevel}")) Note(Happening.Boss, Opponent?.monsterID ?? "");
        foreach (var (kind, name) in Belongings())
            if (known.Add(name)) Note(kind, name);
        if (Rules.GetEvolutionRewardsTierForCurrentLevel() > 0) Note(Happening.Evolution, "");
    }

    static IEnumerable<(Happening Kind, string Name)> Belongings()
    {
        foreach (var item in Gear) yield return (Happening.Item, item.ItemId);
        foreach (var artefact in Inventory.artefacts)
            if (artefact.IsUnlocked) yield return (Happening.Item, artefact.ItemId);
        foreach (var ability in Inventory.abilities)
            if (ability.IsUnlocked) yield return (Happening.Ability, ability.ItemId);
        foreach (var feature in Features)
            if (Rules.IsFeatureUnlocked(feature)) yield return (Happening.Feature, feature);
        if (Rules.currentLevel?.boss?.backgroundFile is { } place) yield return (Happening.Place, place);
    }

    void Note(Happening kind, string what) => timeline.Moments.Add(new(Now, Rules.DisplayLevel, kind, what));
}
