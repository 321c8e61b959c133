namespace Vorniks.Engine.Tests;

public sealed class StaticLayerCacheTests
{
    [Fact]
    public void What_never_stands_still_leaves_nothing_behind()
    {
        var culler = new OcclusionCuller();
        var layer = new StaticLayerCache();
        var fingerprint = 0ul;
        for (var frame = 0; frame < 200; frame++) NextFrame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 2000; frame++) NextFrame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void NextFrame()
        {
            culler.Begin(new(540, 960));
            for (var quad = 0; quad < 20; quad++)
            {
                culler.Shown.Add(new(quad, new(3, 3, 4, 4), culler.Rows.Count, ++fingerprint));
                for (var row = 0; row < 2; row++) culler.Rows.Add(0b11000);
            }
            layer.Divide(culler);
        }
    }
}
