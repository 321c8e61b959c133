namespace Vorniks.Engine.Tests;

public sealed class SceneLoadTests : WorldTest
{
    [Fact]
    public void A_template_fills_its_component_before_that_is_created()
    {
        var parent = SceneObject.Create("Parent");
        var card = Templates.Instantiate<Card>("Tests/Card", parent);
        Assert.Equal("Parent/Card/Face", card.Seen);
        Assert.NotSame(card, Templates.Instantiate<Card>(parent));
        Assert.Contains("Tests/Nothing", Assert.Throws<KeyNotFoundException>(() => Templates.Instantiate("Tests/Nothing")).Message);
    }

    [Fact]
    public void A_scene_waits_for_its_preparation_and_for_leave()
    {
        var (old, work) = (SceneObject.Create("Splash"), new TaskCompletionSource());
        var load = Scenes.Load("Tests/Card", Task.CompletedTask, work.Task);
        load.AllowActivation = false;
        game.Step(3);
        Assert.Equal(.45f, load.Progress);
        work.SetResult();
        game.Step(3);
        Assert.Equal((.9f, true, ""), (load.Progress, old.IsAlive(), Scenes.Active));
        load.AllowActivation = true;
        game.Step();
        Assert.Equal((true, false, "Tests/Card"), (load.IsDone, old.IsAlive(), Scenes.Active));
    }

    [Fact]
    public void A_reload_replaces_all_but_the_survivors()
    {
        var survivor = Scenes.Root.Add(new SceneObject { SurvivesScenes = true });
        Scenes.Load("Tests/Card");
        game.Step();
        var first = Shared.Get<Card>();
        Scenes.Load(Scenes.Active);
        Assert.True(first.IsAlive());
        game.Step();
        Assert.Equal([survivor, Shared.Get<Card>().Object], Scenes.Root.Children);
        Assert.False(first.IsAlive());
        Shared.Get<Card>().Object.Destroy();
        Assert.Null(Shared.Find<Card>());
    }

    [Fact]
    public void A_broken_scene_is_named_in_the_log()
    {
        Templates.Register(new("Scenes/Ruin", () => throw new InvalidOperationException("broken")));
        Scenes.Load("Scenes/Ruin");
        game.Step();
        AssertOneError("Scenes/Ruin", "broken");
    }

    sealed class Card : Component
    {
        SceneObject face = null!;

        public string? Seen { get; private set; }

        protected override void OnCreated() => Seen = Shared.Set(this).face.ToString();

        [Template("Tests/Card")]
        static SceneObject Layout(Card card) => new() { Children = [card.face = new("Face")] };
    }
}
