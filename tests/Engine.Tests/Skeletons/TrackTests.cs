using static Vorniks.Engine.Tests.Puppet;

namespace Vorniks.Engine.Tests;

public sealed class TrackTests
{
    readonly Puppet puppet = new(
        ("attack", Empty(.5f, false, new(.2f, "BLOW"), new(.3f, "SHAKE"))),
        ("idle", Hold("head", "turn", 5, length: 1, loop: true)),
        ("die", Hold("head", "turn", 90, length: .5f)));

    Skeleton Skeleton => puppet.Skeleton;
    List<string> Heard => puppet.Happened;

    [Fact]
    public void Queued_animations_follow_each_other_and_report_by_name()
    {
        Skeleton.Queue(0, "idle", loop: true, completed: Heard.Add);
        Skeleton.Queue(0, "attack", completed: Heard.Add);
        Skeleton.Queue(0, "die", speed: 2, completed: Heard.Add);
        puppet.Run(1.7f);
        Assert.Equal(["idle", "BLOW", "SHAKE", "attack"], Heard);
        Assert.True(Skeleton.IsPlaying("die"));

        puppet.Run(1);
        Assert.Equal(["die"], Heard[4..]);
        Assert.Equal(("die", false, 90), (Skeleton.AnimationOn(0), Skeleton.IsPlaying("die"), puppet["head"].Turn));
    }

    [Fact]
    public void A_queued_stop_reports_in_the_step_in_which_the_animation_ends()
    {
        Skeleton.Play(1, "die");
        Skeleton.QueueStop(1, fade: 0, stopped: Heard.Add);
        for (var step = 0; step < 29; step++) Skeleton.Update(Time.Step);
        Assert.Empty(Heard);

        Skeleton.Update(Time.Step);
        Assert.Equal(["die"], Heard);
        Assert.Equal((null, 0), (Skeleton.AnimationOn(1), puppet["head"].Turn));
    }

    [Fact]
    public void What_an_event_replaces_reports_nothing_more_and_loses_its_queue()
    {
        Skeleton.Happened += _ => Skeleton.Play(0, "die", completed: Heard.Add);
        Skeleton.Play(0, "attack", completed: Heard.Add);
        Skeleton.Queue(0, "idle", completed: Heard.Add);
        puppet.Run(6, step: 2);
        Assert.Equal(["BLOW", "die"], Heard);
    }

    [Fact]
    public void A_callback_may_update_without_time_passing_twice()
    {
        Skeleton.Happened += _ => Skeleton.Update(1);
        Skeleton.Play(0, "attack", completed: Heard.Add);
        puppet.Run(.25f);
        Assert.Equal(["BLOW"], Heard);
    }

    [Fact]
    public void What_a_callback_starts_on_a_later_track_begins_at_its_start()
    {
        Skeleton.Play(0, "die", completed: _ => Skeleton.Play(1, "attack"));
        Skeleton.Update(1);
        Assert.Empty(Heard);
    }

    [Fact]
    public void A_callback_that_throws_does_not_freeze_the_skeleton()
    {
        Skeleton.Play(0, "attack", completed: Heard.Add);
        Skeleton.Happened = _ => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(() => Skeleton.Update(.25f));
        Skeleton.Happened = Heard.Add;
        Skeleton.Update(.25f);
        Assert.Equal(["SHAKE", "attack"], Heard);
    }
}
