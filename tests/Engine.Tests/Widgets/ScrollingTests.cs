/*
 * Checks scroll views, pagers and the list that makes rows as they are needed, alone and inside
 * one another. The constructor fills a view 1000 pixels high with 30 rows of 100, so it can scroll
 * by 2000. Distance counts pixels from the top, while ScrollPosition runs from 1 at the top to 0
 * at the bottom. Tests drag, throw or turn the wheel, then play some time so that the movement can
 * settle before they compare.
 */
namespace Vorniks.Engine.Tests;

public sealed class ScrollingTests : OnACanvas
{
    readonly Column rows = new();
    readonly ScrollView view;
    int presses;

    public ScrollingTests()
    {
        view = Canvas.Add(new ScrollView { Height = 1000, Children = [rows] });
        for (var i = 0; i < 30; i++) rows.Add(new Pressable { Height = 100, Pressed = () => presses++ });
    }

    [Fact]
    public void A_drag_on_a_button_scrolls_and_presses_nothing()
    {
        var reported = 1f;
        view.Scrolled = position => reported = position;
        // Five units up are 500 pixels, a quarter of the 2000 there are to scroll, so the reported
        // position falls from 1 to .75.
        Game.Drag(new Vector2(0, -2), new Vector2(0, 3));
        Assert.Equal(500, view.Distance, tolerance: 1);
        Assert.Equal(.75, reported, tolerance: .001);
        Assert.Equal(0, presses);
    }

    [Fact]
    public void Pulled_or_thrown_beyond_its_end_it_comes_back()
    {
        Game.Drag(new Vector2(0, 4), new Vector2(0, -4));
        Game.Play(seconds: 1);
        Assert.Equal(0, view.Distance);

        Game.Send(InputEvent.Press(new(0, -4)));
        // Sending the moves one by one spreads them over time, which gives the content speed at
        // the release and carries it past its end.
        for (var y = -2; y <= 4; y += 2) Game.Send(InputEvent.Move(new(0, y)));
        Game.Send(InputEvent.Release(new(0, 4)));
        Game.Play(seconds: 3);
        Assert.Equal((2000, false), (view.Distance, view.IsMoving));
    }

    [Fact]
    public void It_jumps_to_a_row_turns_with_the_wheel_and_follows_content_that_shrinks()
    {
        var row = (Widget)rows.Children[20];
        view.JumpTo(row);
        // The view is centred on the canvas, so a height of 0 means that the jump put the row in
        // the middle of the view.
        Assert.Equal(0, row.Position.Y, tolerance: .01);

        // One notch moves 220 pixels, as the test of nested lists shows, so 50 of them go far
        // beyond the end and must stop there.
        Game.Send(InputEvent.Wheel(Vector2.Zero, -50));
        Game.Play(seconds: 1);
        Assert.Equal(0, view.ScrollPosition);

        while (rows.Children.Count > 12) rows.Children[^1].Destroy();
        Game.Step();
        // Twelve rows make 1200, so a view of 1000 has 200 left to scroll and has to come back
        // from 2000.
        Assert.Equal(200, view.Distance);
    }

    /// <summary>
    /// A page is 12.8 units wide, and a quarter of that is 3.2: a drag of 3.1 springs back and one
    /// of 3.3 turns the page. A drag of 5 to the right finds no page before the first. The last
    /// drag is steeper than it is flat, so the list around the pager takes it.
    /// </summary>
    [Theory]
    [InlineData(-3.1f, 0, 0, 0)]
    [InlineData(-3.3f, 0, 1, 0)]
    [InlineData(5f, 0, 0, 0)]
    [InlineData(-3.5f, 4, 0, 400)]
    public void A_pager_turns_past_a_quarter_and_leaves_steep_drags_to_the_list(float across, float up, int page, float scrolled)
    {
        var pager = rows.Add(new Pager { Height = 1000, Children = [new Widget(), new Widget()] });
        pager.SetAsFirstSibling();
        Game.Drag(Vector2.Zero, new Vector2(across, up));
        Game.Play(seconds: .4);
        Assert.Equal(page, pager.Page);
        Assert.Equal(0, pager.Children[page].Position.X, tolerance: .001);
        Assert.Equal(scrolled, view.Distance, tolerance: 1);
    }

    [Fact]
    public void A_list_of_a_thousand_makes_only_the_rows_that_show()
    {
        var list = Canvas.Add(new RowList<Entry> { Height = 1000, RowHeight = 90, Gap = 10, Fill = (row, i) => row.Name = $"row {i}" });
        list.Count = 1000;
        list.JumpTo(700);
        Assert.Equal("row 700", Input.ObjectAt(Vector2.Zero)?.Name);
        // Rows come every 100 pixels. With row 700 in the middle there are ten intervals from the
        // upper edge to the lower, so eleven rows show, the outer two by half.
        Assert.Equal(11, list.FindAll<Entry>().Count());

        list.Count = 2;
        Game.Step();
        // Rows that are no longer needed may remain as inactive widgets, so the active ones are
        // picked out first.
        Assert.Equal(["row 0", "row 1"], list.FindAll<Entry>().Where(row => row.Active).Select(row => row.Name).Order());
        // Row 0 now covers 4.1 to 5 units above the centre, and 4.6 lies within it.
        Assert.Equal("row 0", Input.ObjectAt(new(0, 4.6f))?.Name);
    }

    [Theory]
    [InlineData(-4f, 1f, 1, 0)]
    [InlineData(-1f, 4f, 0, 400)]
    public void A_list_on_a_page_takes_steep_drags_and_leaves_flat_ones_to_the_pager(float across, float up, int page, float scrolled)
    {
        var pager = Canvas.Add(new Pager { Children = [new Widget()] });
        view.SetParent(pager);
        // As the first sibling the list is page 0, and the empty widget becomes page 1.
        view.SetAsFirstSibling();
        Game.Drag(Vector2.Zero, new Vector2(across, up));
        Game.Play(seconds: .4);
        Assert.Equal((page, 0), (pager.Page, presses));
        Assert.Equal(scrolled, view.Distance, tolerance: 1);

        // The page that was swiped away gets no taps.
        Game.Tap(Vector2.Zero);
        Assert.Equal(page == 0 ? 1 : 0, presses);
    }

    /// <summary>
    /// Content of 3000 can move within the inner view of 1000, while content of 500 fits and hands
    /// the movement to the outer list. The wheel moves 220 and the drag another 440, which makes
    /// three times the first distance.
    /// </summary>
    [Theory]
    [InlineData(3000, 220, 0)]
    [InlineData(500, 0, 220)]
    public void Wheel_and_drag_move_a_list_in_a_list_only_if_it_has_more_to_show(float content, float inside, float outside)
    {
        var inner = rows.Add(new ScrollView { Height = 1000, Children = [Box(1280, content)] });
        inner.SetAsFirstSibling();
        Game.Send(InputEvent.Wheel(Vector2.Zero, -1));
        Game.Play(seconds: 1);
        Assert.Equal((inside, outside), (inner.Distance, view.Distance));

        Game.Drag(Vector2.Zero, new Vector2(0, 4.4f));
        Game.Play(seconds: 1);
        Assert.Equal(3 * inside, inner.Distance, tolerance: 1);
        Assert.Equal(3 * outside, view.Distance, tolerance: 1);
    }

    [Fact]
    public void A_list_that_is_hidden_in_the_middle_of_a_pull_comes_back_at_rest()
    {
        Game.Send(InputEvent.Press(new(0, 4)), InputEvent.Move(new(0, 2)));
        view.Active = false;
        // The finger lifts while the view is hidden, so the view must have let go of the pull by
        // itself.
        Game.Send(InputEvent.Move(new(0, 1)), InputEvent.Release(new(0, 1)));
        view.Active = true;
        Game.Play(seconds: 1);
        Assert.Equal((0, false, 0), (view.Distance, view.IsMoving, presses));
    }

    /// <summary>
    /// A type of its own lets FindAll pick out the rows of this list.
    /// </summary>
    sealed class Entry : Pressable;
}
