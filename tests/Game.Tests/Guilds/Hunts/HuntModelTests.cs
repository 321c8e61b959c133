namespace Vorniks.Tests;

public sealed class HuntModelTests() : GameTest(A.Player())
{
    [Theory]
    [InlineData(10, "first")]
    [InlineData(8, "first")]
    [InlineData(7, null)]
    [InlineData(1, "last")]
    [InlineData(0, "last")]
    public void The_lives_left_decide_the_stage(int lives, string? stage)
    {
        Hunts.currentBossHunt = new()
        {
            livesLeft = lives,
            stages =
            [
                new() { challengeID = "first", rangeStart = 10, rangeEnd = 8 },
                new() { challengeID = "last", rangeStart = 5, rangeEnd = 1 },
            ],
        };
        Assert.Equal(stage, Hunts.currentChallenge?.challengeID);
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(2, 200)]
    public void A_boss_can_be_tuned_and_never_without_life(double difficulty, double life)
    {
        game.SetLiveValue("Guild Boss Difficulty", "tier_2", difficulty);
        var stage = new ChallengeModel { tier = 2 };
        stage.FromJSON(Json("""{"id":7,"range_start":9,"range_end":1,"hero_life":40,"boss_life":100,"rules":[]}"""));
        Assert.Equal(life, stage.bossLife);
    }

    [Fact]
    public void A_stage_keeps_the_order_of_its_rules_and_one_without_a_value_is_a_rule()
    {
        var stage = new ChallengeModel { tier = 2 };
        stage.FromJSON(Json("""
            {"id":7,"range_start":9,"range_end":1,"hero_life":40,"boss_life":100,
             "rules":[{"name":"hit_rate","value":1},{"name":"fire_weapon_opposing_armor"},{"name":"hit_rate","value":2.5}]}
            """));
        Assert.Equal(("7", "BOSS_FIGHT", 45), (stage.challengeID, stage.challengeName, stage.bossLife));
        Assert.Equal([new("hit_rate", 2.5), new("fire_weapon_opposing_armor", 0)], stage.rules.ToArray());

        Hunts.activeChallenge = stage;
        Assert.Equal((false, 2.5), (Hunts.IsChallengeRuleActive("hit_rate"), Hunts.GetValueForRule("hit_rate")));
        Assert.True(Hunts.IsElementChallengeRuleActive(ElementType.Fire, ItemType.Weapon));
        Assert.False(Hunts.IsElementChallengeRuleActive(ElementType.Fire, ItemType.Armor));
    }

    [Theory]
    [InlineData("""{"shards":1500.0,"offerings":{"1":2,"2":0,"3":1}}""", 1500, "2 0 1 0 0", 1)]
    [InlineData("""{"shards":"many","offerings":{"1":0,"2":0,"3":0,"4":0,"5":1,"6":2}}""", 0, "0 0 0 0 3", 5)]
    [InlineData("""{"shards":-5,"offerings":{"1":-1}}""", 0, "0 0 0 0 0", -1)]
    public void A_reward_only_ever_adds(string answer, double shards, string chests, int tier)
    {
        var reward = new BossHuntReward(Json(answer));
        reward.Award();
        Assert.Equal((shards, chests),
            (Inventory.TotalShards, string.Join(' ', Inventory.guildChestNumberPerTier.Select(count => (long)count))));
        Assert.Equal((tier, tier > 0), (reward.GetRewardTier(), reward.IsValid()));
    }

    [Theory]
    [InlineData(0, 100, 0)]
    [InlineData(200, 300, .25)]
    [InlineData(300, -1, 1 / 3.0)]
    public void Every_step_of_cups_is_a_sixth_of_the_bar(int cups, int next, double fill)
    {
        var hunt = new BossHunt { currentCups = cups, accelerateBossRewards = [new(100, 1, 1), new(300, 1, 1)] };
        Assert.Equal((next, 300), (hunt.GetNextCupsRewardRequirement(), hunt.GetMaxCups()));
        Assert.Equal(fill, CupRewardsInfo.Fill(hunt.accelerateBossRewards, cups), 5);
    }

    [Fact]
    public void A_developer_steps_through_the_stages_of_one_tier()
    {
        Cheats.Instance.localChallengeTier = 2;
        var stages = Hunts.challengeTierToModelMapping[2];
        Hunts.ResetCurrentChallengeModel();
        Hunts.GetPreviousChallenge();
        Assert.Same(stages[0], Hunts.currentChallenge);
        for (var i = 0; i < 9; i++) Hunts.GetNextChallenge();
        Assert.Same(stages[^1], Hunts.currentChallenge);
    }

    static JsonData Json(string text) => JsonData.Parse(text, out _)!.Value;
}
