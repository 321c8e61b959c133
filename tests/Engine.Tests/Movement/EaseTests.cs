namespace Vorniks.Engine.Tests;

public sealed class EaseTests
{
    [Theory]
    [InlineData("Linear", .3f, .3f)]
    [InlineData("InQuad", .5f, .25f)]
    [InlineData("OutQuad", .5f, .75f)]
    [InlineData("InOutQuad", .25f, .125f)]
    [InlineData("InOutCubic", .75f, .9375f)]
    [InlineData("InSine", .5f, .2929f)]
    [InlineData("InExpo", .5f, .03125f)]
    [InlineData("InBack", .5f, -.0877f)]
    [InlineData("OutBack", .5f, 1.0877f)]
    [InlineData("OutBounce", .5f, .7656f)]
    [InlineData("OutElastic", .15f, 1.3536f)]
    public void Easings_have_their_usual_values(string name, float time, float expected) =>
        Assert.Equal(expected, ((Ease)typeof(Ease).GetProperty(name)!.GetValue(null)!).At(time), .001f);

    [Fact]
    public void Every_easing_goes_from_zero_to_one_without_a_leap()
    {
        var all = typeof(Ease).GetProperties().Where(property => property.PropertyType == typeof(Ease) && property.Name != "Jump");
        Assert.All(all.Select(property => (Ease)property.GetValue(null)!), ease =>
        {
            Assert.Equal((0f, 1f), (ease.At(0), ease.At(1)));
            for (var i = 0; i < 1000; i++) Assert.Equal(ease.At(i / 1000f), ease.At((i + 1) / 1000f), .02f);
        });
    }

    [Fact]
    public void More_overshoot_swings_further() => Assert.Equal(-.194f, (Ease.InBack with { Overshoot = 1.5f }).At(.5f), .001f);
}
