namespace Vorniks.Engine.Tests;

public sealed class SheetAllocatorTests
{
    [Fact]
    public void Pictures_that_come_and_go_never_overlap_and_leave_all_the_room_they_found()
    {
        var allocator = new SheetAllocator(2048, 1024);
        var chance = new Random(1);
        var leaf = new Rect(0, 0, 2048, 1024);
        List<Plot> lent = [];
        for (var i = 0; i < 5000; i++)
        {
            var largest = i % 3 == 0 ? 260 : 40;
            if (allocator.TryTake(chance.Next(1, largest), chance.Next(1, largest), out var plot))
            {
                Assert.Equal(plot.Area, leaf.Intersect(plot.Area));
                Assert.DoesNotContain(lent, other => other.Area.Overlaps(plot.Area));
                lent.Add(plot);
                continue;
            }
            // Up to half of the sheet is lost to gaps, and to rounding areas up to whole squares.
            Assert.InRange(lent.Sum(area => area.Width * area.Height), 2048 * 1024 * .45, 2048 * 1024);
            lent.RemoveAll(area => chance.Next(4) == 0 && Return(area));
        }
        lent.ForEach(allocator.Return);
        Assert.True(allocator.TryTake(2048, 1024, out _));

        bool Return(Plot area)
        {
            allocator.Return(area);
            return true;
        }
    }
}
