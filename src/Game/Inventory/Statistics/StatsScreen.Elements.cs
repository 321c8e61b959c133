using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// What gear of an element gains here and now.
partial class StatsScreen
{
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
        IsBounty && !Hunts.challengeModeOn && element != ElementType.Common && element == GetActiveElementBonus()
            ? Game.bountyElementBonus
            : 0;

    static double GetBonusForArenaElement(ElementType element) =>
        IsInArena && ArenaFavours(element) ? Game.arenaElementBonus : 0;

    static double GetBonusForArtefactElement(ElementType element) =>
        Hunts.challengeModeOn ? 1 : Factor(ArtefactValue("all_element_artefact")) * Factor(ArtefactValue(IdOf(element) + "_artefact"));

    static bool ArenaFavours(ElementType element) => RuleActive(IdOf(element) + "_items");
    static string NameOf(ElementType element) => InventoryManager.ElementStringFromElementType(element);
    static string IdOf(ElementType element) => NameOf(element).ToLowerInvariant();
}
