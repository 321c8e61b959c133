namespace Vorniks.Tests;

public sealed class BannerTests : HudTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(9)]
    public void A_resumed_level_goes_on_with_the_monster_it_was_left_at(int cursor)
    {
        Veteran().With(() => Game.monsterIndexSinglePlayer = cursor).Plays(game);
        game.PlayUntil(() => !Scene.levelText.animationInProgress);
        Assert.Equal(cursor, Run.monsterCursor);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(39, true)]
    public void After_an_elite_the_banner_brings_the_next_level(int cursor, bool warnsOfBoss)
    {
        Veteran().With(() => Game.monsterIndexSinglePlayer = cursor).Plays(game);
        var level = Game.DisplayLevel;
        game.PlayUntil(() => Run.GetCurrentMonster() is { IsDead: false, IsInitializing: false });
        Run.GetCurrentMonster()!.Hit(1e200, HitType.Normal);
        game.PlayUntil(() => Scene.levelText.animationInProgress);
        Assert.Equal(warnsOfBoss, Scene.levelText.bossTextActive);
        game.PlayUntil(() => !Scene.levelText.animationInProgress);
        Assert.Equal((cursor + 1, level + 1), (Run.monsterCursor, Game.DisplayLevel));
    }

    [Fact]
    public void After_a_boss_the_banner_names_the_next_and_repeats_no_level()
    {
        A.Player(bounty: 2).With(() => Game.monsterIndexSinglePlayer = 10).Plays(game);
        var level = Game.DisplayLevel;
        game.PlayUntil(() => Run.GetCurrentMonster() is { IsDead: false, IsInitializing: false });
        Run.GetCurrentMonster()!.Hit(1e200, HitType.Normal);
        game.PlayUntil(() => Game.BountyLevel == 3 && Scene.levelText.animationInProgress);
        game.Play(seconds: .5);
        Assert.Equal(level, Game.DisplayLevel);
        Assert.True(game.Sees($"Next: {Locale.GetString(Run.location.locationName)}"));
        Assert.Equal((true, 1), (game.Sees("Wanted"), game.Labels.Count(label => label.Key == "LEVEL_LABEL")));
    }

    [Theory]
    [InlineData(3, "4/10")]
    [InlineData(10, "1/4")]
    [InlineData(12, "3/4")]
    public void The_count_of_monsters_ends_with_the_boss(int cursor, string count)
    {
        A.Player(bounty: 3).Plays(game);
        Game.monsterIndexSinglePlayer = cursor;
        Game.StartLevelInLocation(new() { bossIndex = Run.location.bossIndex, numberOfMonsters = 14, monsterLevel = 3 });
        game.PlayUntil(() => Scene.monsterHealthBarParent.Active);
        game.Play(seconds: .1);
        Assert.True(game.Sees(count));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(4, 2)]
    public void The_bar_names_the_level_at_which_the_boss_stands(int bounty, int stage)
    {
        A.Player(bounty: bounty, stage: stage).Plays(game);
        game.Play(seconds: 4);
        var label = game.Labels.Single(label => label.Key == "HUD_BOSS_AT_LEVEL").ShownText;
        Run.GoToBoss();
        Assert.Equal($"Boss at level {Game.DisplayLevel}", label, ignoreCase: true);

        var run = Run;
        run.boss!.Hit(0, HitType.KillingBlow);
        var stepsBehind = 0;
        for (game.Step(2); Run == run; game.Step())
            if (game.Sees(label) && !label.EndsWith(Scene.labelBountyLevel.ShownText, StringComparison.OrdinalIgnoreCase)) stepsBehind++;
        Assert.InRange(stepsBehind, 0, 1);
    }

    [Fact]
    public void The_frogs_leap_covers_neither_a_word_of_the_banner_nor_the_boss_who_follows()
    {
        A.Player(level: 61, stage: 4, items: [("skip_levels_artefact", 10)]).Plays(game);
        game.Play(seconds: .6);
        var leap = game.Labels.Single(label => label.Key == "JUMP_TO_BOSS_ACTIVE").WorldBounds;
        Assert.Equal(["LEVEL_LABEL", "LEVEL_LAST_WARNING"],
            Scene.levelText.Object.FindAll<Label>().Where(label => label.IsRunning && label.Key is { } key && key != "LEVEL_NEXT_BOUNTY")
                .Where(label => !label.WorldBounds.Overlaps(leap)).Select(label => label.Key).Order());
        game.PlayUntil(() => Scene.bossHealthBar.ActiveInHierarchy);
        Assert.Equal((true, false), (Scene.jumpToBossMessage.Active, Scene.bossHealthBar.WorldBounds.Overlaps(leap)));
    }

    [Fact]
    public void Catching_a_fugitive_while_the_hero_falls_shows_no_defeat()
    {
        Fights(A.Player(level: 22));
        Game.PlaySpecialEvent();
        game.PlayUntil(() => Game.hero.heroUpdateBlocked);
        game.PlayUntil(() => Shows("DEFEAT_BY_BOSS"));
        Run.boss!.Hit(0, HitType.KillingBlow);
        game.Step(2);
        Assert.False(Shows("DEFEAT_BY_BOSS"));
        game.PlayUntil(() => RetentionScreen.Instance != null, atMostSeconds: 10);
        Assert.False(Fugitives.CanPlay());

        bool Shows(string key) => game.Labels.Any(label => label.Key == key);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_banner_waits_behind_a_window_or_the_inventory(bool isInventory)
    {
        Veteran().Plays(game);
        if (isInventory) Scene.ShowInventory(false);
        else Scene.ShowInfo("ARENA", "NO_ARENA");
        game.Play(seconds: 5);
        Assert.True(Scene.levelText.animationInProgress);

        if (isInventory) Scene.HideInventory();
        else game.Back();
        game.PlayUntil(() => Scene.monsterHealthBarParent.Active, atMostSeconds: 3);
        Assert.True(Scene.iconsParent.Active && Scene.singlePlayerInfoRoot.Active);
        Assert.Equal(Vector2.Zero, Scene.contentRoot.Object.Position);
    }

    [Fact]
    public void The_failure_banner_counts_down_and_tries_again()
    {
        Fights(Veteran());
        Game.autoContinue = true;
        var (lost, banner) = (Run, Scene.LoadUITemplate<LevelFailed>("Hud/LevelFailed", active: false, modal: true));
        banner.Show();
        game.Back();
        game.Play(seconds: .5);
        for (var left = Game.autoContinueTime; left > 0; left--)
        {
            Assert.True(game.Sees($"Moving on in {left}"));
            game.Play(seconds: 1);
        }
        Assert.False(banner.IsModalWindowActive());
        Assert.NotSame(lost, Run);
    }

    [Fact]
    public void Every_name_fits_the_life_bar_beside_the_longest_number()
    {
        Fights(A.Player());
        foreach (var row in Game.allMonsterParameters)
        {
            var monster = new Monster { currentHealthPoints = 999.99e75 };
            monster.LoadMonster(row);
            Scene.minionHealthBar.Describe(monster);
            game.Draw();
            Assert.True(game.Sees("999.99uu"));
            Assert.Empty(game.TextFaults());
        }
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(100, 2)]
    [InlineData(400, 3)]
    public void Mitosis_adds_rows_to_the_life_bar(int percent, int rows)
    {
        Fights(Veteran());
        foreach (var name in new[] { "Thorns", "Mitosis" })
        {
            var node = Trees.allSkills[name];
            node.unlocked = true;
            node.allocatedPoints = 1;
            node.initialValue = 1;
        }
        IdleMode.Instance.Update(21);
        IdleMode.Instance.mitosisCounter = percent;
        Scene.heroHealthBar.UpdateHealthBar();
        Assert.Equal(rows, Scene.heroHealthBar.Object.FindAll<Bar>().Count(bar => bar.Active));
    }
}
