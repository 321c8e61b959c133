namespace Vorniks.Engine.Tests;

public sealed class LifeCycleTests : WorldTest
{
    [Fact]
    public void A_component_hears_its_life_in_order()
    {
        var thing = Make("a");
        AssertDiary("a created", "a enabled");
        game.Step(2);
        AssertDiary("a started", "a frame", "a late", "a frame", "a late");
        thing.Active = false;
        game.Step();
        thing.Active = true;
        game.Step();
        AssertDiary("a disabled", "a enabled", "a frame", "a late");
        thing.Destroy();
        thing.Destroy();
        game.Step();
        AssertDiary("a disabled", "a destroyed");
    }

    [Fact]
    public void Parts_are_created_before_the_whole_even_when_hidden()
    {
        var part = new SceneObject { Active = false, Components = [new Witness("part", diary)] };
        var whole = new SceneObject { Children = [part], Components = [new Witness("whole", diary)] };
        AssertDiary();
        Scenes.Root.Add(whole);
        AssertDiary("part created", "whole created", "whole enabled");
        game.Step();
        AssertDiary("whole started", "whole frame", "whole late");
    }

    [Fact]
    public void All_start_before_any_frame_and_all_frames_come_before_late_ones()
    {
        Make("a");
        Make("b");
        diary.Clear();
        game.Step();
        AssertDiary("a started", "b started", "a frame", "b frame", "a late", "b late");
    }

    [Fact]
    public void What_hides_itself_when_created_is_not_enabled()
    {
        var effect = Make("a", at: ("created", self => (self.Enabled, self.Object.Active) = (true, false)));
        game.Step();
        AssertDiary("a created");
        effect.Active = true;
        AssertDiary("a enabled");
    }

    [Fact]
    public void A_disabled_component_takes_no_steps_but_hears_announcements()
    {
        var witness = Make("a").GetComponent<Witness>()!;
        witness.Observe("news", witness.Hear);
        diary.Clear();
        witness.Enabled = false;
        game.Step();
        NotificationCenter.PostNotification("news");
        AssertDiary("a disabled", "a news");
    }

    [Fact]
    public void Switching_off_and_on_does_not_double_the_steps()
    {
        var thing = Make("a", at: ("frame", Blink));
        game.Step(3);
        Assert.Equal(3, diary.Count(entry => entry == "a frame"));
        Assert.True(thing.ActiveInHierarchy);

        static void Blink(Witness self)
        {
            self.Object.Active = false;
            self.Object.Active = true;
        }
    }

    [Fact]
    public void Activity_is_inherited_also_from_a_new_parent()
    {
        var (hidden, child) = (SceneObject.Create("hidden"), Make("child"));
        hidden.Active = false;
        child.SetParent(hidden);
        Assert.Equal((true, false), (child.Active, child.ActiveInHierarchy));
        hidden.Active = true;
        child.SetParent(null);
        AssertDiary("child created", "child enabled", "child disabled", "child enabled");
    }

    [Fact]
    public void A_destroyed_branch_is_gone_at_once()
    {
        var list = SceneObject.Create("list");
        var row = Make("row", list);
        var icon = Make("icon", row);
        row.Destroy();
        Assert.Empty(list.Children);
        Assert.False(row.IsAlive() || icon.IsAlive() || icon.ActiveInHierarchy || icon.GetComponent<Witness>().IsAlive());
        Assert.Null(Scenes.Find("icon"));
        Assert.Contains("icon destroyed", diary);
    }

    [Fact]
    public void What_is_destroyed_during_the_frames_takes_no_further_step()
    {
        Make("a", at: ("frame", _ => Scenes.Find("b")?.Destroy()));
        Make("b");
        Make("c");
        diary.Clear();
        game.Step();
        AssertDiary("a started", "b started", "c started", "a frame", "b disabled", "b destroyed", "c frame", "a late", "c late");
    }

    [Fact]
    public void A_handler_may_go_on_with_what_it_has_destroyed()
    {
        var window = SceneObject.Create("window");
        Make("old", window);
        window.Destroy();
        diary.Clear();
        window.DestroyChildren();
        var row = Make("row", window);
        var late = window.AddComponent(new Witness("late", diary));
        window.SetParent(null);
        game.Step();
        Assert.False(row.IsAlive() || late.IsAlive());
        Assert.Empty(Scenes.Root.Children);
        AssertDiary();
    }

    [Fact]
    public void A_child_that_is_rescued_while_its_parent_goes_lives_on()
    {
        var window = SceneObject.Create("window");
        Make("slot", window, ("destroyed", _ => window.Find("gem")!.SetParent(null)));
        var gem = Make("gem", window);
        window.Destroy();
        Assert.True(gem.IsAlive() && gem.ActiveInHierarchy);
    }

    [Fact]
    public void Hiding_reaches_every_child_though_one_destroys_another()
    {
        var list = SceneObject.Create("list");
        var first = Make("a", list);
        Make("b", list, ("disabled", _ => first.Destroy()));
        Make("c", list);
        diary.Clear();
        list.Active = false;
        AssertDiary("a disabled", "b disabled", "a destroyed", "c disabled");
    }

    [Fact]
    public void A_delayed_destroy_counts_scaled_time_also_while_hidden()
    {
        var chest = SceneObject.Create("chest");
        chest.Destroy(1.5f);
        chest.Active = false;
        Time.Scale = 0;
        game.Play(5);
        Time.Scale = 1;
        game.Step(89);
        Assert.True(chest.IsAlive());
        game.Step();
        Assert.False(chest.IsAlive());
    }

    [Theory]
    [InlineData("created")]
    [InlineData("enabled")]
    [InlineData("started")]
    [InlineData("frame")]
    [InlineData("late")]
    [InlineData("disabled")]
    [InlineData("destroyed")]
    public void A_fault_is_logged_once_by_name_and_stops_nobody(string call)
    {
        var stage = SceneObject.Create("Stage");
        Make("Hero", stage, (call, _ => Fail()));
        Make("Pet", stage);
        game.Step(3);
        stage.Destroy();
        AssertOneError("Witness on Stage/Hero", "broken");
        Assert.Equal(11, diary.Count(entry => entry.StartsWith("Pet")));
    }

    [Fact]
    public void Two_faults_in_every_frame_do_not_flood_the_log()
    {
        Make("a", at: ("frame", _ => Fail()));
        Make("b", at: ("frame", _ => Fail()));
        game.Play(3);
        Assert.Equal(2, game.TakeErrors().Length);
    }

    SceneObject Make(string name, SceneObject? parent = null, (string, Action<Witness>) at = default) =>
        (parent ?? Scenes.Root).Add(new SceneObject(name) { Components = [new Witness(name, diary) { At = at }] });
}
