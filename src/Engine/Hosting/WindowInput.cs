namespace Vorniks.Engine;

/// <summary>Queues SDL's events for the game. Asking for the current state instead would miss clicks shorter than a frame.</summary>
sealed class WindowInput
{
    const byte LeftButton = 1;
    const int Shift = 0x3, Control = 0xc0, Alt = 0x300, Command = 0xc00;

    /// <summary>For a key without a character, SDL's code is the key's number on the keyboard plus this value.</summary>
    const int NoLetter = 1 << 30;

    readonly long?[] fingers = new long?[10];
    Vector2 mouse;
    bool isMouseDown;
    bool isComposing;
    IKeyboardTarget? typist;
    WindowPlace typingArea;

    /// <summary>In the units of the mouse.</summary>
    public (int Width, int Height) WindowSize { get; set; }

    public void Hear(ref SdlEvent heard)
    {
        switch (heard.Kind)
        {
            case SdlEventKind.MouseMove:
                Input.Queue(InputEvent.Move(mouse = ToWorld(heard.MouseX, heard.MouseY)));
                break;
            case SdlEventKind.MouseDown or SdlEventKind.MouseUp when heard.Button == LeftButton:
                (mouse, isMouseDown) = (ToWorld(heard.MouseX, heard.MouseY), heard.Kind == SdlEventKind.MouseDown);
                Input.Queue(isMouseDown ? InputEvent.Press(mouse) : InputEvent.Release(mouse));
                break;
            case SdlEventKind.Window when heard.Change == WindowChange.MouseLeft && !isMouseDown:
                Input.Queue(InputEvent.Move(Camera.View.Max * 2));
                break;
            case SdlEventKind.Wheel when heard.Notches != 0:
                Input.Queue(InputEvent.Wheel(mouse, heard.Notches));
                break;
            case SdlEventKind.FingerDown or SdlEventKind.FingerMove or SdlEventKind.FingerUp when Sdl.IsTouchScreen(heard.TouchDevice):
                HearFinger(heard);
                break;
            // While a word is being composed, the keys belong to the input method.
            case SdlEventKind.KeyDown when !isComposing && KeyOf(heard) is { } key:
                Input.Queue(InputEvent.KeyDown(key));
                break;
            case SdlEventKind.Composition:
                Compose(heard.ReadText(), heard.Cursor + heard.Selected);
                break;
            case SdlEventKind.LongComposition:
                Compose(Sdl.TakeText(heard.LongText), heard.LongCursor + heard.LongSelected);
                break;
            case SdlEventKind.Text:
                isComposing = false;
                foreach (var letter in heard.ReadText()) Input.Queue(InputEvent.Typed(letter));
                break;
        }
    }

    /// <summary>Keeps the input method on only while something takes text, and tells it where the text appears.</summary>
    public void FollowFocus()
    {
        var focus = Input.Focus;
        if (focus != typist)
        {
            // Also needed when the focus moves to another field: a word that is still being composed must not move there, too.
            Sdl.StopTextInput();
            if (focus != null) Sdl.StartTextInput();
            typist = focus;
            typingArea = default;
            isComposing = false;
        }
        if (focus == null) return;
        var area = ToWindow(focus.TypingArea);
        if (area != typingArea) Sdl.SetTextInputArea(area);
        typingArea = area;
    }

    /// <summary>Forgets which fingers and buttons are down, because no event will report their release.</summary>
    public void LetGo()
    {
        Array.Clear(fingers);
        isMouseDown = false;
    }

    void Compose(string letters, int cursor)
    {
        isComposing = letters != "";
        Input.Queue(InputEvent.Composing(letters, cursor));
    }

    // The system gives each new finger a higher number. The game gets the lowest number that is free.
    void HearFinger(in SdlEvent heard)
    {
        var slot = Array.IndexOf(fingers, heard.Kind == SdlEventKind.FingerDown ? null : heard.Finger);
        if (slot < 0) return;
        fingers[slot] = heard.Kind == SdlEventKind.FingerUp ? null : heard.Finger;
        var point = ToWorld(heard.FingerX * WindowSize.Width, heard.FingerY * WindowSize.Height);
        Input.Queue(heard.Kind switch
        {
            SdlEventKind.FingerDown => InputEvent.Press(point, slot + 1),
            SdlEventKind.FingerUp => InputEvent.Release(point, slot + 1),
            _ => InputEvent.Move(point, slot + 1),
        });
    }

    Vector2 ToWorld(float x, float y) => CanvasFit.In(WindowSize.Width, WindowSize.Height).ToWorld(new(x + .5f, y + .5f));

    WindowPlace ToWindow(Rect area)
    {
        var fit = CanvasFit.In(WindowSize.Width, WindowSize.Height);
        var corner = fit.ToWindow(new(area.X, area.Top));
        var size = fit.ToWindow(new(area.Max.X, area.Y)) - corner;
        return new((int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y);
    }

    static Key? KeyOf(in SdlEvent heard) => heard.KeyCode switch
    {
        // Repeats of Escape and Enter are ignored, because holding the key would close one window after another.
        '\e' when heard.IsRepeat == 0 => Key.Escape,
        '\r' or NoLetter + 88 when heard.IsRepeat == 0 => Key.Enter,
        '\b' => Key.Backspace,
        127 => Key.Delete,
        NoLetter + 74 => Key.Home,
        NoLetter + 77 => Key.End,
        NoLetter + 79 => Key.Right,
        NoLetter + 80 => Key.Left,
        NoLetter + 73 when (heard.Modifiers & Shift) != 0 => Key.Paste,
        // The Cyrillic letter is on the same key. Together with Alt, Control means AltGr, which types a character.
        'v' or 'м' when (heard.Modifiers & (Control | Command)) != 0 && (heard.Modifiers & Alt) == 0 => Key.Paste,
        _ => null,
    };
}
