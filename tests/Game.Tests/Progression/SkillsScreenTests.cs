/*
 * Plays the skills screen as a player would, by taps, holds and waits, and checks both what it
 * shows and what it does to the points. Open starts a fight with the given pool, attack points and
 * credits and then taps its way to the screen, so it has to come before any tap on a button of
 * that screen. Afterwards the tests read the shared Inventory, mostly through Points, and look for
 * texts on the screen. State that a test changes behind the screen's back needs a few frames
 * before the labels can be trusted to follow.
 */
namespace Vorniks.Tests;

public sealed class SkillsScreenTests : HudTest
{
    /// <summary>
    /// Read anew at each use, so it shows the state after the latest tap. Life stands for the
    /// defense branch, and the auto-attack branch is left out.
    /// </summary>
    static (int Pool, int Attack, int Life) Points =>
        (Inventory.skillPoints, Inventory.PointsIn(SkillType.Attack), Inventory.PointsIn(SkillType.Defense));

    [Fact]
    public void Points_are_spent_until_the_pockets_are_empty()
    {
        Open(pool: 2);
        game.TapAndWait("AddAttackPoint");
        game.TapAndWait("AddDefensePoint");
        // The pool of two is used up by now, so this tap only brings up the message.
        game.TapAndWait("AddAttackPoint");
        Assert.Equal((0, 1, 1), Points);
        Assert.True(game.Sees("Pockets empty"));
    }

    [Fact]
    public void It_says_that_both_kinds_of_damage_points_count_for_taps_and_minion()
    {
        Open(pool: 1);
        Assert.True(game.Sees("Damage points help taps and minion alike"));
    }

    /// <summary>
    /// Both damage buttons raise the weapon's power by a tenth and leave the armor alone, while the
    /// defense button does the reverse. With 150 points in all three branches, a point can still be
    /// spent beyond the end of the tree.
    /// </summary>
    [Theory]
    [InlineData("AddAttackPoint", 1.1, 1)]
    [InlineData("AddDefensePoint", 1, 1.1)]
    [InlineData("AddAutoAttackPoint", 1.1, 1)]
    public void The_buttons_say_what_a_point_brings_even_when_the_tree_is_learned(string button, double damage, double life)
    {
        Open(pool: 1, attack: 150);
        (Inventory.skillPointsAssigned[1], Inventory.skillPointsAssigned[2]) = (150, 150);
        // The points were written straight into the array, so values worked out before have to be
        // dropped.
        Inventory.ForgetItemValues();
        game.Step(2);
        // One label for each of the three buttons. French puts a space before the percent sign.
        Assert.Equal(3, game.Labels.Count(label => label.ShownText == "+10%"));
        game.Speak("fr_FR");
        game.Step();
        Assert.Equal(3, game.Labels.Count(label => label.ShownText == "+10 %"));
        // The texts checked from here on are English.
        game.Speak("en_US");
        Assert.True(game.Sees("All skills learned"));

        var before = Strength();
        game.TapAndWait(button);
        Assert.Equal((damage, life), (Math.Round(Strength().Damage / before.Damage, 6), Math.Round(Strength().Life / before.Life, 6)));

        // The screen shows the new total, and by how much it has risen.
        var (now, gain) = damage > 1 ? (Strength().Damage, Strength().Damage - before.Damage) : (Strength().Life, Strength().Life - before.Life);
        Assert.True(game.Sees(CommonUtils.FormatNumber(now, true)) && game.Sees(CommonUtils.FormatNumber(gain, true)));

        static (double Damage, double Life) Strength() =>
            (Inventory.currentWeapon!.GetCurrentPowerValue(), Inventory.currentArmor!.GetCurrentPowerValue());
    }

    [Fact]
    public void In_the_arena_it_says_that_points_count_for_nothing_there()
    {
        Fights(ArenaSetup.Contender().InPeace().With(() => Inventory.skillPoints = 1));
        game.JoinTournament(score: 0, minutes: 25);
        Game.PlayTournament();
        game.Play(seconds: 2);
        game.TapAndWait("Skills");
        // Measured only once the tournament runs, because the bonus of the points rests there. The
        // tap below does spend the point, but must leave this value as it is.
        var life = Inventory.currentArmor!.GetCurrentPowerValue();
        game.TapAndWait("AddDefensePoint");
        Assert.Equal((0, life), (Points.Pool, Inventory.currentArmor.GetCurrentPowerValue()));
        Assert.True(game.Sees("Skill points don't count here"));
    }

    [Fact]
    public void A_full_branch_takes_no_more()
    {
        // The other two branches are empty, so the full one may not go beyond 150 and the point
        // stays in the pool.
        Open(pool: 1, attack: 150);
        game.TapAndWait("AddAttackPoint");
        Assert.Equal((1, 150, 0), Points);
        Assert.True(game.Sees("All full"));
    }

    /// <summary>
    /// The third of six taps reaches a new skill. The other three must neither spend, which leaves
    /// 9 - 3 = 6 points, nor close the window.
    /// </summary>
    [Fact]
    public void Quick_taps_stop_at_a_new_skill_and_do_not_close_its_window_unread()
    {
        Open(pool: 9);
        var button = Scene.inventoryScreen.skillsScreen.attackButtonLabel;
        for (var i = 0; i < 6; i++)
        {
            game.Tap(button);
            game.Play(seconds: .15);
        }
        Assert.Equal((6, 3, 0), Points);
        Assert.True(game.Sees("New skill!"));

        // After a pause, going back closes the window alone and leaves the inventory open.
        game.Play(seconds: 1);
        game.Back();
        game.Play(seconds: .5);
        Assert.False(game.Sees("New skill!"));
        Assert.True(Scene.inventoryScreen.Visible);
    }

    [Fact]
    public void A_held_button_spends_on_until_a_new_skill()
    {
        Open(pool: 20);
        // The hold lasts beyond the third point, where the window stops the spending with 17 of 20
        // points left.
        game.Hold("AddAttackPoint", seconds: 4);
        Assert.Equal((17, 3, 0), Points);
        Assert.True(game.Sees("New skill!"));
    }

    /// <summary>
    /// Neither taking points back nor evolving makes known skills new again, so a hold runs through
    /// the whole branch. Of 100 points all are spent; of 190, the branch takes 150 and 40 remain.
    /// </summary>
    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 190)]
    public void Skills_that_the_player_has_had_before_do_not_interrupt(bool evolves, int pool)
    {
        const int fullBranch = 150;
        Open(pool: 0, attack: fullBranch, credits: 1000);
        if (evolves) Game.ResetProgress();
        else Inventory.ResetSkillPoints();
        // Overwrites what the reset gave back, so that both cases start from a known pool.
        Inventory.skillPoints = pool;
        game.Step(2);
        game.Hold("AddAttackPoint", seconds: 10);
        game.Play(seconds: .5);
        Assert.Equal((Math.Max(pool - fullBranch, 0), Math.Min(pool, fullBranch), 0), Points);
        Assert.False(game.Sees("New skill!") || Scene.ModalWindowActive());
    }

    [Fact]
    public void An_entry_within_reach_is_unlocked_at_once_and_announced_once()
    {
        Open(pool: 13);
        List<object?> unlocked = [];
        Scene.Observe("skillUnlocked", note => unlocked.Add(note.sender));
        game.TapAndWait("Critical damage");
        game.TapAndWait("Add 12 points");
        // The twelve points pass the third, at which single taps meet a new skill, yet only the
        // entry that was tapped is announced.
        Assert.Equal((1, 12, 0), Points);
        Assert.Equal("critDmg", Assert.IsType<SkillTreeEntry>(Assert.Single(unlocked)).skill.ItemId);
    }

    [Fact]
    public void An_entry_out_of_reach_says_what_it_needs_until_it_is_tapped_again_or_the_screen_closes()
    {
        Open(pool: 1, attack: 2);
        game.TapAndWait("Critical chance");
        Assert.True(game.Sees("Needs 5 more points in Tap skills"));
        // A second tap on the same entry takes the hint away, and so does closing the screen,
        // which is tried with another entry below.
        game.TapAndWait("Critical chance");
        Assert.False(game.Sees("Needs"));
        game.TapAndWait("Heal");
        game.TapAndWait("Close inventory");
        Assert.False(game.Sees("Needs"));
    }

    /// <summary>
    /// Twenty points cost 100 credits and join the one in the pool. With 99 credits, the points and
    /// the credits stay where they are.
    /// </summary>
    [Theory]
    [InlineData(100, 21, 0), InlineData(99, 1, 99)]
    public void Points_come_back_for_five_credits_each(int credits, int poolAfter, int creditsAfter)
    {
        Open(pool: 1, attack: 20, credits);
        game.TapAndWait("Regain points");
        game.TapAndWait("Reset");
        Assert.Equal((poolAfter, 21 - poolAfter, 0), Points);
        Assert.Equal(poolAfter == 1, game.Sees("Not enough credits"));
        Assert.Equal(creditsAfter, Inventory.totalCredits.Get());
    }

    /// <summary>
    /// Being able to tap the entry shows that it is scrolled into view, at the start, in the middle
    /// and near the end of the branch.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(40), InlineData(140)]
    public void The_screen_opens_at_the_skill_that_is_being_learned(int attack)
    {
        Open(pool: 0, attack);
        Assert.True(game.CanTap(SkillsScreen.GetActiveSkillTreeEntry(SkillType.Attack).skill.ItemId));
    }

    [Theory]
    [InlineData(0), InlineData(40), InlineData(140)]
    public void The_screen_opens_at_that_skill_after_the_store_too(int attack)
    {
        Open(pool: 0, attack);
        game.TapAndWait("Store");
        game.TapAndWait("Skills");
        Assert.True(game.CanTap(SkillsScreen.GetActiveSkillTreeEntry(SkillType.Attack).skill.ItemId));
    }

    [Fact]
    public void A_point_is_seen_to_arrive_wherever_the_tree_was_scrolled_to()
    {
        Open(pool: 2, attack: 140);
        // Set only after the screen has opened, so that it is still scrolled to the attack skill
        // far down the tree.
        Inventory.skillPointsAssigned[(int)SkillType.Defense] = 4;
        Assert.False(game.CanTap(Next(SkillType.Defense)));
        game.TapAndWait("AddDefensePoint");
        // Next is asked again after each tap, because the point may have completed an entry and
        // moved the target on.
        Assert.True(game.CanTap(Next(SkillType.Defense)));
        game.TapAndWait("AddAttackPoint");
        Assert.True(game.CanTap(Next(SkillType.Attack)));

        static string Next(SkillType branch) => SkillsScreen.GetActiveSkillTreeEntry(branch).skill.ItemId;
    }

    [Fact]
    public void The_open_screen_makes_no_garbage()
    {
        Open(pool: 5, attack: 20);
        // Lets the costs of opening the screen pass, so that only its steady frames are measured.
        game.Play(seconds: 2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(10);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    void Open(int pool, int attack = 0, int credits = 0)
    {
        // The attack points are part of the player's setup and thus in place when the screen opens
        // and picks where to scroll. They do not come out of the pool.
        Fights(A.Player(level: 10, credits: credits, skillPoints: pool).With(() => Inventory.skillPointsAssigned[0] = attack));
        game.Play(seconds: .5);
        game.TapAndWait("Skills");
    }
}
