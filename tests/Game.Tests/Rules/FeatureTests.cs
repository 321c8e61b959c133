namespace Vorniks.Tests;

public sealed class FeatureTests : FormulaTest
{
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(1, 3, 3)]
    [InlineData(1, 22, 23)]
    [InlineData(1, 81, 201)]
    [InlineData(1, 82, 206)]
    [InlineData(1, 500, 2296)]
    [InlineData(2, 1, 1)]
    [InlineData(30, 2, 6)]
    [InlineData(30, 500, 2496)]
    public void Bounties_grow_to_five_levels_in_the_first_stage_and_start_so_in_later_ones(int stage, int bounty, int level)
    {
        Assert.Equal(level, Game.GetDisplayLevelForBountyLevel(bounty, stage));
        Game.evolutionStage = stage;
        Game.BountyLevel = bounty;
        Game.monsterIndexSinglePlayer = 19;
        Assert.Equal(level + 1, Game.DisplayLevel);
    }

    [Theory]
    [InlineData(1, 1, 200, false)]
    [InlineData(2, 1, 20, false)]
    [InlineData(2, 1, 21, true)]
    [InlineData(2, 21, 0, true)]
    public void After_an_evolution_the_best_level_keeps_features_open(int stage, int bounty, int bestBounty, bool isOpen)
    {
        Missions.missionMap.Clear();
        Game.featureUnlockOrder["tournament"] = 101;
        Game.evolutionStage = stage;
        Game.BountyLevel = bounty;
        Game.maxBountyLevelReached = bestBounty;
        Assert.Equal((isOpen, isOpen), (Game.IsFeatureUnlocked("tournament"), Game.IsFeatureUnlocked("artefacts")));
    }

    [Fact]
    public void Some_features_wait_for_something_other_than_a_level()
    {
        Assert.False(Game.IsFeatureUnlocked("guilds"));
        Assert.True(Game.IsFeatureUnlocked("something unheard of"));
        Cheats.Instance.unlockAllFeatures = true;
        Assert.True(Game.IsFeatureUnlocked("guilds"));
        Assert.DoesNotContain(["evoSkillTree", "fuse", "perks_tutorial"], Game.IsFeatureUnlocked);

        Game.evolutionStage = 2;
        Own("Fire Weapon 1");
        Assert.True(Game.IsFeatureUnlocked("evoSkillTree") && Game.IsFeatureUnlocked("perks_tutorial"));
    }

    [Theory]
    [InlineData(14, 0, false, false)]
    [InlineData(15, 0, false, true)]
    [InlineData(49, 1, false, false)]
    [InlineData(50, 1, false, true)]
    [InlineData(99, 2, false, false)]
    [InlineData(99, 0, true, false)]
    [InlineData(99, 0, false, false, false)]
    public void A_new_perk_brings_the_rating_prompt_twice_at_most(int bounty, int shown, bool rated, bool asks, bool hasReviewPage = true)
    {
        Game.hasReviewPage = hasReviewPage;
        Game.BountyLevel = bounty;
        Game.ratingScreenShownTimes = shown;
        Game.ratingGiven = rated;
        NotificationCenter.PostNotification("perkUnlocked", Weapon, new Dictionary<object, object?>());
        Assert.Equal(asks, Game.showRatingPrompt);
    }
}
