namespace Vorniks.Engine.Tests;

public sealed class WindowTests : WorldTest
{
    static readonly WindowPlace[] Screens = [new(0, 0, 1920, 1040), new(-1366, 0, 1366, 728)];

    [Fact]
    public void The_first_window_stands_in_the_middle_of_the_main_screen() =>
        Assert.Equal(new(696, 52, 527, 936), WindowPlace.Choose(null, Screens));

    [Theory]
    [InlineData(100, 60, 500, 900, 100, 60, 500, 900)]
    [InlineData(1800, -300, 500, 900, 1420, 32, 500, 900)]
    [InlineData(5000, 60, 500, 900, 710, 70, 500, 900)]
    [InlineData(-900, 60, 600, 1310, -900, 60, 300, 655)]
    public void A_remembered_window_comes_back_wholly_on_a_screen(
        int x, int y, int width, int height, int toX, int toY, int toWidth, int toHeight) =>
        Assert.Equal(new(toX, toY, toWidth, toHeight), WindowPlace.Choose(new(x, y, width, height), Screens));

    [Theory]
    [InlineData("")]
    [InlineData("1 2 0 0")]
    [InlineData("1 2 500 99999999999")]
    [InlineData("\0\0\0")]
    public void A_damaged_place_is_forgotten(string text)
    {
        var file = Path.Combine(game.World.Setup.PlayerFolder, "window.txt");
        new WindowPlace(-5, 2, 500, 900).Save(file);
        Assert.Equal(new(-5, 2, 500, 900), WindowPlace.Load(file));
        File.WriteAllText(file, text);
        Assert.Null(WindowPlace.Load(file));
    }

    [Theory]
    [InlineData(640, 1136, 50, 50)]
    [InlineData(2000, 1136, 730, 50)]
    [InlineData(320, 1000, 25, 241)]
    public void Clicks_shorter_than_a_frame_reach_what_is_under_the_mouse(int width, int height, int x, int y)
    {
        var corner = new Widget { Width = 20, Height = 20, Anchor = Anchor.TopLeft, Margin = 90, Clicked = _ => diary.Add("click") };
        Scenes.Root.Add(new Canvas { Children = [corner] });
        var input = new WindowInput { WindowSize = (width, height) };
        foreach (var kind in new[] { SdlEventKind.MouseDown, SdlEventKind.MouseUp, SdlEventKind.MouseDown, SdlEventKind.MouseUp })
        {
            var heard = new SdlEvent { Kind = kind, Button = 1, MouseX = x, MouseY = y };
            input.Hear(ref heard);
        }
        game.Step(2);
        AssertDiary("click", "click");
    }
}
