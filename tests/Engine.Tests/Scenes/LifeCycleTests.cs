namespace Vorniks.Engine.Tests;

public sealed class LifeCycleTests : WorldTest
{
    [Fact]
    public void AComponentHearsItsLifeInOrder()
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
    public void PartsAreCreatedBeforeTheWholeEvenWhenHidden()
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
    public void AllStartBeforeAnyFrameAndAllFramesComeBeforeLateOnes()
    {
        Make("a");
        Make("b");
        diary.Clear();
        game.Step();
        AssertDiary("a started", "b started", "a frame", "b frame", "a late", "b late");
    }

    [Fact]
    public void WhatHidesItselfWhenCreatedIsNotEnabled()
    {
        var effect = Make("a", at: ("created", self => (self.Enabled, self.Object.Active) = (true, false)));
        game.Step();
        AssertDiary("a created");
        effect.Active = true;
        AssertDiary("a enabled");
    }

    [Fact]
    public void ADisabledComponentTakesNoStepsButHearsAnnouncements()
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
    public void SwitchingOffAndOnDoesNotDoubleTheSteps()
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
    public void ActivityIsInheritedAlsoFromANewParent()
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
    public void ADestroyedBranchIsGoneAtOnce()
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
    public void WhatIsDestroyedDuringTheFramesTakesNoFurtherStep()
    {
        Make("a", at: ("frame", _ => Scenes.Find("b")?.Destroy()));
        Make("b");
        Make("c");
        diary.Clear();
        game.Step();
        AssertDiary("a started", "b started", "c started", "a frame", "b disabled", "b destroyed", "c frame", "a late", "c late");
    }

    [Fact]
    public void AHandlerMayGoOnWithWhatItHasDestroyed()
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
    public void AChildThatIsRescuedWhileItsParentGoesLivesOn()
    {
        var window = SceneObject.Create("window");
        Make("slot", window, ("destroyed", _ => window.Find("gem")!.SetParent(null)));
        var gem = Make("gem", window);
        window.Destroy();
        Assert.True(gem.IsAlive() && gem.ActiveInHierarchy);
    }

    [Fact]
    public void HidingReachesEveryChildThoughOneDestroysAnother()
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
    public void ADelayedDestroyCountsScaledTimeAlsoWhileHidden()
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
    public void AFaultIsLoggedOnceByNameAndStopsNobody(string call)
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
    public void TwoFaultsInEveryFrameDoNotFloodTheLog()
    {
        Make("a", at: ("frame", _ => Fail()));
        Make("b", at: ("frame", _ => Fail()));
        game.Play(3);
        Assert.Equal(2, game.TakeErrors().Length);
    }

    SceneObject Make(string name, SceneObject? parent = null, (string, Action<Witness>) at = default) =>
        (parent ?? Scenes.Root).Add(new SceneObject(name) { Components = [new Witness(name, diary) { At = at }] });
}
