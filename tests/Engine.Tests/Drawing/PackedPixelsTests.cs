namespace Vorniks.Engine.Tests;

public sealed class PackedPixelsTests
{
    [Theory]
    [InlineData(1, 2)]
    [InlineData(64, 2)]
    [InlineData(130, 1)]
    [InlineData(130, 3)]
    [InlineData(130, int.MaxValue)]
    public void Every_part_of_every_row_reads_as_it_was_written(int width, int colours)
    {
        var random = new Random(width);
        uint[][] rows = [.. Enumerable.Range(0, 3).Select(_ => Array.ConvertAll(new uint[width], _ => (uint)random.Next(colours)))];
        using var packed = new PackedPixels(width, rows.Length);
        foreach (var row in rows) packed.Add(row);

        for (var y = 0; y < rows.Length; y++)
            for (var x = 0; x < width; x++)
                for (var end = x; end <= width; end++)
                {
                    var read = new uint[end - x];
                    packed.Read(x, y, read);
                    Assert.True(read.SequenceEqual(rows[y][x..end]), $"Row {y} from {x} to {end}");
                }
    }

    [Fact]
    public void Nothing_is_written_or_read_beyond_it()
    {
        using var packed = new PackedPixels(2, 1);
        Assert.Throws<ArgumentOutOfRangeException>(() => packed.Read(0, 0, new uint[1]));
        packed.Add([1, 2]);
        Assert.Throws<InvalidDataException>(() => packed.Add([3, 4]));
        Assert.Throws<ArgumentOutOfRangeException>(() => packed.Read(1, 0, new uint[2]));
    }
}
