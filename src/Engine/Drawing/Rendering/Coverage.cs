using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>Knows, in blocks of a few pixels, where a picture shows nothing and where nothing shows through it.</summary>
sealed class Coverage
{
    const int Block = 4;

    ArraySegment<Cover> blocks;
    int columns;
    Vector2 last;
    Vector2 origin;
    float shrink;

    public static int BlocksFor(int width, int height) => (width + Block - 1) / Block * ((height + Block - 1) / Block);

    /// <param name="origin">Where the picture begins on its page, after the halvings.</param>
    /// <param name="room">Holds <see cref="BlocksFor"/> the picture.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Survey(Bitmap picture, Vector2 origin, int halvings, ArraySegment<Cover> room)
    {
        (this.origin, shrink, last) = (origin, 1f / (1 << halvings), new(picture.Width - 1, picture.Height - 1));
        (blocks, columns) = (room, (picture.Width + Block - 1) / Block);
        blocks.AsSpan().Clear();
        for (var y = 0; y < picture.Height; y++)
        {
            var pixels = picture.Pixels.Slice(y * picture.Width, picture.Width);
            var row = blocks.AsSpan(y / Block * columns, columns);
            for (var x = 0; x < pixels.Length; x++)
                row[x / Block] |= pixels[x] == 0 ? Cover.Empty : pixels[x] >= 0xff000000 ? Cover.Solid : Cover.Mixed;
        }
    }

    /// <summary>Of all that a linear filter reads between two pixels of the page.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Cover Between(Vector2 min, Vector2 max)
    {
        min = Vector2.ClampNative(min * shrink - origin - new Vector2(.5f), default, last);
        max = Vector2.ClampNative(max * shrink - origin + new Vector2(.5f), default, last);
        var (left, right, bottom) = ((int)min.X / Block, (int)max.X / Block, (int)max.Y / Block);
        var blocks = this.blocks.AsSpan();
        Cover found = default;
        for (var y = (int)min.Y / Block; y <= bottom && found != Cover.Mixed; y++)
            for (var x = left; x <= right; x++) found |= blocks[y * columns + x];
        return found;
    }
}

[Flags]
enum Cover : byte
{
    Empty = 1,
    Solid = 2,
    Mixed = Empty | Solid,
}
