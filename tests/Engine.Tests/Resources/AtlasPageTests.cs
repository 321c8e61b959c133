using System.IO.Compression;

namespace Vorniks.Engine.Tests;

public sealed class AtlasPageTests : IDisposable
{
    const int Width = 100, Height = 99;

    readonly string folder = Directory.CreateTempSubdirectory("vorniks-").FullName;
    readonly byte[] pixels = new byte[Width * Height * 4];

    public AtlasPageTests()
    {
        // Noise does not compress, so the file is large enough to be read in several parts.
        new Random(1).NextBytes(pixels);
        using var packer = new DeflateStream(File.Create(PageFile), CompressionLevel.Fastest);
        packer.Write(pixels);
    }

    string PageFile => Path.Combine(folder, "page");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_page_streams_through_a_small_room()
    {
        List<byte> read = [];
        new AtlasPage("page", Width, Height).Load(folder, new byte[Width * 4 * 8], rows => read.AddRange(rows));
        Assert.Equal(pixels, read);
    }

    [Theory]
    [InlineData(10, Height)]
    [InlineData(20_000, Height)]
    [InlineData(0, Height - 1)]
    [InlineData(0, Height + 1)]
    public void A_file_that_is_cut_or_of_another_size_is_refused(int bytesCut, int height)
    {
        File.WriteAllBytes(PageFile, File.ReadAllBytes(PageFile)[..^bytesCut]);
        Assert.Throws<InvalidDataException>(() => new AtlasPage("page", Width, height).Load(folder));
    }
}
