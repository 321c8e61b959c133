/*
 * Drives buttons, toggles and drags with simulated touches and keys, and checks who hears of them
 * and in what order. Handlers write to the list heard, which the tests compare with the expected
 * calls. Positions are in world units of 100 pixels around the centre of the canvas, so a button
 * of 200 pixels reaches from -1 to 1. Send, Tap and Drag pass events through the game, while
 * Input.Queue leaves them waiting until the test steps by hand.
 */
namespace Vorniks.Engine.Tests;

public sealed class PointerTests : OnACanvas
{
    readonly List<string> heard = [];

    [Fact]
    public void The_nearest_plane_gets_the_tap_and_within_a_plane_the_last_sibling()
    {
        var (back, front) = (Button("back"), Button("front"));
        Game.Tap(Vector2.Zero);
        back.Z = -1;
        Game.Tap(Vector2.Zero);
        back.IgnoresPointer = true;
        Game.Tap(Vector2.Zero);
        // The front button can't be pressed now but still lies on top, so the last tap is
        // swallowed and does not reach the one behind. That is why four taps leave three entries.
        front.Interactable = false;
        back.IgnoresPointer = false;
        back.Z = 0;
        Game.Tap(Vector2.Zero);
        Assert.Equal(["front", "back", "front"], heard);
    }

    [Fact]
    public void A_mask_keeps_taps_from_what_it_hides_and_mirrors_do_not()
    {
        var button = Button("hit");
        // The mask reaches .5 from the centre and the button 1, so the tap at .9 is on the button
        // but outside the mask, and the one at .4 is inside both. The negative scale swaps left
        // and right, which must not leave the mask without an area to hit.
        button.SetParent(Canvas.Add(new Widget { Width = 100, Height = 100, Masks = true, Scale = new(-1, 1) }));
        Game.Tap(new Vector2(.9f, 0));
        Assert.Empty(heard);
        Game.Tap(new Vector2(.4f, 0));
        Assert.Single(heard);
    }

    [Fact]
    public void Dragging_off_a_button_or_minimising_is_no_click()
    {
        var button = Button("hit");
        Game.Drag(Vector2.Zero, new Vector2(5, 0));
        Game.Send(InputEvent.Press(Vector2.Zero));
        Assert.True(button.IsHeld);
        // Leaving the game drops the press that is under way, so the release that comes afterwards
        // finds no held button to click.
        Game.Leave(TimeSpan.FromSeconds(1));
        Game.Send(InputEvent.Release(Vector2.Zero));
        Assert.Empty(heard);
        Assert.False(button.IsHeld);
        Assert.Equal(0, Input.Fingers);
    }

    [Fact]
    public void Each_of_many_queued_presses_is_seen_by_exactly_one_step()
    {
        Button("hit");
        for (var i = 0; i < 3; i++)
        {
            Input.Queue(InputEvent.Press(Vector2.Zero));
            Input.Queue(InputEvent.Release(Vector2.Zero));
            Input.Queue(InputEvent.KeyDown(Key.Escape));
            Input.Queue(InputEvent.KeyDown(Key.Escape));
        }
        var (presses, backs) = (0, 0);
        // Twenty steps are more than the twelve queued events need. Pressed and BackPressed are
        // flags, so two presses merged into one step would count too low, and a press seen by two
        // steps too high.
        for (var i = 0; i < 20; i++)
        {
            Game.Step();
            (presses, backs) = (presses + (Input.Pressed ? 1 : 0), backs + (Input.BackPressed ? 1 : 0));
        }
        Assert.Equal((3, 3, 6), (heard.Count, presses, backs));
    }

    [Fact]
    public void Fingers_are_counted_and_click_apart()
    {
        Canvas.Add(new TapArea { Clicked = touch => heard.Add($"{touch.Finger} of {Input.Fingers}") });
        Game.Send(InputEvent.Press(Vector2.Zero, 1));
        Game.Send(InputEvent.Press(Vector2.One, 2));
        Game.Send(InputEvent.Release(Vector2.Zero, 1), InputEvent.Release(Vector2.One, 2));
        // A finger still counts while its own click is being handled: the first release reports
        // two fingers and the second reports one.
        Assert.Equal(["1 of 2", "2 of 1"], heard);
    }

    [Fact]
    public void A_drag_stays_with_its_widget_when_that_is_moved_elsewhere_and_hidden()
    {
        var list = Canvas.Add(new Widget());
        var gem = list.Add(Box(200, 200));
        gem.Clicked = _ => heard.Add("click");
        // Both the old parent and the gem itself are switched off in the middle of the drag. The
        // drag must still follow the finger and end with a drop, and without a click.
        gem.DragBegan = _ =>
        {
            gem.SetParent(Canvas, keepWorldPosition: true);
            list.Active = gem.Active = false;
        };
        gem.Dragged = touch => gem.Position = touch.Position;
        gem.DragEnded = _ => heard.Add("dropped");

        Game.Drag(Vector2.Zero, new Vector2(3, 4));
        Assert.Equal(["dropped"], heard);
        Assert.Equal(0, Vector2.Distance(new(3, 4), gem.Position), tolerance: 1e-3);
    }

    [Fact]
    public void A_failing_handler_is_logged_and_the_next_tap_works()
    {
        var button = Button("hit");
        // The handler is appended, so the button's own one runs first and "hit" is noted before
        // the exception. Below, the assignment replaces both of them.
        button.Pressed += () => throw new InvalidOperationException("broken");
        Game.Tap(button);
        Assert.Contains("broken", Assert.Single(Game.TakeErrors()));
        button.Pressed = () => heard.Add("again");
        Game.Tap(button);
        Assert.Equal(["hit", "again"], heard);
        Assert.Equal(0, Input.Fingers);
    }

    /// <summary>
    /// Turning on a toggle of the group turns the other off first, hence "a off" before "b on". The
    /// second tap on b turns it off if the group allows that; otherwise b stays on and reports "b
    /// on" once more.
    /// </summary>
    [Theory]
    [InlineData(false, "a on, a off, b on, b on")]
    [InlineData(true, "a on, a off, b on, b off")]
    public void A_tap_on_the_chosen_toggle_reports_again(bool allowsAllOff, string expected)
    {
        var group = new ToggleGroup { AllowsAllOff = allowsAllOff };
        Toggle Tab(string name) => new(name) { Grow = 1, Group = group, Changed = on => heard.Add($"{name} {(on ? "on" : "off")}") };
        var first = Tab("a");
        Canvas.Add(new Row { Children = [first, Tab("b")] });

        first.IsOn = true;
        Game.Tap("b");
        Game.Tap("b");
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void A_test_cannot_tap_what_is_covered()
    {
        Button("hit");
        Canvas.Add(new TapArea());
        Assert.Throws<InvalidOperationException>(() => Game.Tap("hit"));
    }

    [Theory]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    [InlineData("locked")]
    [InlineData("covered")]
    public void A_button_that_goes_while_it_is_held_is_let_go_without_a_click_on_anything(string fate)
    {
        // Lies beneath the held button and also under the point of release at .5, so a click
        // passed on to whatever is there now would show up in heard.
        Button("behind");
        var held = Button("held");
        Game.Send(InputEvent.Press(Vector2.Zero));
        Assert.True(held.IsHeld);

        (held.Active, held.Interactable) = (fate != "hidden", fate != "locked");
        if (fate == "destroyed") held.Destroy();
        if (fate == "covered") Button("cover");
        Game.Send(InputEvent.Move(new(.5f, 0)), InputEvent.Release(new(.5f, 0)));
        Assert.Empty(heard);
        Assert.Equal(0, Input.Fingers);

        // A destroyed button can't be switched on again. For the others, coming back must not
        // revive the old press.
        if (!held.IsAlive()) return;
        held.Active = held.Interactable = true;
        Assert.False(held.IsHeld);
    }

    [Fact]
    public void A_button_that_closes_under_the_mouse_does_not_come_back_lit()
    {
        var close = Button("close");
        Game.Send(InputEvent.Move(Vector2.Zero));
        Assert.True(close.IsHovered);

        close.Active = false;
        Game.Step();
        Assert.False(close.IsHovered);
    }

    [Fact]
    public void One_press_of_the_back_key_is_taken_once()
    {
        Game.Send(InputEvent.KeyDown(Key.Escape), InputEvent.KeyDown(Key.Escape));
        // The first TakeBack uses up the press that this step shows. The second key press waits
        // for the next step, where BackPressed is true again.
        Assert.Equal([true, false], new[] { Input.TakeBack(), Input.TakeBack() });
        Game.Step();
        Assert.True(Input.BackPressed);
        Game.Step();
        Assert.False(Input.BackPressed);
    }

    /// <summary>
    /// Buttons made this way lie on top of one another, and a later one is the later sibling and so
    /// covers the earlier ones.
    /// </summary>
    Pressable Button(string name) => Canvas.Add(new Pressable(name) { Width = 200, Height = 200, Pressed = () => heard.Add(name) });
}
