namespace Vorniks.Engine.Tests;

public sealed class CanvasFitTests
{
    [Theory]
    [InlineData(1920, 1136, 640, 0, 640, 1136)]
    [InlineData(320, 1000, 0, 216, 320, 568)]
    [InlineData(642, 1136, 0, 0, 642, 1136)]
    public void The_canvas_fits_a_wide_or_narrow_window_and_its_corners_stay_its_corners(
        int windowWidth, int windowHeight, int x, int y, int width, int height)
    {
        var fit = CanvasFit.In(windowWidth, windowHeight);
        Assert.Equal(new(x, y, width, height), fit);
        Assert.InRange(Vector2.Distance(new(-6.4f, 11.36f), fit.ToWorld(new(x, y))), 0, .001f);
        Assert.InRange(Vector2.Distance(new(6.4f, -11.36f), fit.ToWorld(new(x + width, y + height))), 0, .001f);
    }
}
