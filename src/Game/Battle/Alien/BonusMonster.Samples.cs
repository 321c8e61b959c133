/*
 * Stages three scenes with the alien; the later two start from FlyingBy and so share its player
 * and timing.
 */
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

    [Sample("Alien: over a hail of hits")]
    static void OverHits(Headless game)
    {
        FlyingBy(game);
        game.PlayUntil(() => Game.bonusMonster.ChestPosition.X > 1);
        // Hits 3, 10 and 17 are critical, 5, 12 and 19 the pet's; amounts climb from 12,345 to
        // 25,227.
        for (var hit = 0; hit < 20; hit++, game.Step(4))
            DamageText.Show(12_345 + 678 * hit, (hit % 7) switch { 3 => HitType.Critical, 5 => HitType.Pet, _ => HitType.Normal });
    }

    [Sample("Alien: shot down")]
    static void ShotDown(Headless game)
    {
        FlyingBy(game);
        // With one point left, the next hit takes the killing branch of Hit.
        Game.bonusMonster.currentHealthPoints = 1;
        game.Tap(Game.bonusMonster.ChestPosition + Vector2.UnitY);
    }
}
