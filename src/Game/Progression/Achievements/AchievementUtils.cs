using static Vorniks.AchievementID;

namespace Vorniks;

/// <summary>The id of an achievement at the game service, and its name and picture in the game.</summary>
public static class AchievementUtils
{
    static readonly Dictionary<AchievementID, string> toGPGKey = Enum.GetValues<AchievementID>().ToDictionary(id => id, id => $"{id}");

    public static string? GetID(AchievementID id)
    {
        if (toGPGKey.TryGetValue(id, out var key)) return key;
        Log.Warning("[Social] Unsupported achievement on this platform: " + id);
        return null;
    }

    public static string NameKey(AchievementID id) => $"ACHIEVEMENT_{id}".ToUpperInvariant();

    /// <returns>The picture of the achievement's family, and the tier whose frame shows how hard it is.</returns>
    public static (string Icon, int Tier) LookOf(AchievementID id) => id switch
    {
        GetPerky => ("hud/skill_point", 1),
        <= OneManArmy => ("hud/weapon", id - Collector + 1),
        <= BlackMarket => ("hud/artefacts", 2 * (id - ArtefactOwner) + 1),
        <= LightningFingers => ("skills/icon_tapDmg", id == KnockKnock ? 2 : 5),
        UnlockedNLoaded => ("hud/skills", 3),
        GemSplicer => ("hud/gem_power_3", 1),
        <= DeadlyReputation => ("hud/fight_boss", id - BountyHunter + 3),
        <= BattleLord => ("hud/arena", 2 * (id - Duelist) + 1),
        <= ArenaChamp => ("hud/cup", id == ArenaEnthusiast ? 2 : 5),
        <= CompleteCollection => ("hud/energy", 2 * (id - Tinker) + 1),
        AllInAMonth => ("hud/fugitive", 4),
        <= FinallyHuman => ("hud/evolve", id - TheNextStep + 1),
        _ => ("hud/missions", 5),
    };
}
