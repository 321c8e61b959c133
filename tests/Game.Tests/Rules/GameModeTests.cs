namespace Vorniks.Tests;

public sealed class GameModeTests : GameTest
{
    [Fact]
    public void A_new_game_begins_in_the_tutorial()
    {
        Start(A.Player(tutorialsDone: false));
        Assert.Equal(("Tutorial", 1), (Game.currentLevel!.location.locationName, Game.currentLevel.numberOfMonsters));
    }

    [Fact]
    public void A_bounty_goes_on_where_it_was_left_with_the_same_boss_and_life()
    {
        Start(A.Player(bounty: 20, stage: 2)
            .With(() => (Game.singlePlayerBountyInProgress, Game.monsterIndexSinglePlayer) = ("cobra", 37)));
        var level = Game.currentLevel;
        Game.PlaySinglePlayer();
        Assert.Same(level, Game.currentLevel);

        Inventory.currentLife = Inventory.totalLife / 4;
        JoinTournament();
        Game.PlayTournament();
        Assert.Equal(("king", 0), (Game.currentLevel!.location.bossIndex, Game.currentLevel.monsterCursor));

        Game.PlaySinglePlayer();
        Assert.Equal(("cobra", 37), (Game.currentLevel.location.bossIndex, Game.currentLevel.monsterCursor));
        Assert.Equal(25, Inventory.GetHeroHealthRatio(), 6);
    }

    [Fact]
    public void The_next_bounty_begins_with_its_first_monster()
    {
        Start(A.Player(bounty: 20, stage: 2).With(() => Game.monsterIndexSinglePlayer = 37));
        Game.GoToNextLevel();
        Assert.Equal((21, 0), (Game.currentLevel!.location.monsterLevel, Game.currentLevel.monsterCursor));
    }

    [Fact]
    public void A_bounty_that_was_won_just_before_the_game_closed_is_not_fought_again()
    {
        Start(A.Player(bounty: 20, stage: 2).With(() => Game.monsterIndexSinglePlayer = 50));
        game.PlayUntil(() => Game.BountyLevel == 21, atMostSeconds: 20);
        Assert.Equal(0, Game.MinionsKilled);
    }

    [Fact]
    public void A_hero_who_fell_in_his_bounty_stands_in_the_arena_and_his_bolt_is_not_charged_there()
    {
        Start(A.Player(stage: 2));
        (Game.hero.heroUpdateBlocked, Game.hero.thunderboltCounter) = (true, 7);
        JoinTournament();
        Game.PlayTournament();
        Assert.Equal((false, 0), (Game.hero.heroUpdateBlocked, Game.hero.thunderboltCounter));
    }

    [Fact]
    public void The_gear_that_is_chosen_for_a_hunt_makes_the_hero_no_stronger_elsewhere()
    {
        Start(A.Player(stage: 2));
        Game.RememberSinglePlayerStrength();
        var own = (Game.cachedSinglePlayerDPS, Game.cachedSinglePlayerLife);
        BeginHunt();
        (Inventory.currentWeapon.currentLevel, Inventory.currentArmor.currentLevel) = (90, 90);
        Inventory.ForgetItemValues();
        Game.RememberSinglePlayerStrength();
        Assert.Equal(own, (Game.cachedSinglePlayerDPS, Game.cachedSinglePlayerLife));

        EndHunt();
        Game.RememberSinglePlayerStrength();
        Assert.NotEqual(own, (Game.cachedSinglePlayerDPS, Game.cachedSinglePlayerLife));
    }

    [Fact]
    public void A_monster_is_the_boss_of_the_level_that_unlocks_it()
    {
        Start(A.Player(bounty: 12).With(() => Game.nbRegularBountiesShown = 2));
        Assert.Equal(("king", 3), (Game.singlePlayerBountyInProgress, Game.nbRegularBountiesShown));
    }

    [Fact]
    public void Every_third_bounty_has_the_next_element()
    {
        Start(A.Player(bounty: 1000, stage: 2));
        List<string?> elements = [];
        for (var i = 0; i < 21; i++, Game.GoToNextLevel()) elements.Add(Game.GetBountyEntryInProgress()!["element"]);
        Assert.Equal(",,Fire,,,Water,,,Bio,,,Tech,,,Light,,,Dark,,,Fire", string.Join(',', elements));
    }

    [Theory]
    [InlineData(1, 1, 10)]
    [InlineData(1, 12, 21)]
    [InlineData(1, 300, 50)]
    [InlineData(2, 1, 50)]
    public void Bounties_grow_only_in_the_first_stage(int stage, int bounty, int monsters)
    {
        Start(A.Player(bounty: bounty, stage: stage));
        Assert.Equal(monsters, Game.currentLevel!.numberOfMonsters);
    }

    [Fact]
    public void The_skipping_artefact_leaves_only_the_boss_until_the_stage_is_restarted()
    {
        Start(A.Player(stage: 2, items: [("skip_levels_artefact", 3)]));
        Assert.Equal((1, 50), (Game.GetNbMonstersForLevel(1), Game.GetNbMonstersForLevel(1000)));
        Game.stageResetCount = 1;
        Assert.Equal(50, Game.GetNbMonstersForLevel(1));
    }

    [Theory]
    [InlineData(49, 0, 10)]
    [InlineData(50, 0, 15)]
    [InlineData(99, 0, 15)]
    [InlineData(100, 0, 20)]
    [InlineData(9000, 3, 47)]
    [InlineData(0, 30, 1)]
    public void Arena_levels_grow_with_the_score(int score, int terror, int monsters)
    {
        Cheats.Instance.disableRemoteResources = true;
        Start(A.Player());
        Learn("Terror", terror);
        JoinTournament(score);
        Game.PlayTournament();
        Assert.Equal(monsters, Game.currentLevel!.numberOfMonsters);
    }

    [Fact]
    public void The_arena_needs_a_tournament_and_may_forbid_abilities()
    {
        Start(A.Player());
        Inventory.getShieldAbility().IsActive = true;
        Game.PlayTournament();
        Assert.Equal(GameMode.SinglePlayer, Game.currentGameMode);

        JoinTournament(0, "abilities_off");
        Game.PlayTournament();
        Assert.False(Inventory.getShieldAbility().IsActive);
    }

    [Fact]
    public void A_beaten_fugitive_leads_back_to_the_bounty()
    {
        Start(A.Player(bounty: 12));
        Inventory.currentLife = Inventory.totalLife / 4;
        Game.PlaySpecialEvent();
        Assert.Equal(Fugitives.GetCurrent()!.monsterID, Game.currentLevel!.location.bossIndex);

        Game.GoToNextLevel();
        Assert.Equal((GameMode.SinglePlayer, 12), (Game.currentGameMode, Game.currentLevel.location.monsterLevel));
        Assert.Equal(25, Inventory.GetHeroHealthRatio(), 6);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_end_of_a_hunt_is_heard_once_however_often_it_was_entered(bool success)
    {
        Start(A.Player());
        Hunts.activeChallenge = new() { tier = 1, bossLife = 30, heroLife = 10 };
        Game.PlayBossChallenge();
        Game.PlayBossChallenge();
        Assert.Single(Hunts.onBossHuntEnded!.GetInvocationList());

        Hunts.onBossHuntEnded(success);
        Assert.Null(Hunts.onBossHuntEnded);
        Assert.Equal(success, Game is { currentGameMode: GameMode.BossChallenge, currentLevel.boss.IsInitializing: true });
    }

    [Fact]
    public void Gear_of_a_closed_tier_is_taken_off()
    {
        Start(A.Player(items: [("Fire Weapon 2", 1)]).With(() => Array.Fill(Inventory.maxUnlockedTiers, 1)));
        Assert.Equal("Generic Weapon 1", Inventory.currentWeapon.ItemId);
    }

    [Fact]
    public void Taking_off_gear_of_a_closed_tier_changes_the_heros_look()
    {
        Start(A.Player(items: [("Fire Armor 2", 1), ("Fire Minion 2", 1)]));
        var before = Looks();
        Array.Fill(Inventory.maxUnlockedTiers, 1);
        Game.CheckEquipmentTier();
        Assert.Equal((Inventory.currentArmor.modelName, Inventory.currentRobot.skinName), Looks());
        Assert.True(before.Armour != Looks().Armour && before.Minion != Looks().Minion);

        static (string Armour, string Minion) Looks() => (Skeleton(Game.hero).Skin, Skeleton(Game.pet!).Rig.Name);
        static Skeleton Skeleton(VKGameEntity wearer) => ((SpineGraphicalObject)wearer.GraphicalObject!).Skeleton;
    }

    [Theory]
    [InlineData(49, true, 48)]
    [InlineData(37, false, 30)]
    [InlineData(9, false, 0)]
    public void A_lost_bounty_is_tried_again_from_a_little_earlier(int lostAt, bool atBoss, int resumesAt)
    {
        Start(A.Player(stage: 2));
        (Game.monsterIndexSinglePlayer, Game.bossReached) = (lostAt, atBoss);
        Game.RetryLevel();
        Assert.Equal(resumesAt, Game.currentLevel!.monsterCursor);
    }

    [Fact]
    public void Phasing_skips_a_bounty_only_while_idle_and_a_new_evolution_tier_is_announced_once()
    {
        Start(A.Player(bounty: 88, stage: 6));
        EvolvesAt(200, moreEachStage: 50);
        var announced = Hear("evolutionTierIncrease");
        Learn("Phasing", 100);
        Game.GoToNextLevel();
        Assert.Equal((89, 0), (Game.BountyLevel, announced.Count));

        GoIdle();
        Game.GoToNextLevel();
        Game.GoToNextLevel();
        Assert.Equal((93, 93, 1), (Game.BountyLevel, Game.maxBountyLevelReached, announced.Count));
    }

    [Fact]
    public void The_record_stops_at_the_highest_level_but_the_player_does_not()
    {
        Start(A.Player(bounty: 3000, stage: 30));
        Assert.Equal((3000, Game.forcedMaxLevel / 5 + 1), (Game.BountyLevel, Game.maxBountyLevelReached));
    }
}
