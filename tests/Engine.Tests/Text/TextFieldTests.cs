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
    public void ReportsEveryChangeAndTheEndOnce()
    {
        field.Submitted = text => heard.Add($"enter {text}");
        Type("aб");
        Press(Key.Delete, Key.Left, Key.Backspace, Key.Backspace);
        Type("x");
        Press(Key.End, Key.Right, Key.Backspace, Key.Home, Key.Left, Key.Enter, Key.Enter);
        Type("lost");
        Assert.Equal(["a", "aб", "б", "xб", "x", "end x", "enter x"], heard);
    }

    [Fact]
    public void AComposedWordShowsAtTheCaretAndCountsOnlyWhenChosen()
    {
        Type("ab");
        Press(Key.Left);
        Game.Send(InputEvent.Composing("にほん", 3));
        Assert.Equal(("ab", true), (field.Text, Game.Sees("aにほんb")));
        var area = Input.Focus!.TypingArea;
        Assert.InRange(area.X, field.WorldBounds.X + .1f, field.WorldBounds.Centre.X);

        Type("日本");
        Game.Send(InputEvent.Composing("ご", 1));
        field.EndEdit();
        Assert.Equal(["a", "ab", "a日b", "a日本b", "end a日本b"], heard);
        Assert.True(Game.Sees("a日本b"));
    }

    [Fact]
    public void AHandlerMayRewriteWhatIsTyped()
    {
        field.Changed = text => field.Text = text.ToUpperInvariant();
        Type("ad");
        Press(Key.Left);
        Type("bc");
        Assert.Equal(("ABCD", 3), (field.Text, field.Caret));
        field.Text = "A";
        Assert.Equal((1, true), (field.Caret, field.IsFocused));
    }

    [Fact]
    public void PastesOneLineAsFarAsThereIsRoom()
    {
        (field.MaxLength, Device.Clipboard) = (6, "a\r\nb\0c😀d");
        Type("x");
        Press(Key.Paste);
        Type("yz");
        Assert.Equal(["x", "xa bc", "xa bcy"], heard);
    }

    [Fact]
    public void NeverSplitsALetterOfTwoHalves()
    {
        Type("a😀😀b");
        Press(Key.Left, Key.Left, Key.Backspace, Key.Delete);
        Assert.Equal(["a", "a😀", "a😀😀", "a😀😀b", "a😀b", "ab"], heard);
    }

    [Fact]
    public void AClickSetsTheCaretAndOneElsewhereEndsTheEdit()
    {
        field.Text = "oooo";
        Click(new(5, 5));
        Click(new((-200 + SizeOf("oo").X) / Camera.PixelsPerUnit, 0));
        Type("x");
        Assert.Equal(["end oooo", "ooxoo"], heard);
    }

    [Fact]
    public void HiddenOrLockedItLetsGoOfTheKeyboard()
    {
        field.Active = false;
        Assert.Null(Input.Focus);
        (field.Active, field.Interactable) = (true, false);
        Click(Vector2.Zero);
        Assert.Null(Input.Focus);
        Assert.Equal(["end "], heard);
    }

    [Fact]
    public void ScrollsToKeepTheCaretInView()
    {
        var (caret, line) = ((Widget)field.Find("View/Caret")!, (Label)field.Find("View/Text")!);
        Type("<color=red>far too long for the field");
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
