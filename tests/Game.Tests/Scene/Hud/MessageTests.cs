namespace Vorniks.Tests;

public sealed class MessageTests : HudTest
{
    [Fact]
    public void Taps_alone_lead_through_the_start_tutorial()
    {
        A.Player(tutorialsDone: false).With(() => Cheats.Instance.skipIntro = true).Plays(game);
        List<string> said = [];
        for (var taps = 0; taps < 300 && Game.StartGameTutorialInProgress; taps++)
        {
            game.Play(seconds: .3);
            Assert.False(Scene.coinRoot.Active && Game.StartGameTutorialInProgress);
            if (Scene.dialogBubble is { Object.Active: true, bubbleText.Key: { } key }) said.Add(key);
            if (Scene.nameForm.IsModalWindowActive()) break;
            game.Tap(Scene.monsterPosition.Position + Vector2.UnitY);
        }
        Assert.Equal(["TUTORIAL_1", "TUTORIAL_2", "TUTORIAL_3"], said.Distinct().Take(3));
    }

    [Fact]
    public void The_minion_speaks_after_a_while_and_falls_silent_again()
    {
        Fights(Veteran());
        var bubble = Scene.dialogBubble.Object;
        game.Clock.Advance(TimeSpan.FromSeconds(70));
        game.Step();
        Assert.False(bubble.Active);
        game.Clock.Advance(TimeSpan.FromSeconds(11));
        game.Step();
        Assert.True(bubble.Active);

        Scene.ShowMinionMessage("Too soon", forceShow: false, longerDisplay: false);
        Assert.False(game.Sees("Too soon"));
        Scene.ShowMinionMessage("Urgent", forceShow: true, longerDisplay: false);
        Assert.True(game.Sees("Urgent"));
        game.Play(seconds: 5.5);
        Assert.False(bubble.Active);

        Scene.ShowMinionMessage("A long story", forceShow: true, longerDisplay: true);
        game.Play(seconds: 9);
        Assert.True(game.Sees("A long story"));
        game.Play(seconds: 2);
        Assert.False(bubble.Active);
    }

    [Fact]
    public void The_minion_never_tells_the_same_joke_twice_running()
    {
        Fights(Veteran());
        var (minion, last) = (Inventory.currentRobot, "");
        HashSet<string> told = [];
        for (var i = 0; i < 200; i++)
        {
            var joke = minion.GetTextRandom()!;
            Assert.NotEqual(last, joke);
            told.Add(last = joke);
        }
        Assert.InRange(told.Count, 12, 100);
    }

    [Fact]
    public void The_minion_is_silent_while_the_alien_flies_by()
    {
        Fights(Veteran());
        var bubble = Scene.dialogBubble;
        Game.bonusMonster.Spawn();
        game.Clock.Advance(TimeSpan.FromSeconds(81));
        game.Step(2);
        Assert.False(IsTalking());

        game.PlayUntil(() => !Game.bonusMonster.isAlive, atMostSeconds: 30);
        game.PlayUntil(IsTalking, atMostSeconds: 5);
        Game.bonusMonster.Spawn();
        game.Step(2);
        Assert.False(IsTalking());

        bool IsTalking() => bubble.Object.Active && bubble.Widget.Opacity > 0;
    }

    [Fact]
    public void Only_unevenly_levelled_gear_earns_a_hint()
    {
        Fights(A.Player(level: 50));
        Assert.Null(Scene.GetMinionHint());
        Inventory.currentWeapon.currentLevel = 40;
        Assert.Equal(Locale.GetString("MINION_HINT_SKILL_POINTS_1"), Scene.GetMinionHint());
    }

    [Theory, InlineData(4, "Tap skills"), InlineData(5, "Life skills"), InlineData(6, "Minion skills")]
    public void A_hint_about_an_ability_names_the_skills_that_lead_to_it(int turn, string skills)
    {
        Fights(A.Player(level: 50));
        Inventory.currentWeapon.currentLevel = 40;
        Assert.Contains(skills, MinionHints.ForThePlayer(turn));
    }

    [Fact]
    public void Each_instant_ability_is_told_in_its_own_words_and_alone()
    {
        Fights(Veteran());
        foreach (var kind in (BonusType[])[BonusType.AutoFire, BonusType.ExtraDPT, BonusType.ExtraCC])
        {
            var ability = CommonUtils.GetAbilityFromBonusType(kind)!;
            ability.IsInstantActive = true;
            ability.currentTimer = 60;
            Scene.abilityMessage.Active = true;
            Scene.ShowBonusMessage(BonusObject.Spawn(kind, 1));
            Assert.Contains(ability.GetActivationDescription(), Scene.alienBonusMessage.messageLabel.Text);
            Assert.False(Scene.abilityMessage.Active);
        }
    }

    [Fact]
    public void The_message_of_an_instant_ability_stays_as_long_as_it_runs()
    {
        Fights(Veteran());
        var overdrive = Inventory.getAutoFireAbility();
        overdrive.IsInstantActive = true;
        overdrive.currentTimer = 6;
        Scene.ShowBonusMessage(BonusObject.Spawn(BonusType.AutoFire, 1));
        game.Play(seconds: 4.5);
        Assert.True(game.Sees("(1 s)"));
        game.Play(seconds: 2);
        Assert.False(Scene.alienBonusMessage.Active);
    }

    [Fact]
    public void A_boss_who_drops_gear_says_what_rose_and_by_how_much()
    {
        Fights(A.Player(bounty: 3, items: [("Fire Weapon 1", 9), ("Generic Weapon 1", 4)]));
        Bonuses.chestItemChances["bounty_drop_item_3"].GuaranteeBonus(BonusType.Object, 1);
        var before = Levels();
        Run.GoToBoss();
        game.PlayUntil(() => Run.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsInitializing: false });
        Run.GetCurrentMonster()!.Hit(1e9, HitType.Hero);
        game.PlayUntil(() => Scene.alienBonusMessage.Active, atMostSeconds: 1);
        game.Step();
        var said = Scene.alienBonusMessage.messageLabel.ShownText;

        game.PlayUntil(() => !Levels().SequenceEqual(before), atMostSeconds: 10);
        var (item, rise) = Inventory.allUpgradableObjectsArray.Select((item, i) => (item, rise: Levels()[i] - before[i])).Single(gear => gear.rise > 0);
        Assert.Equal($"{Locale.GetString(item.itemName)}: +{rise} level{(rise > 1 ? "s" : "")}", said);

        static int[] Levels() => [.. Inventory.allUpgradableObjectsArray.Select(item => item.currentLevel)];
    }

    [Fact]
    public void The_hand_of_the_evolution_stands_at_its_button_until_that_is_pressed()
    {
        Fights(Veteran());
        Tutorials.evolutionHelperTutorialPending = true;
        game.Step();
        Assert.Equal("evolutionHelper", Scene.evolutionPointer.tutorialName);
        game.Tap(Scene.evolveButton);
        Assert.False(Scene.evolutionPointer.Visible || Tutorials.evolutionHelperTutorialPending);
    }
}
