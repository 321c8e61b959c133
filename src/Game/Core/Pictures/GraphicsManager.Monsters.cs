namespace Vorniks;

// The looks of the monsters, shipped or downloaded, by their ids.
partial class GraphicsManager
{
    readonly Dictionary<string, MonsterLook> monsterLooks = [];

    /// <summary>Call after the monsters table has been read. Monsters from content packs stay.</summary>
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

    /// <summary>Reads the rigs on another thread. Otherwise the first monster of each kind would hold up a frame.</summary>
    public void ReadMonsterRigsAhead()
    {
        MonsterLook[] looks = [.. monsterLooks.Values];
        Resources.ReadAhead(() => Array.ForEach(looks, look => _ = look.Rig));
    }

    public MonsterLook? GetMonsterLook(string? monsterId) => monsterLooks.GetValueOrDefault(monsterId ?? "");

    /// <summary>Returns a square picture. Its edges cut off the body, so it should be shown in a frame.</summary>
    public Sprite? GetMonsterPortrait(string? monsterId) => GetMonsterLook(monsterId)?.Portrait;

    static MonsterLook ShippedLook(string character, string element) =>
        element != "" && SpriteList.Still(character, "portrait", element) is { } portrait
            ? new(character, element, portrait)
            : new(character, "", SpriteList.Still(character, "portrait"));
}
