using Vorniks.Backend;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Every stage is won with gear of its tier and a few skill points, at an easy pace, without a gem or an artefact.</summary>
public sealed class HuntStrengthTests
{
    const int TapsPerSecond = 6, ShortestFight = 8, LongestFight = 90;

    /// <summary>In each branch, by tier. The first is for one who has just evolved.</summary>
    static readonly int[] Points = [0, 25, 45, 60, 75];

    public static IEnumerable<object[]> Stages =>
        from tier in Enumerable.Range(1, 5) from stage in Enumerable.Range(0, 4) select new object[] { tier, stage };

    [Theory]
    [MemberData(nameof(Stages))]
    public void A_player_of_its_strength_wins_but_not_at_a_blow(int tier, int index)
    {
        var fights = Enumerable.Range(1, 3).Select(seed => Fight(tier, index, seed)).ToList();
        Assert.True(fights.All(fight => fight.IsWon && fight.Seconds >= ShortestFight), string.Join('\n', fights));
    }

    /// <summary>The first hunt of a guild is one of tier 1, however far its players are.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_month_old_player_fights_for_a_while_and_loses_in_poor_gear(bool isWellDressed)
    {
        using var game = PlayOnAfterAMonth();
        var hunts = ChallengeManager.Instance;
        hunts.challengeModeOn = true;
        if (isWellDressed) hunts.DressForStage();
        else
            foreach (var type in InventoryManager.EquipmentTypes.ToArray())
                hunts.currentChallenge!.GetChallengeItems(type).MinBy(item => item.GetPowerWhenWorn())!.Equip();
        hunts.challengeModeOn = false;
        var fight = Fight(game, hunts.currentChallenge!);
        Assert.True(fight.IsWon == isWellDressed && fight.Seconds is > 8 and < 60, $"{fight}");
    }

    /// <summary>A free fight may come due when all abilities are spent, and on these stages the boss runs away.</summary>
    [Theory]
    [InlineData("last_bus"), InlineData("egg_timer")]
    public void A_month_old_player_catches_the_boss_without_a_charge(string stageId)
    {
        using var game = PlayOnAfterAMonth();
        var hunts = ChallengeManager.Instance;
        var stage = hunts.activeChallenge = hunts.challengeModels[stageId];
        game.Backend.Inspect(world =>
            stage.bossLife *= HuntSettings.Of(world.Realm).Tiers[stage.tier - 1].Growth.At(GameManager.Instance.evolutionStage));
        SetDifficulty(stage);
        hunts.DressForStage();
        var fight = Fight(game, stage, charges: 0);
        Assert.True(fight.IsWon, $"{fight}");
    }

    static HeadlessGame PlayOnAfterAMonth()
    {
        var game = new HeadlessGame(A.Player().Simulated(), setup => setup with { Seed = 1 });
        GameStateManager.Instance.OverrideAndLoadGameData(Resources.Bytes("Savegames/first-month")!);
        game.Step();
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false } && ChallengeManager.Instance.currentBossHunt != null);
        for (; GameplayScene.Instance.modalWindowList.Any(window => window.IsModalWindowActive()); game.Play(seconds: 1)) game.Back();
        return game;
    }

    static void SetDifficulty(ChallengeModel stage) =>
        stage.bossLife *= Kestrune.KSUtils.GetValue(LeanplumManager.Instance.GuildBossDifficulty, $"tier_{stage.tier}", 1.0);

    static void Learn(InventoryManager inventory, int pointsInEachBranch)
    {
        inventory.skillPoints = 3 * pointsInEachBranch;
        foreach (var branch in Enum.GetValues<SkillType>())
            for (var i = 0; i < pointsInEachBranch; i++) inventory.AssignSkillPointOnSkillType(branch, silent: true);
    }

    static (bool IsWon, double Seconds, double HeroLeft) Fight(int tier, int index, int seed)
    {
        // One stage of the first tier falls to killing blows alone, which a Dark weapon brings.
        var weapon = tier == 1 ? "Dark" : "Fire";
        (string, int)[] gear = [($"{weapon} Weapon {tier}", 1), ($"Water Armor {tier}", 1), ($"Fire Minion {tier}", 1)];
        var player = A.Player(level: 240, stage: 2, items: gear).With(inventory => Learn(inventory, Points[tier - 1])).Simulated();
        using var game = new HeadlessGame(player, setup => setup with { Seed = seed });
        var stage = ChallengeManager.Instance.challengeTierToModelMapping[tier][index];
        SetDifficulty(stage);
        return Fight(game, stage);
    }

    static (bool IsWon, double Seconds, double HeroLeft) Fight(HeadlessGame game, ChallengeModel stage, int charges = 1)
    {
        var (rules, hunts, inventory) = (GameManager.Instance, ChallengeManager.Instance, InventoryManager.Instance);
        hunts.activeChallenge = stage;
        foreach (var ability in inventory.abilities) ability.currentStackSize = charges;
        rules.PlayBossChallenge();

        var level = rules.currentLevel!;
        game.PlayUntil(() => level.GetCurrentMonster() is { IsInitializing: false });
        var (boss, start) = (level.GetCurrentMonster()!, Time.Now);
        while (hunts.activeChallenge != null && !level.levelFailed && Time.Now < start + LongestFight)
        {
            foreach (var ability in inventory.abilities)
                if (ability is { IsUsable: true, IsActive: false } && IsTimeFor(ability.ItemId)) ability.IsActive = true;
            Simulation.Tap();
            game.Play(seconds: 1.0 / TapsPerSecond);
        }
        return (boss.currentHealthPoints <= 0, Time.Now - start, inventory.healthRatio);

        bool IsTimeFor(string ability) => ability switch
        {
            "Heal" => inventory.healthRatio < .35,
            "Shield" => stage.rules.ContainsKey("boss_kb") ? Time.Now > start + stage.rules["hit_rate"] - 2 : inventory.healthRatio < .6,
            "Nuke" => !stage.rules.ContainsKey("boss_revives_unless_nuke") || rules.hero.GetNukeValue() * .8 > boss.currentHealthPoints,
            _ => true,
        };
    }
}
