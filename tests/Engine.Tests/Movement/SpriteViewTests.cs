namespace Vorniks.Engine.Tests;

public sealed class SpriteViewTests : WorldTest
{
    static readonly Sprite Trimmed = new("a", new("page", 64, 64, () => []), new(0, 0, 40, 20), new(200, 100), new(10, 0, 40, 20));

    [Fact]
    public void A_picture_lies_round_its_pivot_with_its_empty_edges()
    {
        var view = Scenes.Root.Add(new SpriteView(Trimmed) { Pivot = new(.5f, 0) });
        Assert.True(view.Contains(new(-.9f, .9f)));
        Assert.False(view.Contains(new(0, -.1f)));
        Assert.Equal(new(-90, 80, 40, 20), Rect.Around(Vector2.Zero, Vector2.One).Transformed(SpriteView.Frame(Trimmed, view.Pivot)));
    }

    [Theory]
    [InlineData(true, "a")]
    [InlineData(false, "b")]
    public void A_flip_book_starts_when_shown(bool loops, string third)
    {
        game.Step(7);
        var view = Scenes.Root.Add(new SpriteView { Frames = [Trimmed, Trimmed with { Name = "b" }], FramesPerSecond = 10, Loops = loops });
        for (var i = 0; i < 3; i++, game.Step(6)) diary.Add(view.Shown!.Name);
        AssertDiary("a", "b", third);
    }
}
