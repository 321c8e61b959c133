/*
 * Puts the chest screen into set moments of its show, each as a named sample. Most samples go
 * through Open, which stocks and opens chests for a prepared player, and then Reveal, which plays
 * the game until the cards are face up. A tap after Reveal collects, while a tap before it only
 * hurries the show.
 */
namespace Vorniks;

static class ChestSamples
{
    [Sample("Chest: arriving")]
    static void Arriving(Headless game)
    {
        Open(BonusType.BountyChest);
        game.Play(seconds: .3);
    }

    /// <summary>
    /// The chest is still closed after one second, so the tap reaches stage.Hurry instead of
    /// collecting.
    /// </summary>
    [Sample("Chest: bursting")]
    static void Bursting(Headless game)
    {
        var screen = Open(BonusType.LegendaryChest);
        game.Play(seconds: 1);
        screen.OnTap();
        game.Play(seconds: .95);
    }

    [Sample("Chest: free")]
    static void Free(Headless game) => Reveal(game, Open(BonusType.FreeChest));

    [Sample("Chest: one of many")]
    static void OneOfMany(Headless game) => Reveal(game, Open(BonusType.MysteryChest, count: 999));

    /// <summary>
    /// Nobody tapped during the show, so cardsHeldUntil is 0 and this tap collects at once.
    /// </summary>
    [Sample("Chest: the next of a run")]
    static void Next(Headless game) => Reveal(game, Open(BonusType.ArenaSilverChest, count: 3)).OnTap();

    [Sample("Chest: bronze")]
    static void Bronze(Headless game) => Reveal(game, Open(BonusType.ArenaBronzeChest));

    [Sample("Chest: collected")]
    static void Collected(Headless game) => Reveal(game, Open(BonusType.BountyChest)).OnTap();

    [Sample("Chest: legendary card")]
    static void LegendaryCard(Headless game) => Reveal(game, Open(BonusType.LegendaryChest));

    [Sample("Chest: legendary item")]
    static void LegendaryItem(Headless game)
    {
        Reveal(game, Open(BonusType.LegendaryChest)).OnTap();
        game.Play(seconds: 1.5);
    }

    [Sample("Chest: waiting in the battle")]
    static void Waiting() => A.Player(level: 30).With(() => Inventory.mysteryChestNumber = 2).Plays();

    [Sample("Chest: new artefact")]
    static void NewArtefact(Headless game) => Reveal(game, Open(BonusType.ArenaGoldChest));

    /// <summary>
    /// Does not use Open, because guild chests are stocked per tier. The index counts from 0, and
    /// Roll adds 1 to the tier, so index 2 stands for guild chest 3.
    /// </summary>
    [Sample("Chest: of the guild")]
    static void OfTheGuild(Headless game)
    {
        A.Player(level: 200).With(() => Inventory.guildChestNumberPerTier[2] = 1).Plays();
        Scene.OpenChests(BonusType.GuildChest, 1, "store");
        Reveal(game, Scene.ChestScreenFor(BonusType.GuildChest)!);
    }

    /// <summary>
    /// The order matters: OpenChest limits the count to the stock, so the chests are collected
    /// first, and it rolls the rewards immediately, so the legendary has to be guaranteed before.
    /// </summary>
    static OpenChestScreen Open(BonusType type, int count = 1)
    {
        A.Player(level: 200, items: [("Fire Weapon 1", 6), ("Fire Armor 1", 2)]).Plays();
        if (type == BonusType.LegendaryChest) Bonuses.GuaranteeLegendary(1);
        Bonuses.Collect(BonusObject.Spawn(type, count), onlyIfLocked: false, cleanupObject: false);
        Scene.OpenChests(type, count, "missions");
        return Scene.ChestScreenFor(type)!;
    }

    /// <summary>
    /// chestOpen turns true in OnCardsTurned; the extra second lets the animations after it play.
    /// </summary>
    static OpenChestScreen Reveal(Headless game, OpenChestScreen screen)
    {
        game.PlayUntil(() => screen.chestOpen);
        game.Play(seconds: 1);
        return screen;
    }
}
