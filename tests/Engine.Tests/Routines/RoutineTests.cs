namespace Vorniks.Engine.Tests;

public sealed class RoutineTests : WorldTest
{
    readonly SceneObject owner = new("Owner");

    public RoutineTests() => Scenes.Root.Add(owner);

    [Fact]
    public void The_first_step_runs_inside_the_call_and_an_ended_routine_gives_no_handle()
    {
        Assert.Null(owner.StartRoutine(Waits("a")));
        Assert.NotNull(owner.StartRoutine(Waits("b", Wait.NextFrame)));
        AssertDiary("a begins", "a ends", "a finally", "b begins");
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(.1f, 1, 6)]
    [InlineData(1, 1, 60)]
    [InlineData(30, 1, 1800)]
    [InlineData(1, 2, 30)]
    public void Seconds_take_exactly_their_steps(float seconds, float scale, int steps)
    {
        game.Step(7);
        Time.Scale = scale;
        var routine = owner.StartRoutine(Waits("a", Wait.Seconds(seconds)))!;
        game.PlayUntil(() => routine.IsDone);
        Assert.Equal(7 + steps, Time.Frame);
    }

    [Fact]
    public void Only_real_seconds_pass_while_time_stands_still()
    {
        // Because of an earlier pause, the two clocks differ.
        Time.Scale = 0;
        game.Play(2);
        var (scaled, real) = (owner.StartRoutine(Waits("a", Wait.Seconds(1)))!, owner.StartRoutine(Waits("b", Wait.RealSeconds(1)))!);
        game.Step(59);
        Assert.Equal((false, false), (scaled.IsDone, real.IsDone));
        game.Step();
        Assert.Equal((false, true), (scaled.IsDone, real.IsDone));
    }

    [Fact]
    public void Started_in_a_frame_the_end_of_that_frame_comes_before_the_next_frame()
    {
        owner.AddComponent(new Witness("w", diary) { At = ("started", Begin) });
        game.Step(2);
        Assert.Equal(["w late", "end ends", "next ends", "w late"], diary.Where(entry => entry.EndsWith("ends") || entry == "w late"));

        void Begin(Witness self)
        {
            self.StartRoutine(Waits("next", Wait.NextFrame));
            self.StartRoutine(Waits("end", Wait.EndOfFrame));
        }
    }

    [Fact]
    public void A_condition_is_asked_once_in_a_step()
    {
        var asked = 0;
        var routine = owner.StartRoutine(Waits("a", Wait.Until(() => ++asked == 3)))!;
        game.PlayUntil(() => routine.IsDone);
        Assert.Equal(3, Time.Frame);
    }

    [Fact]
    public void A_routine_waits_for_others_without_losing_steps()
    {
        var other = owner.StartRoutine(Waits("other", Wait.Seconds(1)));
        var routine = owner.StartRoutine(Waits("a", Wait.For(other), Wait.For((Routine?)null), Wait.For(Waits("inner", Wait.NextFrame))))!;
        game.PlayUntil(() => routine.IsDone);
        Assert.Equal(61, Time.Frame);
    }

    [Theory]
    [InlineData("handle")]
    [InlineData("all")]
    [InlineData("hide parent")]
    [InlineData("destroy")]
    [InlineData("remove")]
    public void A_stopped_routine_cleans_up_from_the_inside_and_never_goes_on(string how)
    {
        var component = SceneObject.Create("Child", owner).AddComponent(new Witness("w", []));
        var routine = component.StartRoutine(Waits("outer", Wait.For(Waits("inner", Wait.NextFrame))))!;
        diary.Clear();
        switch (how)
        {
            case "handle": routine.Stop(); break;
            case "all": component.StopAllRoutines(); break;
            case "hide parent": owner.Active = false; break;
            case "destroy": owner.Destroy(); break;
            default: component.Remove(); break;
        }
        AssertDiary("inner finally", "outer finally");
        owner.Active = true;
        game.Step(3);
        AssertDiary();
    }

    [Fact]
    public void Disabling_a_component_or_stopping_anothers_routines_ends_nothing()
    {
        var component = owner.AddComponent(new Witness("w", []));
        component.StartRoutine(Waits("a", Wait.NextFrame));
        component.Enabled = false;
        owner.StopAllRoutines();
        game.Step();
        AssertDiary("a begins", "a ends", "a finally");
    }

    [Fact]
    public void A_routine_that_hides_its_object_runs_to_its_next_wait()
    {
        Assert.Null(owner.StartRoutine(Hide()));
        Assert.Null(owner.StartRoutine(Waits("never")));
        game.Step(2);
        AssertDiary("a begins", "a finally");

        IEnumerator<Wait> Hide()
        {
            owner.Active = false;
            using var steps = Waits("a", Wait.NextFrame);
            while (steps.MoveNext()) yield return steps.Current;
        }
    }

    [Fact]
    public void A_fault_ends_only_its_routine_and_is_logged_by_name()
    {
        owner.StartRoutine(Waits("a", Wait.For(Break())));
        owner.StartRoutine(Waits("b", Wait.NextFrame));
        game.Step(2);
        AssertDiary("a begins", "b begins", "a finally", "b ends", "b finally");
        AssertOneError("Routine Waits of Owner", "broken");

        static IEnumerator<Wait> Break()
        {
            yield return Wait.NextFrame;
            Fail();
        }
    }

    IEnumerator<Wait> Waits(string name, params Wait[] waits)
    {
        try
        {
            diary.Add($"{name} begins");
            foreach (var wait in waits) yield return wait;
            diary.Add($"{name} ends");
        }
        finally
        {
            diary.Add($"{name} finally");
        }
    }
}
