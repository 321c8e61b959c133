namespace Vorniks.Tests;

public sealed class DefeatTests : SaveFolderTest
{
    static Monster? Foe => Game.currentLevel?.GetCurrentMonster();

    [Fact]
    public void What_the_level_of_a_boss_has_opened_stays_open_after_a_defeat_and_a_new_start()
    {
        using (var game = Start(A.Player(level: 14)))
        {
            Assert.False(Game.IsFeatureUnlocked("fugitive"));
            LoseToTheBoss(game);
            Assert.Equal((14, true), (Game.DisplayLevel, Game.IsFeatureUnlocked("fugitive")));
        }
        using var again = Start();
        Assert.Equal((14, true), (Game.DisplayLevel, Game.IsFeatureUnlocked("fugitive")));
    }

    [Theory]
    [InlineData(0, "DEFEAT_BY_BOSS")]
    [InlineData(3, "DEFEAT_BY_BOSS_CHARGED")]
    public void A_defeat_says_once_what_helps_and_the_loop_before_the_boss_announces_no_level(int skillPoints, string advice)
    {
        using var game = Start(A.Player(level: 14).With(() => Array.Fill(Inventory.skillPointsAssigned, skillPoints)));
        LoseToTheBoss(game);
        Assert.True(Shows(advice));

        for (var kill = 0; kill < 3; kill++)
        {
            game.PlayUntil(() => !Scene.levelText.animationInProgress && Foe is { IsDead: false, IsInitializing: false });
            Foe!.Hit(0, HitType.KillingBlow);
            game.Step();
            game.PlayUntil(() => Scene.levelText.animationInProgress || Foe is { IsDead: false, IsInitializing: false });
            Assert.Equal((false, MonsterType.Elite), (Scene.levelText.animationInProgress, Foe.monsterType));
        }
    }

    static void LoseToTheBoss(Headless game)
    {
        game.PlayUntil(() => Foe is { IsDead: false, IsInitializing: false } && Scene.monsterHealthBarParent.Active);
        Scene.OnFightBossButton();
        game.PlayUntil(() => Game.deathsAtCurrentBounty > 0);
        game.Play(seconds: .5);
    }
}
