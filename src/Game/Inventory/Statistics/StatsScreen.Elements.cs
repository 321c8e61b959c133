using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// The bonuses that gear of each element gets in the current fight.
partial class StatsScreen
{
    /// <summary>The element that the current fight favours; <c>Common</c> if there is none.</summary>
    public static ElementType GetActiveElementBonus() => Game.currentGameMode switch
    {
        GameMode.SinglePlayer when Game.currentLevel?.boss is { } boss => boss.monsterElement,
        GameMode.Tournament => Enum.GetValues<ElementType>().FirstOrDefault(ArenaFavours),
        _ => ElementType.Common,
    };

    /// <summary>The combined factor of all bonuses for gear of this element.</summary>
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
