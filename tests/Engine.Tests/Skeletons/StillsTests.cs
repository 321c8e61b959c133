namespace Vorniks.Engine.Tests;

public sealed class StillsTests : WorldTest
{
    [SkippableTheory]
    [InlineData("hero", 300)]
    [InlineData("dragon", 900)]
    public void A_still_is_what_the_device_shows(string character, int width)
    {
        var view = Scenes.Root.Add(new SkeletonView(character) { Paused = true });
        view.Skeleton.Play(0, "attack_animation");
        view.Skeleton.Update(.2f);
        var photographer = new Photographer(width) { IsPlain = true };
        var still = view.Skeleton.Still(Camera.View, width, photographer.Height).LoadPixels();

        var shot = Shoot(photographer);
        Assert.Equal(width * photographer.Height * 4, still.Length);
        var gaps = shot.Select((pixel, i) =>
            Enumerable.Range(0, 3).Max(channel => Math.Abs((byte)(pixel >> 8 * channel) - still[4 * i + channel])));
        // When a picture is scaled down, the pixels may be paired differently, and a pixel on a slanted edge may be drawn on either side.
        Assert.InRange(gaps.Count(gap => gap > 64), 0, width / 10);
        Assert.Contains(still, part => part > 200);
    }

    uint[] Shoot(Photographer photographer)
    {
        try
        {
            return photographer.Shoot(game.World);
        }
        catch (NoDisplayException fault)
        {
            throw new SkipException(fault.Message);
        }
    }
}
