namespace Vorniks;

partial class BonusMonster
{
    [Sample("Alien: flying by")]
    static void FlyingBy()
    {
        A.Player(level: 5, items: [("Generic Armor 1", 12)]).Plays();
        Game.timeToNextBonusMonster = 0;
        Sample.Game.PlayUntil(() => Game.bonusMonster.isAlive);
        Sample.Game.Play(3);
    }

    [Sample("Alien: shot down")]
    static void ShotDown()
    {
        FlyingBy();
        Game.bonusMonster.currentHealthPoints = 1;
        Sample.Game.Tap(Game.bonusMonster.ChestPosition + Vector2.UnitY);
    }
}
