namespace Vorniks.Tests;

public sealed class EvolutionTreeTests : GameTest
{
    static EvolutionScreen Screen => EvolutionScreen.Instance!;

    static (int Points, int Mutagen, int Pills) Purse =>
        (Inventory.evolutionPoints, Inventory.evolutionMutagenPoints, Inventory.evolutionRedPills);

    [Fact]
    public void The_question_before_an_evolution_warns_only_of_what_is_at_stake()
    {
        Start(A.Player(level: 150));
        foreach (var isInTournament in (bool[])[false, true])
        {
            if (isInTournament) JoinTournament();
            Scene.evolveConfirmationWindow.ShowWithDelegate(null);
            game.Play(seconds: 1);
            Assert.Equal((isInTournament, false), (game.Sees("Your tournament runs another"), game.Sees("A boss hunt fight is due")));
            game.Back();
            game.Play(seconds: 1);
        }
    }

    [Fact]
    public void Every_node_can_be_reached_and_a_reset_gives_all_of_it_back()
    {
        Start(A.Player().Evolved(points: 1000, mutagen: 1000, redPills: 1));
        while (Trees.allSkills.Values.FirstOrDefault(Trees.CanBuyPoint) is { } node)
            Assert.True(Trees.TryUnlock(node) || Trees.TryAddPoint(node));
        Assert.All(Trees.allSkills.Values, node => Assert.True(node.IsFull, node.name));
        Assert.Equal(1000 - Trees.AllocatedPoints, Purse.Points);

        Assert.True(Trees.TryResetTrees());
        Assert.Equal((1000, 1000, 0), Purse);
        Assert.DoesNotContain(Trees.allSkills.Values, node => node.unlocked || node.GetCurrentValue() != 0);
    }

    [Fact]
    public void The_player_unlocks_a_root_which_opens_its_free_neighbours_and_improves_them()
    {
        Open(A.Player().Evolved(points: 3));
        Tap("Thunderbolt", "Unlock");
        Assert.True(Node("Bloodlust") is { unlocked: true } opened && !opened.IsUnlocked());

        Tap("Improve");
        Assert.True(game.Sees("Level 2 of 10") && game.Sees("for 250% of a critical hit") && game.Sees("Points spent: 2"));
        game.Back();
        Tap("Bloodlust", "Improve");
        Assert.Equal((0, 1.0), (Purse.Points, Node("Bloodlust").GetCurrentValue()));
    }

    [Theory]
    [InlineData(0, 5, "NO EVOLUTION POINTS LEFT. ")]
    [InlineData(1, 0, "YOU ARE 2 MUTAGEN SHORT. ")]
    [InlineData(0, 1, "YOU NEED AN EVOLUTION POINT AND 1 MORE MUTAGEN.")]
    public void What_is_missing_is_named_in_capitals_and_nothing_is_taken(int points, int mutagen, string words)
    {
        Open(A.Player().Evolved(points, mutagen, nodes: [("Thunderbolt", 3)]));
        Tap("On Steroids", "Unlock");
        Assert.Contains(game.Labels, label => label.ShownText.StartsWith(words, StringComparison.Ordinal));
        Assert.Equal((points, mutagen, 0), Purse);
        Assert.False(Node("On Steroids").unlocked);
    }

    [Fact]
    public void After_a_reset_no_node_can_be_had_on_the_old_requirements()
    {
        Open(A.Player().Evolved(points: 1, mutagen: 2, redPills: 1, [("Thunderbolt", 3)]));
        Tap("On Steroids");
        Assert.True(game.CanTap("Unlock"));
        Tap("Reset", "Yes");
        Assert.Equal((4, 2, 0), Purse);
        Assert.False(Screen.tooltip.Active || game.CanTap("Reset") || Trees.TryUnlock(Node("On Steroids")));
        Assert.True(game.Sees("0/3"));
    }

    [Fact]
    public void Without_a_pill_the_trees_stay()
    {
        Open(A.Player().Evolved(nodes: [("Thunderbolt", 3)]));
        Tap("Reset");
        Assert.True(game.Sees("You need a red pill"));
        Assert.False(Trees.TryResetTrees());
    }

    [Fact]
    public void The_highest_VIP_resets_without_a_pill()
    {
        Open(A.Player().Evolved(nodes: [("Thunderbolt", 3)]).With(() => Vip.currentVipPoints = int.MaxValue));
        Tap("Reset", "Yes");
        Assert.Equal((3, 0, 0), Purse);
    }

    [Fact]
    public void A_reset_takes_from_the_guild_only_what_the_player_gave()
    {
        Start(A.Player().Evolved(points: 2, mutagen: 1, redPills: 1, [("Login Bonus", 3)]));
        Guilds.activeGuild = new() { guildEvolutionBonuses = new() { ["Standard Bearer"] = 7 } };
        var node = Node("Standard Bearer");
        Assert.True(Trees.TryUnlock(node) && Trees.TryAddPoint(node));
        Assert.EndsWith("+9)", node.GetDescription());
        Trees.TryResetTrees();
        Assert.Equal(7, Modifiers.GuildBonus(node.name));
    }

    [Fact]
    public void Berserk_that_is_switched_off_neither_helps_nor_hurts()
    {
        Open(A.Player().Evolved(nodes: [("Berserk", 1)]));
        var calm = Game.hero.CalculateDamage(autoAttack: false);
        Inventory.getExtraCCAbility().IsActive = true;
        Assert.True(Trees.IsBerserkModeOn());

        Tap("Berserk", "On");
        Assert.Equal((calm, Inventory.totalLife), (Game.hero.CalculateDamage(autoAttack: false), (double)Inventory.currentLife));
        Assert.True(Node("Berserk").IsUnlocked() && game.Sees("Off"));
    }

    [Fact]
    public void The_back_key_closes_one_thing_at_a_time_and_leaves_no_view_with_the_nodes()
    {
        Open(A.Player().Evolved(points: 2, nodes: [("Auto Play", 1)]));
        Tap("AutoPlayOptions");
        game.Back();
        game.Play(seconds: .5);
        Assert.NotNull(EvolutionScreen.Instance);
        game.Back();
        game.Step();
        Assert.Null(EvolutionScreen.Instance);
        Assert.True(Trees.TryUnlock(Node("Thunderbolt")));
        Assert.False(Scene.GameplayPaused);
    }

    [Fact]
    public void The_hand_leads_to_the_first_point()
    {
        Start(A.Player().Evolved(points: 1, mutagen: 1).Learning("evoSkillTree"));
        var hand = Scene.tutorialPointer;
        for (var step = 0; step < 3; step++)
        {
            game.Play(seconds: 1);
            Assert.True(hand.Visible);
            game.Tap(hand.Tip);
        }
        game.Play(seconds: .5);
        Tap("Unlock");
        Assert.False(hand.Visible || Tutorials.TutorialPending("evoSkillTree"));
    }

    [Fact]
    public void Levels_won_while_away_lead_to_a_boss_that_can_be_met()
    {
        Start(A.Player(bounty: 2).Evolved(nodes: [("Levitate", 1)]).With(() => Inventory.doublePowerCount = 200));
        Game.bossReached = true;
        game.Leave(TimeSpan.FromHours(1));
        Assert.True(Game.BountyLevel > 2);
        Assert.False(Game.bossReached);
    }

    void Open(DescribedPlayer player)
    {
        Start(player);
        game.Tap(Scene.evolveButton);
        game.Play(seconds: .3);
        Tap("Quick Draw");
    }
}
