/*
 * Each sample starts a fight, takes half the boss's life with WoundBoss, and only then opens the
 * screen for another kind of fight, so that a RecoveryNote refreshed there finds the wound.
 */
namespace Vorniks;

static class RecoverySamples
{
    [Sample("Wounded boss: left for the arena")]
    static void Arena(Headless game)
    {
        ArenaSetup.Contender().Plays();
        game.PassTime(TimeSpan.FromMinutes(3));
        WoundBoss(game);
        Scene.OpenTournament();
        game.Play(seconds: .8);
    }

    [Sample("Wounded boss: left for a fugitive")]
    static void Fugitive(Headless game)
    {
        A.Player(level: 60).Plays();
        WoundBoss(game);
        RetentionScreen.Spawn(fugitiveOn: true);
        game.Play(seconds: .5);
    }

    [Sample("Wounded boss: left for a hunt")]
    static void Hunt(Headless game)
    {
        A.Player(level: 240, stage: 2).PlaysInHunt();
        WoundBoss(game);
        GuildScreen.Spawn(Guilds.activeGuild, "battle");
    }

    static void WoundBoss(Headless game)
    {
        // GoToBoss does nothing while there is no current monster, so the game first has to run
        // until one is ready.
        game.PlayUntil(() => Game.currentLevel?.GetCurrentMonster() is { IsDead: false, IsInitializing: false });
        var level = Game.currentLevel!;
        level.GoToBoss();
        level.boss!.Hit(level.boss.healthPoints / 2, HitType.Normal);
    }
}
