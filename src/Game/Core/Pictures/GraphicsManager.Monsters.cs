namespace Vorniks;

// The looks of the monsters, shipped or downloaded, by their ids.
partial class GraphicsManager
{
    readonly Dictionary<string, MonsterLook> monsterLooks = [];

    /// <summary>After the monsters table has been read. What content packs have brought stays.</summary>
    public void LoadMonsterModels()
    {
        foreach (var row in Game.allMonsterParameters)
            if (row["index"] is { Length: > 0 } id && row["skin"] is { } character && Rigs.Exists(character))
                monsterLooks[id] = ShippedLook(character, row["element"]?.ToLowerInvariant() ?? "");
    }

    public void SideLoadMonster(Rig monsterTemplate, string monsterId, string skin, Sprite portrait)
    {
        var look = new MonsterLook(monsterTemplate.Name, monsterTemplate.HasSkin(skin) ? skin : "", portrait) { Rig = monsterTemplate };
        if (!monsterLooks.TryAdd(monsterId, look)) Log.Warning($"Monster {monsterId} already exists. Will not load.");
    }

    /// <summary>On another thread: a run brings on one kind after the other, and reading each would hold up a frame.</summary>
    public void ReadMonsterRigsAhead()
    {
        MonsterLook[] looks = [.. monsterLooks.Values];
        Resources.ReadAhead(() => Array.ForEach(looks, look => _ = look.Rig));
    }

    public MonsterLook? GetMonsterLook(string? monsterId) => monsterLooks.GetValueOrDefault(monsterId ?? "");

    /// <summary>Square; the body is cut off at its edges, so it belongs in a frame.</summary>
    public Sprite? GetMonsterPortrait(string? monsterId) => GetMonsterLook(monsterId)?.Portrait;

    static MonsterLook ShippedLook(string character, string element) =>
        element != "" && SpriteList.Still(character, "portrait", element) is { } portrait
            ? new(character, element, portrait)
            : new(character, "", SpriteList.Still(character, "portrait"));
}
