namespace Vorniks;

// The frames are drawn with more detail than a small window can show, so they are magnified: this keeps their outlines and round corners
// chunky.
partial class Theme
{
    public static Sprite? Panel => Frame("ui/panel", 1.5f);
    public static Sprite? Inset => Frame("ui/panel_inset");

    /// <summary>Use <see cref="DarkBody"/> and <see cref="DarkHeading"/> for text on it.</summary>
    public static Sprite? LightPanel => Frame("ui/panel_light");
    public static Sprite? Card => Frame("ui/card");
    public static Sprite? GoldCard => Frame("ui/card_gold");
    public static Sprite? Row => Frame("ui/row");
    public static Sprite? SelectedRow => Frame("ui/row_selected");
    public static Sprite? LockedRow => Frame("ui/row_locked");
    public static Sprite? TitleBar => Frame("ui/window_title", 1.5f);

    /// <param name="size">The size of the widget: the frame's gems and fins grow with it.</param>
    public static Sprite? TierFrame(int tier, bool legendary = false, float size = CellSize) => Frame(tier switch
    {
        _ when legendary => "ui/tier_frame_legendary",
        <= 1 => "ui/tier_frame_1",
        2 => "ui/tier_frame_2",
        3 => "ui/tier_frame_3",
        4 => "ui/tier_frame_4",
        _ => "ui/tier_frame_5",
    }, size / 128);

    /// <summary>A sliced drawing with its margins enlarged by this factor.</summary>
    public static Sprite? Frame(string path, float times = 1.3f)
    {
        var made = Shared.Made<Frames>();
        if (made.TryGetValue((path, times), out var frame)) return frame;
        return made[(path, times)] = Resources.Sprite(path) is not { } drawn ? null : drawn with
        {
            Size = drawn.Size * times,
            Stored = new(drawn.Stored.Min * times, drawn.Stored.Size * times),
            Slice = Times(drawn.Slice),
            Reach = Times(drawn.Reach),
        };

        Edges Times(Edges edges) => new(edges.Left * times, edges.Top * times, edges.Right * times, edges.Bottom * times);
    }

    sealed class Frames : Dictionary<(string Path, float Times), Sprite?>;
}
