/*
 * Checks a TextField through the input a player would give it. The constructor focuses a field
 * whose handlers write changes, and the end of an edit, into heard, so tests can compare the exact
 * history. Type, Press and Click queue their events and take one step, so a whole batch is handled
 * in order within that step.
 */
namespace Vorniks.Engine.Tests;

public sealed class TextFieldTests : TextTest
{
    readonly List<string> heard = [];
    readonly TextField field;

    public TextFieldTests()
    {
        field = Canvas.Add(new TextField(Title, "NAME")
        {
            Width = 400, Anchor = Anchor.Centre, Changed = heard.Add, EditEnded = text => heard.Add($"end {text}"),
        });
        field.Focus();
    }

    [Fact]
    public void Reports_every_change_and_the_end_once()
    {
        field.Submitted = text => heard.Add($"enter {text}");
        Type("aб");
        // Delete has nothing after the caret and the second Backspace nothing before it, so
        // neither reports a change.
        Press(Key.Delete, Key.Left, Key.Backspace, Key.Backspace);
        Type("x");
        // The first Enter ends the edit, so the second and the letters typed later reach no field.
        Press(Key.End, Key.Right, Key.Backspace, Key.Home, Key.Left, Key.Enter, Key.Enter);
        Type("lost");
        Assert.Equal(["a", "aб", "б", "xб", "x", "end x", "enter x"], heard);
    }

    [Fact]
    public void A_composed_word_shows_at_the_caret_and_counts_only_when_chosen()
    {
        Type("ab");
        Press(Key.Left);
        Game.Send(InputEvent.Composing("にほん", 3));
        // The word being composed is visible but not yet part of Text.
        Assert.Equal(("ab", true), (field.Text, Game.Sees("aにほんb")));
        var area = Input.Focus!.TypingArea;
        Assert.InRange(area.X, field.WorldBounds.X + .1f, field.WorldBounds.Centre.X);

        Type("日本");
        Game.Send(InputEvent.Composing("ご", 1));
        // The sign still being composed is dropped when the edit ends.
        field.EndEdit();
        Assert.Equal(["a", "ab", "a日b", "a日本b", "end a日本b"], heard);
        Assert.True(Game.Sees("a日本b"));
    }

    [Fact]
    public void A_handler_may_rewrite_what_is_typed()
    {
        // Setting Text inside Changed must neither move the caret nor raise Changed again.
        field.Changed = text => field.Text = text.ToUpperInvariant();
        Type("ad");
        Press(Key.Left);
        Type("bc");
        Assert.Equal(("ABCD", 3), (field.Text, field.Caret));
        field.Text = "A";
        // The shorter text pulls the caret from 3 back to 1 without ending the edit.
        Assert.Equal((1, true), (field.Caret, field.IsFocused));
    }

    [Fact]
    public void Pastes_one_line_as_far_as_there_is_room()
    {
        (field.MaxLength, Device.Clipboard) = (6, "a\r\nb\0c😀d");
        Type("x");
        // The line break becomes one space and \0 is left out, which makes "xa bc", 5 of 6 chars.
        // The emoji needs two, so pasting stops there and d is not taken either. Then y fits and z
        // does not.
        Press(Key.Paste);
        Type("yz");
        Assert.Equal(["x", "xa bc", "xa bcy"], heard);
    }

    [Fact]
    public void Never_splits_a_letter_of_two_halves()
    {
        Type("a😀😀b");
        Press(Key.Left, Key.Left, Key.Backspace, Key.Delete);
        // An emoji arrives as two typed chars but is reported once, when it is whole. Left,
        // Backspace and Delete also treat it as one letter.
        Assert.Equal(["a", "a😀", "a😀😀", "a😀😀b", "a😀b", "ab"], heard);
    }

    [Fact]
    public void A_click_sets_the_caret_and_one_elsewhere_ends_the_edit()
    {
        field.Text = "oooo";
        Click(new(5, 5));
        // The field is centred and 400 wide, so its text starts at -200; this point lies between
        // the second and third letter.
        Click(new((-200 + SizeOf("oo").X) / Camera.PixelsPerUnit, 0));
        Type("x");
        Assert.Equal(["end oooo", "ooxoo"], heard);
    }

    [Fact]
    public void Hidden_or_locked_it_lets_go_of_the_keyboard()
    {
        field.Active = false;
        Assert.Null(Input.Focus);
        (field.Active, field.Interactable) = (true, false);
        Click(Vector2.Zero);
        Assert.Null(Input.Focus);
        // Hiding ended the edit with an empty text; the click on the locked field began no new
        // one.
        Assert.Equal(["end "], heard);
    }

    [Fact]
    public void Scrolls_to_keep_the_caret_in_view()
    {
        var (caret, line) = ((Widget)field.Find("View/Caret")!, (Label)field.Find("View/Text")!);
        Type("<color=red>far too long for the field");
        // The tag is shown as typed, and the text scrolls at full size instead of shrinking.
        Assert.Equal((field.Text, 48, false), (line.ShownText, LetterSizeOf(line), field.Placeholder.Enabled));
        Assert.Equal(field.WorldBounds.Right, caret.WorldBounds.Right, .1f);
        Press(Key.Home);
        Assert.Equal(field.WorldBounds.X, caret.WorldBounds.X, .1f);
        Assert.Equal(field.WorldBounds.X, line.WorldBounds.X, .001f);
    }

    void Type(string letters) => Send(letters.Select(InputEvent.Typed));
    void Press(params Key[] keys) => Send(keys.Select(InputEvent.KeyDown));
    void Click(Vector2 point) => Send([InputEvent.Press(point), InputEvent.Release(point)]);

    void Send(IEnumerable<InputEvent> events)
    {
        foreach (var input in events) Input.Queue(input);
        Game.Step();
    }
}
