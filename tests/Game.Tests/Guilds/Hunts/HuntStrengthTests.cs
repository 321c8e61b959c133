using Vorniks.Balance;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>
/// Checks that a hunt's fight depends on the player: those who use their abilities win after a while, and those who only tap are knocked
/// out. The tests load the simulated player after a week and after a month, and fight every stage of the tiers that the gear allows.
/// </summary>
public sealed class HuntStrengthTests
{
    const int TapsPerSecond = 5, LongestFight = 120;

    /// <summary>The skill points in each branch a few minutes after an evolution, when the first three abilities are back.</summary>
    const int FirstPoints = 3;

    [Theory]
    [InlineData("first-week", 2)]
    [InlineData("first-month", 3)]
    public void Abilities_win_a_fight_that_tapping_alone_loses(string save, int tiers)
    {
        var (able, tapping) = (FightAll(save, tiers, charges: 1), FightAll(save, tiers, charges: 0));
        Assert.True(ShareOfWins(able) >= .7 && ShareOfWins(tapping) <= .4, Tell([.. able, .. tapping]));
        Assert.True(able.Where(fight => fight.IsWon).Average(fight => fight.Seconds) is > 10 and < 45, Tell(able));
    }

    [Theory]
    [InlineData("first-week", 2)]
    [InlineData("first-month", 3)]
    public void Right_after_an_evolution_abilities_win_two_fights_in_five(string save, int tiers)
    {
        var fights = FightAll(save, tiers, charges: 1, StartOver);
        Assert.True(ShareOfWins(fights) >= .4, Tell(fights));
    }

    [Fact]
    public void The_weakest_gear_of_the_tier_loses()
    {
        var fights = FightAll("first-month", tiers: 1, charges: 1, dress: () =>
        {
            foreach (var type in InventoryManager.EquipmentTypes.ToArray())
                Hunts.activeChallenge!.GetChallengeItems(type).MinBy(item => item.GetCurrentPowerValueNoGems())!.Equip();
        });
        Assert.True(ShareOfWins(fights) <= .5, Tell(fights));
    }

    static double ShareOfWins(IEnumerable<Outcome> fights) => fights.Average(fight => fight.IsWon ? 1 : 0);

    static string Tell(IEnumerable<Outcome> fights) => string.Join('\n', fights);

    static Outcome[] FightAll(string save, int tiers, int charges, Action? prepare = null, Action? dress = null) =>
    [
        .. from tier in Enumerable.Range(1, tiers) from stage in Enumerable.Range(0, 4)
        select Fight(save, tier, stage, charges, prepare, dress),
    ];

    static void StartOver()
    {
        Game.RestartCurrentStage();
        Inventory.skillPoints = 3 * FirstPoints;
        foreach (var branch in Enum.GetValues<SkillType>())
            for (var i = 0; i < FirstPoints; i++) Inventory.AssignSkillPointOnSkillType(branch, silent: false);
    }

    static Outcome Fight(string save, int tier, int index, int charges, Action? prepare, Action? dress)
    {
        using var game = PlayOn(save);
        prepare?.Invoke();
        game.Backend.Inspect(world => world.Db.Run($"UPDATE Hunts SET tier = {tier}"));
        Login.RequestUpdateProfile(callGuildRefresh: false);
        game.PlayUntil(() => Hunts.currentBossHunt!.tier == tier);

        var stage = Hunts.activeChallenge = Hunts.currentBossHunt!.stages[index];
        SimulatedPlayer.DressForHunt();
        Hunts.challengeModeOn = true;
        dress?.Invoke();
        Hunts.challengeModeOn = false;
        foreach (var ability in Inventory.abilities) ability.currentStackSize = charges;
        Game.PlayBossChallenge();

        var level = Game.currentLevel!;
        game.PlayUntil(() => level.GetCurrentMonster() is { IsInitializing: false });
        var (boss, start) = (level.GetCurrentMonster()!, Time.Now);
        while (Hunts.activeChallenge != null && !level.levelFailed && Time.Now < start + LongestFight)
        {
            if (charges > 0)
                foreach (var ability in Inventory.abilities)
                    if (ability is { IsUsable: true, IsActive: false } && IsTimeFor(ability.ItemId)) ability.IsActive = true;
            Simulation.Tap();
            game.Play(seconds: 1.0 / TapsPerSecond);
        }
        return new(stage.challengeID, charges > 0, boss.currentHealthPoints <= 0, Time.Now - start);

        bool IsTimeFor(string ability) => ability switch
        {
            "Heal" => Inventory.healthRatio < .35,
            "Shield" => stage.rules.ContainsKey("boss_kb") ? Time.Now > start + stage.rules["hit_rate"] - 2 : Inventory.healthRatio < .6,
            "Nuke" => !stage.rules.ContainsKey("boss_revives_unless_nuke") || Game.hero.GetNukeValue() * .8 > boss.currentHealthPoints,
            _ => true,
        };
    }

    // By this date, the player's boosts have run out.
    static HeadlessGame PlayOn(string save)
    {
        var clock = new ManualClock(new(2027, 9, 1, 12, 0, 0, DateTimeKind.Utc));
        var game = new HeadlessGame(A.Player().Simulated(), setup => setup with { Seed = 1, Clock = clock });
        Saves.OverrideAndLoadGameData(Resources.Bytes("Savegames/" + save)!);
        game.Step();
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false } && Hunts.currentBossHunt != null);
        for (var keys = 0; Scene.modalWindowList.Any(window => window.IsModalWindowActive()); keys++)
        {
            Assert.True(keys < 30, "A window does not close.");
            game.Back();
            game.Play(seconds: 1);
        }
        return game;
    }

    sealed record Outcome(string Stage, bool UsesAbilities, bool IsWon, double Seconds);
}
