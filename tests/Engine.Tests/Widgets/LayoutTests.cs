/*
 * Checks where widgets end up on a canvas of 1280 by 2272 pixels. The tests build a small tree
 * under Canvas and compare PlaceOf, or a widget's Size, with numbers worked out by hand. Where a
 * change must travel through the tree, Game.Step runs between the change and the check, because
 * sizes are expected to be right by the end of a step.
 */
namespace Vorniks.Engine.Tests;

public sealed class LayoutTests : OnACanvas
{
    /// <summary>
    /// The margins are left 10, top 20, right 30 and bottom 40. At the bottom right, 1280 - 30 -
    /// 100 gives 1150 and 2272 - 40 - 50 gives 2182. In the centre, the middle between 10 and 1250
    /// is 630, and half the width less gives 580. The pivot sits in a corner to show that it shifts
    /// none of this.
    /// </summary>
    [Theory]
    [InlineData(Anchor.TopLeft, 10, 20, 100, 50)]
    [InlineData(Anchor.BottomRight, 1150, 2182, 100, 50)]
    [InlineData(Anchor.Centre, 580, 1101, 100, 50)]
    [InlineData(Anchor.AcrossTop, 10, 20, 1240, 50)]
    [InlineData(Anchor.Fill, 10, 20, 1240, 2212)]
    public void An_anchor_places_and_stretches_whatever_the_pivot(Anchor anchor, int left, int top, int width, int height)
    {
        var widget = Canvas.Add(new Widget { Anchor = anchor, Margin = (10, 20, 30, 40), Pivot = new(0, 1), Children = [Box(100, 50)] });
        Assert.Equal((left, top, width, height), PlaceOf(widget));
    }

    [Fact]
    public void A_column_shares_what_is_left_and_closes_the_gap_of_a_hidden_or_destroyed_child()
    {
        Widget head = new() { Height = 100 }, foot = new() { Height = 52 }, one = new() { Grow = 1 }, three = new() { Grow = 3 };
        Canvas.Add(new Column { Gap = 20, Padding = 30, Children = [head, one, three, foot] });
        // Padding takes 60 of the 2272, three gaps take 60 and the fixed heights 152, so 2000 are
        // left to share as 500 and 1500.
        Assert.Equal((30, 150, 1220, 500), PlaceOf(one));
        Assert.Equal((30, 670, 1220, 1500), PlaceOf(three));

        head.Active = false;
        foot.Destroy();
        // Two children leave a single gap: 2272 - 60 - 20 is 2192, of which one part in four is
        // 548.
        Assert.Equal((30, 30, 1220, 548), PlaceOf(one));
    }

    [Fact]
    public void A_row_that_is_too_narrow_squeezes_only_what_has_no_given_width()
    {
        Widget icon = Box(100, 40), soft = new() { MinWidth = 600 };
        // The icon keeps its 100 and the gap its 10, so 290 of the 400 remain for the other child,
        // although its MinWidth asks for 600.
        Canvas.Add(new Row { Width = 400, Anchor = Anchor.TopLeft, Gap = 10, Children = [icon, soft] });
        Assert.Equal((0, 0, 100, 40), PlaceOf(icon));
        Assert.Equal((110, 0, 290, 40), PlaceOf(soft));
    }

    [Fact]
    public void A_grid_wraps_and_can_centre_its_last_row()
    {
        var grid = Canvas.Add(
            new Grid { Width = 340, Anchor = Anchor.TopLeft, CellSize = new(100, 50), Gap = 20, Justify = Justify.Centre });
        var cells = Enumerable.Range(0, 4).Select(_ => grid.Add(new Widget())).ToArray();
        // Three cells and two gaps fill the 340 exactly. The fourth cell is alone in its row, so
        // it starts at (340 - 100) / 2 = 120, and 50 + 20 = 70 down.
        Assert.Equal((240, 0, 100, 50), PlaceOf(cells[2]));
        Assert.Equal((120, 70, 100, 50), PlaceOf(cells[3]));
        Assert.Equal(120, grid.Size.Y);
    }

    [Fact]
    public void A_change_deep_inside_resizes_all_above_by_the_end_of_the_step()
    {
        var inner = Box(100, 50);
        // If the badge were not floating, its 900 would count towards the panel, which is expected
        // to be just the inner box plus 10 of padding on either side.
        var badge = new Widget { Floats = true, Width = 900, Height = 900 };
        var panel = Canvas.Add(new Column { Anchor = Anchor.Centre, Padding = 10, Children = [new Row { Children = [inner] }, badge] });
        Game.Step();
        inner.Height = 80;
        Game.Step();
        Assert.Equal(new Vector2(120, 100), panel.Size);
    }

    [Fact]
    public void Rows_can_be_moved_by_hand_while_their_column_is_off_and_go_back_in_line_afterwards()
    {
        Widget first = Box(100, 50), second = Box(100, 50);
        var column = Canvas.Add(new Column { Anchor = Anchor.TopLeft, Children = [first, second] });
        Game.Step();

        column.Enabled = false;
        second.SetAsFirstSibling();
        // Positions are in world units of 100 pixels, so this moves the box by 100 pixels.
        first.Position += new Vector2(1, 0);
        Assert.Equal((100, 0, 100, 50), PlaceOf(first));

        column.Enabled = true;
        // The siblings changed places while the column was off, so the first box now comes second,
        // 50 down, and its shift by hand is gone.
        Assert.Equal((0, 50, 100, 50), PlaceOf(first));
    }

    [Fact]
    public void A_widget_keeps_its_place_in_the_world_when_asked_to()
    {
        var gem = Box(80, 80);
        Canvas.Add(new Column { Children = [Box(10, 300), gem] });
        var before = PlaceOf(gem);
        gem.SetParent(Canvas, keepWorldPosition: true);
        Game.Step();
        Assert.Equal(before, PlaceOf(gem));
    }

    [Fact]
    public void A_window_that_starts_hidden_knows_its_size_when_it_is_created()
    {
        var window = new Measurer();
        Canvas.Add(new Widget { Active = false, Margin = 40, Components = [window] });
        Assert.Equal(new Vector2(1200, 2192), window.Seen);
    }

    /// <summary>
    /// Notes the size at the moment of creation, before any step has run. With a margin of 40 on
    /// all sides that must be 1280 - 80 by 2272 - 80, even though the widget is inactive.
    /// </summary>
    sealed class Measurer : Component
    {
        public Vector2 Seen { get; private set; }

        protected override void OnCreated() => Seen = Widget.Size;
    }
}
