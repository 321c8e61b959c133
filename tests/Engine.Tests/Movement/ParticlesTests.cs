namespace Vorniks.Engine.Tests;

public sealed class ParticlesTests : WorldTest
{
    [Fact]
    public void The_rate_holds_for_its_duration_and_bursts_come_once()
    {
        var sparks = Scenes.Root.Add(new Particles { Rate = 10, Duration = 2, Life = 3, Bursts = [(0, 5), (1.5f, 7)] });
        game.Play(1);
        Assert.Equal(15, sparks.Count);
        game.Play(1.9);
        Assert.Equal(32, sparks.Count);
        game.Play(2.2);
        Assert.Equal(0, sparks.Count);
    }

    [Fact]
    public void They_start_and_stop_with_their_object()
    {
        var sparks = Scenes.Root.Add(new Particles { Bursts = [(0, 500)], Limit = 40, Speed = (1, 9) });
        game.Step();
        sparks.Active = false;
        sparks.Burst(3);
        Assert.Equal(0, sparks.Count);
        sparks.Active = true;
        game.Step();
        Assert.Equal(40, sparks.Count);
        Assert.Equal(new Chance(1).Value, Chance.Rules.Value);
    }

    [Theory]
    [InlineData(false, 0, 2, -2)]
    [InlineData(true, 0, 2, -2)]
    [InlineData(false, 1, 1.2642f, -1.4715f)]
    public void They_fly_alike_in_the_world_and_among_widgets(bool amongWidgets, float drag, float x, float y)
    {
        var parent = amongWidgets ? Scenes.Root.Add(new Canvas()) : Scenes.Root;
        var sparks = parent.Add(new Particles
        {
            Life = 2, Angle = 0, Speed = 200, Gravity = new(0, -400), Drag = drag, Size = 50,
            SizeOverLife = [(0, 1), (1, 3)], OpacityOverLife = [(0, 1), (1, 0)],
        });
        sparks.Burst(1);
        game.Play(1);
        var (frame, tint) = sparks.Look(0);
        AssertNear(new(x + .5f, y), sparks.ToWorld(Vector2.Transform(new(.5f, 0), frame)));
        Assert.Equal(.5f, tint.A, .001f);
    }

    [Fact]
    public void A_trail_stays_behind()
    {
        var smoke = Scenes.Root.Add(new Particles { Trails = true, LocalPosition = new(1, 1) });
        smoke.Burst(1);
        smoke.Position = new(5, 0);
        AssertNear(new(1, 1), smoke.ToWorld(smoke.Look(0).Frame.Translation));
    }

    [Fact]
    public void A_steady_stream_makes_no_garbage()
    {
        Scenes.Root.Add(new Particles { Rate = 100, Life = 1, Speed = (10, 90) });
        AssertNoGarbage(() => game.Step());
    }
}
