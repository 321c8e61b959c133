namespace Vorniks.Engine.Tests;

public sealed class ResourcesTests : IDisposable
{
    /// <summary>One pixel: red 255, blue 100, half opaque.</summary>
    static readonly byte[] Png = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGP4z5DSAAAFSQHkgzMpgwAAAABJRU5ErkJggg==");

    /// <summary>16 by 8 pixels: the left half red, the right half blue.</summary>
    static readonly byte[] Jpeg = Convert.FromBase64String(
        "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgMCAgMDAwMEAwMEBQgFBQQEBQoHBwYIDAoMDAsKCwsNDhIQDQ4RDgsLEBYQERMU"
        + "FRUVDA8XGBYUGBIUFRT/2wBDAQMEBAUEBQkFBQkUDQsNFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQU"
        + "FBQUFBQUFBT/wAARCAAIABADAREAAhEBAxEB/8QAFQABAQAAAAAAAAAAAAAAAAAABwj/xAAUEAEAAAAAAAAAAAAAAAAAAAAA/8QA"
        + "FQEBAQAAAAAAAAAAAAAAAAAACQf/xAAUEQEAAAAAAAAAAAAAAAAAAAAA/9oADAMBAAIRAxEAPwCdEMKmAjjB0f/Z");

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly Headless game;

    public ResourcesTests()
    {
        Write("secret.txt", "secret"u8);
        Write("assets/Tables/Weapons.csv", "id,tier"u8);
        Write("assets/Tables/Weapons.LICENSE", "free"u8);
        Write("assets/Tables/Old/Armours.csv", "id"u8);
        Write("assets/Avatars/red.png", Png);
        Write("assets/Avatars/flag.jpg", Jpeg);
        Write("assets/Avatars/broken.png", Png.AsSpan(0, 40));
        Write("assets/atlas/" + AtlasFile.Name, new AtlasFile(50, [new("hud.page", 64, 64)], new()
        {
            ["hud/coin"] = new(0, 2, 4, 10, 20, 3, 5, 30, 50, Slice: [1, 2, 3, 4]),
        }).Write());
        game = new(setup => setup with { AssetFolder = Path.Combine(folder, "assets") });
    }

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        game.Dispose();
    }

    [Fact]
    public void Files_are_found_in_any_case_with_or_without_extension()
    {
        Assert.Equal("id,tier", Resources.Text("tables/WEAPONS"));
        Assert.Equal("free"u8.ToArray(), Resources.Bytes("Tables/Weapons.LICENSE"));
        Assert.Equal(["Weapons"], Resources.Names("TABLES/"));
        Assert.Equal(["coin"], Resources.Sprites("hud").Keys);
        Assert.True(Resources.Exists("HUD/Coin"));
    }

    [Fact]
    public void No_path_leads_out_of_the_folder()
    {
        foreach (var path in new[] { "../secret", "Tables/../../secret.txt", @"..\secret", Path.Combine(folder, "secret.txt"), "\0" })
            Assert.Null(Resources.Text(path));
        Assert.Empty(Resources.Names(".."));
        Assert.Equal(5, game.TakeErrors().Length);
    }

    [Fact]
    public void A_sprite_counts_canvas_pixels_however_small_the_atlas_was_made()
    {
        var coin = Resources.Sprite("hud/coin")!;
        Assert.Equal((new Rect(2, 4, 10, 20), new Rect(3, 5, 20, 40), new Edges(1, 2, 3, 4)), (coin.Pixels, coin.Stored, coin.Slice));
    }

    [Fact]
    public void What_is_missing_or_damaged_is_named_once()
    {
        Assert.Null(Resources.FindSprite("hud/quiet"));
        for (var i = 0; i < 3; i++)
            Assert.All(["hud/gone", "Avatars/broken", "Tables/Weapons"], path => Assert.Null(Resources.Sprite(path)));
        Assert.Collection(game.TakeErrors(), Naming("hud/gone"), Naming("Avatars/broken"), Naming("Tables/Weapons"));

        static Action<string> Naming(string path) => error => Assert.Contains(path, error);
    }

    [Fact]
    public void Images_are_premultiplied_and_bad_bytes_give_none()
    {
        Assert.Equal([128, 0, 50, 128], Resources.Texture("avatars/red")!.LoadPixels());
        byte[] huge = [.. Png];
        huge[17] = huge[21] = 1;
        Assert.All([[], [1, 2, 3], [0xFF, 0xD8, 0xFF, 0], huge], (byte[] bytes) => Assert.Null(Sprite.FromImage(bytes)));
    }

    [Fact]
    public void A_jpeg_is_read_from_a_file_and_from_bytes()
    {
        foreach (var flag in new[] { Resources.Sprite("avatars/flag")!, Sprite.FromImage(Jpeg)! })
        {
            var pixels = flag.Texture.LoadPixels();
            byte[] corners = [.. pixels[..4], .. pixels[^4..]];
            Assert.Equal(new Vector2(16, 8), flag.Size);
            Assert.All(corners.Zip([255, 0, 0, 255, 0, 0, 255, 255]), pair => Assert.InRange(pair.First - pair.Second, -4, 4));
        }
    }

    [Fact(Timeout = 30_000)]
    public Task No_cut_or_flipped_byte_of_a_download_throws_or_hangs() => Task.Run(() =>
    {
        foreach (var image in new[] { Png, Jpeg })
        {
            for (var at = 0; at < image.Length; at++)
            {
                Sprite.FromImage(image[..at])?.Texture.LoadPixels();
                Sprite.FromImage([.. image[..at], (byte)~image[at], .. image[(at + 1)..]])?.Texture.LoadPixels();
            }
        }
    });

    void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }
}
