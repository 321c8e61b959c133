using static Vorniks.Modifiers;

namespace Vorniks;

// What gear of an element gains here and now.
partial class StatsScreen
{
    static bool InBossHunt => Hunts.challengeModeOn;

    /// <summary>The element that the place favours; <c>Common</c> where there is none.</summary>
    public static ElementType GetActiveElementBonus() => Game.currentGameMode switch
    {
        GameMode.SinglePlayer when Game.currentLevel?.boss is { } boss => boss.monsterElement,
        GameMode.Tournament => Enum.GetValues<ElementType>().FirstOrDefault(ArenaFavours),
        _ => ElementType.Common,
    };

    /// <summary>A factor.</summary>
    public static double GetElementBonus(ElementType element) => (1 + GetBonusForElementSkill(element))
        * (1 + GetBonusForBountyElement(element)) * (1 + GetBonusForArenaElement(element)) * GetBonusForArtefactElement(element);

    static double GetBonusForElementSkill(ElementType element) => SkillValue(IdOf(element) + "Bonus") / 100;

    static double GetBonusForBountyElement(ElementType element) =>
        Game.currentGameMode == GameMode.SinglePlayer && !InBossHunt && element != ElementType.Common && element == GetActiveElementBonus()
            ? Game.bountyElementBonus
            : 0;

    static double GetBonusForArenaElement(ElementType element) =>
        Game.currentGameMode == GameMode.Tournament && ArenaFavours(element) ? Game.arenaElementBonus : 0;

    static double GetBonusForArtefactElement(ElementType element) =>
        InBossHunt ? 1 : Factor(ArtefactValue("all_element_artefact")) * Factor(ArtefactValue(IdOf(element) + "_artefact"));

    static bool ArenaFavours(ElementType element) => RuleActive(IdOf(element) + "_items");
    static string NameOf(ElementType element) => InventoryManager.ElementStringFromElementType(element);
    static string IdOf(ElementType element) => NameOf(element).ToLowerInvariant();
}
