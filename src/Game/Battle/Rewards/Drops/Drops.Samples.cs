namespace Vorniks;

static class DropSamples
{
    static Vector2 Monster => Scene.bonusDropStartPoint.Position;

    [Sample("Drops: a monster's gold")]
    static void Gold(Headless game)
    {
        Fight(game);
        Bonuses.SpawnGoldBonus(120, Monster, bonusBig: false, launchCollect: false);
        game.Play(Loot.FallSeconds);
    }

    [Sample("Drops: a boss's loot")]
    static void BossLoot(Headless game)
    {
        Fight(game);
        Bonuses.SpawnGoldBonus(48_000, Monster, bonusBig: true, launchCollect: false);
        foreach (var type in (BonusType[])[BonusType.Gem, BonusType.Credits, BonusType.Object])
        {
            var reward = Bonuses.GetRandomBonusObjectOfType(type, BonusType.BountyChest, 0);
            Bonuses.ConstructGraphicalObjectForBonus(reward);
            Bonuses.SpawnBonus(reward, Monster, launchCollect: false, putInCoinRoot: true);
        }
        game.Play(Loot.FallSeconds);
    }

    [Sample("Drops: on their way to the counters")]
    static void Flight(Headless game)
    {
        BossLoot(game);
        game.Play(seconds: .1);
        Bonuses.LaunchCollectForAllBonusObjects();
        game.Play(seconds: .4);
    }

    static void Fight(Headless game)
    {
        A.Player(gold: 2500, credits: 60, level: 12).Plays();
        game.PlayUntil(() => Game.currentLevel?.GetCurrentMonster() is { IsDead: false, IsInitializing: false });
    }
}
