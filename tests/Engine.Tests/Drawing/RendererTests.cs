namespace Vorniks.Engine.Tests;

/// <summary>Renders real pictures on the graphics device. Skipped on a machine without OpenGL.</summary>
public sealed class RendererTests : WorldTest
{
    const uint Red = 0xff0000ff, Green = 0xff00ff00, Blue = 0xffff0000, Black = 0xff000000;

    readonly Canvas canvas = new();

    public RendererTests() => Scenes.Root.Add(canvas);

    [SkippableTheory]
    [InlineData(128, 101)]
    [InlineData(540, 100)]
    [InlineData(540, 101)]
    [InlineData(1280, 101)]
    public void Nothing_of_its_neighbours_bleeds_into_a_picture(int width, int place)
    {
        var gutter = new Rect(place, place, 301, 301).Outside(2);
        var page = Painted(1024, (x, y) => gutter.Contains(new(x + .5f, y + .5f)) ? Green : Red);
        canvas.Add(new Widget { Background = Cut(page, gutter.Inside(2)), Width = 301, Height = 301, Rotation = 20 });
        canvas.Add(new Widget { Background = Cut(page, gutter.Inside(2)), Width = 900, Height = 700, Anchor = Anchor.Top });
        Assert.Equal([Black, Green], Shoot(width).Distinct().Order());
    }

    [SkippableFact]
    public void More_pictures_than_the_sheet_holds_are_all_shown()
    {
        var page = Painted(1000, (_, _) => Blue);
        for (var i = 0; i < 128; i++)
            canvas.Add(new Widget
            {
                Background = Cut(page, new(i, 0, 280, 280)), Anchor = Anchor.TopLeft, Width = 640, Height = 640,
                Offset = new(i % 4 * 300, i / 4 * -70),
            });
        Assert.Equal([Blue], Shoot(540).Distinct());
    }

    [SkippableFact]
    public void Pictures_that_come_and_go_take_each_others_room_and_never_that_of_one_that_stays()
    {
        var stripes = Painted(1000, (x, _) => x < 500 ? Blue : Green);
        canvas.Add(new Widget { Background = Cut(Painted(300, (_, _) => Red), new(4, 4, 280, 280)) });
        var guest = canvas.Add(new Widget { Width = 640, Height = 640, Anchor = Anchor.Centre });
        for (var i = 0; i < 80; i++)
        {
            guest.Background = Cut(stripes, new(i % 2 * 550 + 4, 4 + i, 270 - i, 200 + i));
            Assert.Equal([Red, i % 2 == 0 ? Blue : Green], Shoot(540).Distinct());
        }
    }

    [SkippableTheory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(12)]
    public void A_place_looks_the_same_however_far_its_preparing_has_come(int frames)
    {
        var place = canvas.Add(new PlaceView("places/reactor"));
        var unprepared = Shoot(540);
        place.Path = "places/desert";
        // Draws until the pages of the reactor have been removed from the device.
        for (var i = 0; i < 40; i++) Shoot(540);
        var before = Shoot(540);

        place.Prepare("places/reactor");
        for (var i = 0; i < frames; i++) AssertAlike(before, Shoot(540));
        place.Path = "places/reactor";
        AssertAlike(unprepared, Shoot(540));
    }

    [SkippableFact]
    public void Grey_takes_the_colour_out_of_picture_and_tint()
    {
        canvas.Add(new Widget { Background = Cut(Painted(8, (_, _) => Green), new(0, 0, 8, 8)), Tint = new(1, .5f, 0), Grey = true });
        Assert.Equal(0xff595959, Assert.Single(Shoot(64).Distinct()));
    }

    [SkippableFact]
    public void A_texture_that_the_game_has_painted_is_shown()
    {
        var letter = new MemoryTexture("letter", 1, 1, [255]);
        canvas.Add(new Widget { Background = Cut(letter, new(0, 0, 1, 1)), Tint = new(1, 0, 0) });
        Assert.Equal([Red], Shoot(64).Distinct());
    }

    [SkippableFact]
    public void A_broken_page_is_named_once_and_the_rest_is_drawn()
    {
        var broken = new Texture("monsters-3", 64, 64, () => throw new InvalidDataException("damaged"));
        canvas.Add(new Widget { Background = Cut(Painted(8, (_, _) => Red), new(0, 0, 8, 8)) });
        canvas.Add(new Widget { Background = Cut(broken, new(0, 0, 8, 8)) });
        canvas.Add(new Widget { Background = Cut(broken, new(9, 9, 8, 8)) });
        Shoot(64);
        Assert.Equal([Red], Shoot(64).Distinct());
        AssertOneError("monsters-3", "damaged");
    }

    [SkippableTheory]
    [InlineData("places/back-alley", 540, 0, 1)]
    [InlineData("places/NEON-DOME", 487, 0, 1)]
    [InlineData("places/GOLDEN-CROWN", 1080, 0, .5f)]
    [InlineData("story/loading", 333, 3, 1)]
    public void Leaving_out_what_is_empty_or_covered_does_not_change_the_picture(string place, int width, float turn, float opacity)
    {
        canvas.Add(new PlaceView(place) { Rotation = turn, Offset = new(13.3f, -7.7f) });
        canvas.Add(new Widget { Background = "ui/panel", Width = 801, Height = 903, Anchor = Anchor.Centre, Opacity = opacity });
        // The second frame reuses what the renderer has cached for the first.
        var first = Shoot(width);
        var second = Shoot(width);
        var whole = Shoot(width, plainly: true);
        AssertAlike(whole, first);
        AssertAlike(whole, second);
    }

    [SkippableTheory]
    [InlineData(333)]
    [InlineData(540)]
    public void Cached_layers_look_as_if_they_had_just_been_drawn(int width)
    {
        var place = canvas.Add(new PlaceView("places/back-alley"));
        var walker = canvas.Add(new Widget { Background = "hud/crown", Width = 400, Height = 400, Anchor = Anchor.Centre });
        var glass = canvas.Add(new Widget { Background = "ui/panel", Width = 801, Height = 503, Anchor = Anchor.Centre, Opacity = .6f });
        Action[] changes =
        [
            () => walker.Offset = new(170, 240), () => walker.Grey = true, () => walker.SiblingIndex = 2, () => glass.Opacity = 1,
            () => game.Play(seconds: .5f), glass.Destroy, place.Destroy,
        ];
        foreach (var change in changes)
        {
            Settle();
            change();
            var (changed, settled) = (Shoot(width), Settle());
            var anew = Shoot(width, plainly: true);
            AssertAlike(anew, changed);
            AssertAlike(anew, settled);
        }

        uint[] Settle() => Enumerable.Range(0, 8).Select(_ => Shoot(width)).ToArray()[^1];
    }

    internal static void AssertAlike(uint[] expected, uint[] actual)
    {
        var differences = expected.Zip(actual, (a, b) => Math.Max(Gap(a, b, 0), Math.Max(Gap(a, b, 8), Gap(a, b, 16))));
        // A pixel whose middle is on a slanted edge may be drawn on either side.
        Assert.InRange(differences.Count(difference => difference > 4), 0, 3);

        static int Gap(uint a, uint b, int shift) => Math.Abs((byte)(a >> shift) - (byte)(b >> shift));
    }

    static Sprite Cut(Texture page, Rect pixels) => new("part", page, pixels, pixels.Size, new(default, pixels.Size));

    static Texture Painted(int size, Func<int, int, uint> colourAt) => new("painted", size, size, () =>
        [.. Enumerable.Range(0, size * size).SelectMany(i => BitConverter.GetBytes(colourAt(i % size, i / size)))]);

    uint[] Shoot(int width, bool plainly = false)
    {
        try
        {
            return new Photographer(width) { IsPlain = plainly }.Shoot(game.World);
        }
        catch (NoDisplayException fault)
        {
            throw new SkipException(fault.Message);
        }
    }
}
