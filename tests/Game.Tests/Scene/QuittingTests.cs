using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>
/// Checks that rewards which were on their way when the game was closed or killed are there at the next start, exactly once.
/// </summary>
public sealed class QuittingTests : SaveFolderTest
{
    static double Gold => Inventory.totalGold;
    static Monster? Foe => Game.currentLevel?.GetCurrentMonster();

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(3.5, false)]
    [InlineData(0, true)]
    [InlineData(2, true)]
    [InlineData(3.5, true)]
    public void A_beaten_boss_pays_once_and_stays_beaten(double secondsAfter, bool diesAfterSaving)
    {
        var paid = GoldAfterQuitting(game => BeatBoss(game, secondsAfter), diesAfterSaving);
        using var game = Start();
        game.PlayUntil(() => Foe is { IsDead: false });
        Assert.Equal((13, 0, paid), (Game.BountyLevel, Game.currentLevel!.monsterCursor, Gold));

        using var patient = new HeadlessGame(Player);
        BeatBoss(patient, seconds: 0);
        patient.PlayUntil(() => Game.BountyLevel == 13);
        Assert.Equal(Gold, paid, paid / 1e9);
    }

    [Fact]
    public void The_chest_of_the_alien_opens_even_if_it_was_still_falling()
    {
        var paid = GoldAfterQuitting(game =>
        {
            game.SetLiveValue("Alien Drop Chances", "normalChance_v2", "0,100,0,0,0,0,0,0,0,0,0");
            Game.bonusMonster.Spawn();
            Game.bonusMonster.InstantKill();
            game.PlayUntil(() => Scene.alienChest != null);
        });
        using var game = Start();
        Assert.Equal(paid, Gold);
        Assert.Equal(Game.bonusMonster.GetGoldBonus(adWatched: false), paid, paid / 1e9);
    }

    static DescribedPlayer Player => A.Player(bounty: 12, items: [("Generic Armor 1", 12)]).With(() => Game.monsterIndexSinglePlayer = 20);

    static void BeatBoss(HeadlessGame game, double seconds)
    {
        game.PlayUntil(() => Foe is { IsDead: false, IsInitializing: false });
        Foe!.Hit(0, HitType.KillingBlow);
        game.Step();
        game.Play(seconds);
    }

    double GoldAfterQuitting(Action<HeadlessGame> play, bool diesAfterSaving = false)
    {
        var game = Start(Player);
        var inventory = Inventory;
        play(game);
        if (diesAfterSaving && Saves.SaveAndWait()) game.World.Abandon();
        game.Dispose();
        return inventory.totalGold;
    }
}
