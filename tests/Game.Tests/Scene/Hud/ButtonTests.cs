namespace Vorniks.Tests;

public sealed class ButtonTests : HudTest
{
    [Theory]
    [InlineData(1, 5)]
    [InlineData(300, 6)]
    public void Every_button_answers_and_lets_the_player_go_again(int level, int atLeast)
    {
        Fights(Veteran(level).With(() => News.tipDisplayed = true));
        Pressable[] all =
        [
            Scene.settingsButton, Scene.labelGold, Scene.labelCredits, .. Scene.iconsParent.FindAll<SceneButton>(),
        ];
        var shown = all.Where(button => button.ActiveInHierarchy).ToList();
        Assert.True(shown.Count >= atLeast);
        foreach (var button in shown)
        {
            game.Tap(button);
            game.Play(seconds: 1);
            Assert.True(Scene.ModalWindowActive() || Scene.IsHeaderShown, $"{button} did nothing");
            Assert.Empty(game.TextFaults());
            game.Back();
            game.Play(seconds: 1);
            Assert.False(Scene.ModalWindowActive() || Scene.IsHeaderShown, $"{button} traps the player");
        }
    }

    [Fact]
    public void Each_counter_shows_its_own_currency()
    {
        Fights(A.Player(gold: 111, credits: 222, shards: 333, energy: 444));
        Assert.Equal((111, 222, 333), (Scene.labelGold.Value, Scene.labelCredits.Value, Scene.labelShards.Value));
    }

    [Fact]
    public void Refreshing_a_full_HUD_makes_no_garbage()
    {
        Fights(Veteran(level: 300, stage: 9));
        Arena.currentTournament = new() { bucketIndex = 1, endDate = Clock.Now.AddHours(1) };
        Inventory.AddGoldBoost(60);
        Inventory.ActivateAutoTapBoost(60);
        Inventory.getShieldAbility().IsActive = true;
        Refresh();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Refresh();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Refresh()
        {
            for (var i = 0; i < 600; i++)
            {
                game.Clock.Advance(TimeSpan.FromMilliseconds(16));
                Scene.abilityBar.ManualUpdate();
                Scene.heroHealthBar.UpdateHealthBar();
                Scene.DisplayMonster();
                Scene.UpdateBoostIcons();
                Scene.UpdateDailyAdsButton();
                Scene.UpdateEvolveButton();
                Scene.UpdateTournamentButton();
                Scene.UpdateGuildsButton();
                Scene.UpdateHUDVisibility();
            }
        }
    }

    [Fact]
    public void Offline_the_guilds_say_so()
    {
        Fights(Veteran());
        Device.IsReachable = false;
        game.PlayUntil(() => !Network.hasInternet);
        game.Tap(Scene.guildButton);
        game.Play(seconds: 1);
        Assert.True(game.Sees(Locale.GetString("FEATURE_LOCKED_NETWORK")));
    }

    [Fact]
    public void Gold_boosts_show_their_sum_and_count_down()
    {
        Fights(Veteran());
        Inventory.AddGoldBoost(62.1);
        game.Play(seconds: .5);
        Assert.True(game.Sees("01:02:05") && game.Sees("2X"));
        Inventory.AddGoldBoost4(1);
        game.Step();
        Assert.True(game.Sees("6X"));
        game.Clock.Advance(TimeSpan.FromHours(2));
        game.Step();
        Assert.False(Scene.goldBoostIcon.Active);
    }

    [Fact]
    public void The_arena_button_follows_its_tournament()
    {
        Fights(Veteran(level: 300));
        var button = Scene.tournamentButton;
        var tournament = ArenaSetup.MakeUpTournament();
        tournament.bucketIndex = 0;
        tournament.startDate = Clock.Now.AddSeconds(90.5);
        tournament.endDate = Clock.Now.AddSeconds(3600.5);
        Expect("ARENA", "00:01:30", CommonUtils.ColorYellow);
        tournament.startDate = Clock.Now;
        tournament.bucketIndex = 1;
        tournament.currentRank = 0;
        Expect("RANK 1", "01:00:00", CommonUtils.ColorGreen);
        (tournament.endDate, tournament.currentRank) = (Clock.Now, 4);
        Expect("RANK 4", "COUNTING", CommonUtils.ColorYellow);
        tournament.serverStatus = TournamentStatus.Closed;
        tournament.UpdateLeaderboard(default);
        tournament.currentRank = 4;
        Expect("RANK 4", "CLOSED", CommonUtils.ColorYellow);

        void Expect(string caption, string state, Colour colour)
        {
            game.Step();
            Assert.Equal((caption, state, colour), (button.caption.ShownText, button.label.ShownText, button.label.Colour));
        }
    }

    [Fact]
    public void Features_that_open_later_read_locked()
    {
        Fights(A.Player(level: 20));
        foreach (var button in (FeatureButton[])[Scene.evolveButton, Scene.tournamentButton, Scene.guildButton])
            Assert.Equal((true, "LOCKED"), (button.ActiveInHierarchy, button.label.ShownText));
    }

    [Fact]
    public void Every_state_fits_its_button_in_every_language()
    {
        Fights(Veteran());
        var button = Scene.iconsParent.Add(new FeatureButton("hud/events", "EVENT_BUTTON") { Active = true });
        List<string> cut = [];
        foreach (var language in Locale.languages)
            foreach (var state in (string[])["READY", "WAITING", "CLOSED", "CLAIMED", "LOCKED"])
            {
                game.Speak(language);
                button.SetState(state, Colour.White);
                if (button.label.IsCut) cut.Add(button.label.ShownText);
            }
        Assert.Empty(cut);
    }

    [Fact]
    public void The_boss_can_be_called_back_once_it_has_been_reached()
    {
        Fights(Veteran());
        Assert.False(Scene.fightBossButton.Active);
        Game.bossReached = true;
        Scene.UpdateFightButtonVisibility();
        game.Play(seconds: .5);
        game.Tap("Fight boss");
        game.PlayUntil(() => Scene.bossHealthBar.ActiveInHierarchy, atMostSeconds: 5);
        Assert.False(Scene.fightBossButton.Active);
    }

    [Fact]
    public void A_fugitive_hunt_has_only_the_way_out()
    {
        Fights(Veteran());
        Game.PlaySpecialEvent();
        game.Play(seconds: 1);
        Assert.DoesNotContain(Scene.iconsParent.FindAll<SceneButton>(), button => button.Active);
        game.Tap("Leave");
        Assert.Equal((GameMode.SinglePlayer, GameMode.SpecialEvent), (Game.currentGameMode, Game.previousGameMode));
        game.Play(seconds: 1);
        game.Back();
        game.Play(seconds: 1);
        Assert.False(game.Sees("Leave"));
    }

    [Fact]
    public void A_boss_hunt_counts_its_time_before_its_shots()
    {
        Fights(Veteran());
        Hunts.activeChallenge = new()
        {
            tier = 1, bossLife = 1000, heroLife = 1000, rules = { ["limited_ammo"] = 200, ["boss_run"] = 90 },
        };
        Game.PlayBossChallenge();
        game.Step(2);
        Assert.Matches(@"^IT RUNS IN \d\d S\nSHOTS LEFT: \d+$", Scene.dynamicRulesLabel.ShownText);
    }

    [Fact]
    public void The_rules_of_a_boss_hunt_end_with_their_last_line()
    {
        Fights(Veteran());
        Hunts.activeChallenge = new() { tier = 1, bossLife = 1000, heroLife = 1000, rules = { ["fire_weapon"] = 1.5 } };
        Game.PlayBossChallenge();
        game.Step(2);
        var lines = Scene.arenaRulesRoot.FindAll<Label>().Where(label => label.ActiveInHierarchy);
        Assert.Equal(["FIRE WEAPON X1.5"], lines.Select(label => label.ShownText));
    }
}
