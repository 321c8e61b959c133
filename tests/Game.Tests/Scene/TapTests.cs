namespace Vorniks.Tests;

public sealed class TapTests : SceneTest
{
    [Fact]
    public void A_press_shoots_in_the_same_frame_and_holding_adds_nothing()
    {
        game.Send(InputEvent.Press(Sky));
        Assert.Single(Game.currentLevel!.bulletObjects);
        game.Play(seconds: 2);
        game.Send(InputEvent.Move(Sky + Vector2.One), InputEvent.Release(Sky + Vector2.One));
        Assert.Equal((1, 1), (Game.NbTaps, Game.StageTaps));
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 6)]
    [InlineData(10, 30)]
    public void Twenty_taps_a_second_all_count_however_they_are_bunched(int together, int framesApart)
    {
        for (var taps = 0; taps < 20; taps += together)
        {
            InputEvent[] tap = [InputEvent.Press(Sky), InputEvent.Release(Sky)];
            game.Send([.. Enumerable.Range(0, together).SelectMany(_ => tap)]);
            game.Step(framesApart - 1);
        }
        Assert.Equal(20, Game.NbTaps);
    }

    [Fact]
    public void Two_fingers_shoot_and_a_third_does_not()
    {
        for (var finger = 0; finger < 3; finger++) game.Send(InputEvent.Press(Sky + new Vector2(finger, 0), finger));
        Assert.Equal(2, Game.NbTaps);
    }

    [Fact]
    public void Dragging_off_a_button_neither_presses_it_nor_shoots()
    {
        var pressed = false;
        Scene.settingsButton.Pressed = () => pressed = true;
        game.Drag(Scene.settingsButton.WorldBounds.Centre, Sky);
        Assert.Equal((false, 0), (pressed, Game.NbTaps));
    }

    [Fact]
    public void A_tap_beside_a_window_is_no_shot()
    {
        OpenWindow();
        game.Tap(new Vector2(0, -7));
        Assert.Equal(0, Game.NbTaps);
    }

    [Fact]
    public void Tapping_beside_the_monster_again_and_again_brings_one_hint()
    {
        const string Advice = "Tap the monster itself";
        var monster = Game.currentLevel!.GetCurrentMonster()!;
        Inventory.currentWeapon.multiplier = Inventory.currentRobot.multiplier = 1e-9;
        Inventory.ForgetItemValues();
        for (var tap = 0; tap < 7; tap++) game.Tap(Sky);
        game.Tap(monster.GraphicalObject!.GetHitPoint());
        for (var tap = 0; tap < 7; tap++) game.Tap(Sky);
        Assert.False(game.Sees(Advice));
        game.Tap(Sky);
        game.Play(seconds: .5);
        Assert.True(game.Sees(Advice));

        game.Play(seconds: 3);
        for (var tap = 0; tap < 20; tap++) game.Tap(Sky);
        game.Play(seconds: .5);
        Assert.False(game.Sees(Advice));
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(100, 0, true)]
    [InlineData(0, 100, false)]
    public void The_minion_joins_in_by_the_chance_of_this_mode(double chance, double inArena, bool joins)
    {
        foreach (var (id, value) in new[] { ("petTapAttack", chance), ("arenaPetTapAttack", inArena) })
        {
            var skill = Inventory.allSkills[id];
            skill.AddSkillEntryInTree(new(skill, SkillType.Attack, skillIndex: 1, value, pointsToUnlock: 0));
        }
        Inventory.currentRobot.AttackInterval = 1000;
        Inventory.ForgetItemValues();
        game.Play(seconds: 1);
        var monster = Game.currentLevel!.GetCurrentMonster()!;
        monster.Heal();
        game.Tap(Sky);
        game.Play(seconds: .8);
        Assert.Equal(joins, monster.currentHealthPoints < monster.healthPoints);
    }

    [Fact]
    public void Escape_asks_whether_to_leave_and_a_second_one_takes_the_question_back()
    {
        foreach (var asks in new[] { true, false, true })
        {
            game.Back();
            game.Play(seconds: .5);
            Assert.Equal((asks, false), (Scene.GameplayPaused, game.World.WantsToQuit));
        }
        game.Tap("Yes");
        Assert.True(game.World.WantsToQuit);
    }
}
