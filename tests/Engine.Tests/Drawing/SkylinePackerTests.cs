namespace Vorniks.Engine.Tests;

public sealed class SkylinePackerTests
{
    [Fact]
    public void Pictures_of_all_shapes_fill_most_of_the_square_and_never_overlap()
    {
        var (packer, chance, square) = (new SkylinePacker(2048), new Random(1), new Rect(0, 0, 2048, 2048));
        List<Rect> placed = [];
        while (true)
        {
            var (width, height) = (chance.Next(8, 260), chance.Next(8, 260));
            if (!packer.TryPlace(width, height, out var place)) break;
            var area = new Rect(place.X, place.Y, width, height);
            Assert.Equal(area, area.Intersect(square));
            Assert.DoesNotContain(placed, area.Overlaps);
            placed.Add(area);
        }
        Assert.InRange(placed.Sum(area => area.Width * area.Height) / (2048 * 2048), .7, 1);
    }
}
