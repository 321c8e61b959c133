namespace Vorniks;

partial class BonusMonster
{
    [Sample("Alien: flying by")]
    static void FlyingBy(Headless game)
    {
        A.Player(level: 5, items: [("Generic Armor 1", 12)]).Plays();
        Game.timeToNextBonusMonster = 0;
        game.PlayUntil(() => Game.bonusMonster.isAlive);
        game.Play(3);
    }

    [Sample("Alien: shot down")]
    static void ShotDown(Headless game)
    {
        FlyingBy(game);
        Game.bonusMonster.currentHealthPoints = 1;
        game.Tap(Game.bonusMonster.ChestPosition + Vector2.UnitY);
    }
}
