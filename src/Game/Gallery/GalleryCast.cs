/*
 * Links a list of characters to one large guest beside the hero. Tapping a cell runs `Invite`,
 * which shows that character at rest; tapping the guest or the green button runs `PlayNext`. The
 * other button moves the shared backdrop to the next place.
 */
namespace Vorniks;

/// <summary>
/// A list of all characters, with the chosen one shown large below it. Tapping the large one plays its animations in turn.
/// </summary>
sealed class GalleryCast : Column
{
    const int Across = 5;

    /// <summary>
    /// True sorts above false, so rigs with a spawn animation come first. The sort is stable:
    /// within both groups the order of `Rigs.Names` remains.
    /// </summary>
    readonly string[] names = [.. Rigs.Names.OrderByDescending(name => Rigs.Get(name).HasAnimation("spawn_animation"))];
    readonly string[] places = PlaceView.In("places");
    readonly SkeletonWidget guest;
    readonly Chip caption = new();
    int played;

    public GalleryCast(PlaceView place)
    {
        Gap = Theme.Gap;
        var hero = new SkeletonWidget("hero", "idle_animation", "armour_riot") { Grow = 1, Height = 560, Anchor = Anchor.AcrossBottom };
        hero.Skeleton.Wear("GUN", "weapon_gooper");
        guest = new SkeletonWidget { Grow = 1, Anchor = Anchor.AcrossBottom, Clicked = _ => PlayNext() };
        hero.Alignment = guest.Alignment = new(.5f, 0);
        // Rounds up, so that a last row that is only partly filled still counts: 23 names need 5
        // rows.
        var list = new LongList<CastRow> { RowHeight = 224, Fill = FillRow, Count = (names.Length + Across - 1) / Across };
        Add(new Panel { Height = 660, Children = [list] });
        Add(new Row { Grow = 1, Gap = Theme.Gap, Children = [hero, guest] });
        Add(caption).Margin = (0, 60, 0, 0);
        Add(new ButtonRow(
            new Button("GALLERY_NEXT_PLACE") { Pressed = () => place.Path = PlaceAfter(place.Path) },
            new Button("GALLERY_NEXT_MOVE", Hue.Green) { Pressed = PlayNext }));
        Invite("dragon");
    }

    static string RestOf(string name) =>
        Rigs.Get(name) is var rig && rig.HasAnimation("idle_animation") ? "idle_animation" : rig.Animations.First();

    /// <summary>
    /// An unknown or null path gives index -1 and so leads to the first place; the last place wraps
    /// round to it as well.
    /// </summary>
    string PlaceAfter(string? path) => places[(Array.IndexOf(places, path) + 1) % places.Length];

    void FillRow(CastRow row, int index)
    {
        for (var i = 0; i < Across; i++)
        {
            // Past the last name this is null. Such a cell turns invisible and ignores taps, and a
            // filled one gets both values back, so a row can be filled again for another index.
            var (cell, name) = ((Pressable)row.Children[i], names.ElementAtOrDefault(index * Across + i));
            (cell.Opacity, cell.Interactable) = (name == null ? 0 : 1, name != null);
            if (name == null) continue;
            cell.FindBelow<SkeletonWidget>()!.Show(name, RestOf(name));
            cell.Pressed = () => Invite(name);
        }
    }

    void Invite(string name)
    {
        guest.Show(name, RestOf(name));
        // Must follow `Show`, because the bounds are those of the new character. Large ones are
        // capped at 680.
        guest.Height = Math.Min(680, guest.Skeleton.Bounds().Height * Camera.PixelsPerUnit * 1.4f);
        guest.Pop(from: .85f);
        caption.Label.Text = name;
    }

    void PlayNext()
    {
        var rig = guest.Skeleton.Rig;
        string[] moves = [.. rig.Animations.Where(name => !name.StartsWith("portrait"))];
        // `played` rises before use and is not reset for a new guest. With 3 moves, the first taps
        // play numbers 1, 2 and 0.
        var move = moves[++played % moves.Length];
        guest.Skeleton.Play(0, move, loop: true);
        caption.Label.Text = $"{rig.Name}: {move}";
    }

    /// <summary>
    /// `FillRow` relies on this structure: `Across` pressable children, each with a
    /// `SkeletonWidget` inside.
    /// </summary>
    sealed class CastRow : Row
    {
        public CastRow()
        {
            Gap = 16;
            for (var i = 0; i < Across; i++)
                Add(new Pressable { Grow = 1, Background = Theme.Card, Padding = 18, Children = [new SkeletonWidget()] });
        }
    }
}
