namespace Vorniks.Engine;

/// <summary>Turns queued input into presses, clicks and drags on objects.</summary>
sealed class Pointers(World world)
{
    const float DragThreshold = 24 / Camera.PixelsPerUnit;

    readonly Queue<InputEvent> queue = new();
    readonly List<Contact> contacts = [];
    SceneObject? hovered;

    public bool BackPressed { get; private set; }
    public bool Pressed { get; private set; }
    public double LastUsed { get; private set; }
    public Vector2 Position { get; private set; }
    public int Fingers { get; private set; }

    public IKeyboardTarget? Focus
    {
        get;
        set
        {
            if (field == value) return;
            (var old, field) = (field, value);
            old?.OnFocusLost();
        }
    }

    public void Queue(InputEvent input) => queue.Enqueue(input);

    public bool TakeBack()
    {
        (var pressed, BackPressed) = (BackPressed, false);
        return pressed;
    }

    public SceneObject? Pick(Vector2 point)
    {
        world.LayOut();
        (SceneObject? Object, float Z) nearest = (null, float.PositiveInfinity);
        world.Root.Pick(point, DrawState.Root, ref nearest);
        return nearest.Object;
    }

    public void Dispatch()
    {
        (BackPressed, Pressed) = (false, false);
        if (hovered is { IsRunning: false }) Hover(null);
        // A second press waits for the next step: code that checks once a step would see both as one.
        while (queue.TryPeek(out var next) && !(Pressed && next.Kind == InputKind.Press) && !(BackPressed && next.Kind == InputKind.Key))
        {
            try
            {
                Handle(queue.Dequeue());
            }
            catch (Exception fault)
            {
                Log.Error($"{next.Kind} on {Pick(Position)?.ToString() ?? "nothing"}", fault);
            }
        }
    }

    /// <summary>Ends all presses and drags without a click, because a minimised window is not told about their release.</summary>
    public void ReleaseAll()
    {
        queue.Clear();
        foreach (var contact in contacts.ToArray())
        {
            try
            {
                Release(contact, mayClick: false);
            }
            catch (Exception fault)
            {
                Log.Error("Letting go of the pointer", fault);
            }
        }
    }

    void Handle(InputEvent input)
    {
        LastUsed = world.Seconds;
        if (input.Kind is not (InputKind.Key or InputKind.Letter or InputKind.Composition)) Position = input.Point;
        switch (input.Kind)
        {
            case InputKind.Press: Press(ContactOf(input.Finger)); break;
            case InputKind.Move: Move(ContactOf(input.Finger)); break;
            case InputKind.Release: Move(ContactOf(input.Finger)); Release(ContactOf(input.Finger), mayClick: true); break;
            case InputKind.Wheel: Turn(input.Notches); break;
            case InputKind.Letter: Focus?.OnLetter(input.Letter); break;
            case InputKind.Composition: Focus?.OnComposition(input.Composition.Letters, input.Composition.Cursor); break;
            case InputKind.Key when input.Key != Key.Escape: Focus?.OnKey(input.Key); break;
            case InputKind.Key: (BackPressed, Focus) = (Focus == null, null); break;
        }
    }

    void Press(Contact contact)
    {
        Release(contact, mayClick: false);
        Pressed = contact.IsDown = true;
        Fingers++;
        contact.Touch = contact.Touch with { Position = Position, Start = Position, Delta = default };
        contact.Hit = Pick(Position);
        contact.Pressed = PressTarget(contact.Hit);
        if (contact.Pressed != Focus) Focus = null;
        contact.Pressed?.OnPress(contact.Touch);
    }

    void Move(Contact contact)
    {
        if (!contact.IsDown)
        {
            Hover(PressTarget(Pick(Position)));
            return;
        }
        if (Position == contact.Touch.Position) return;
        contact.Touch = contact.Touch with { Position = Position, Delta = Position - contact.Touch.Position };
        if (contact.Dragged == null && contact.Touch.Travel.Length() >= DragThreshold) BeginDrag(contact);
        if (contact.Dragged.IsAlive()) contact.Dragged.OnDrag(contact.Touch);
    }

    void BeginDrag(Contact contact)
    {
        var target = contact.Hit;
        while (target != null && !(target.IsRunning && target.WantsDrag(contact.Touch))) target = target.Parent;
        if (target == null || IsDragged(target)) return;
        var pressed = contact.Pressed;
        contact.Pressed = null;
        contact.Dragged = target;
        if (pressed.IsAlive()) pressed.OnRelease(contact.Touch);
        target.OnDragBegin(contact.Touch);
    }

    void Release(Contact contact, bool mayClick)
    {
        if (!contact.IsDown) return;
        var (pressed, dragged) = (contact.Pressed, contact.Dragged);
        contact.IsDown = false;
        contact.Hit = null;
        contact.Pressed = null;
        contact.Dragged = null;
        try
        {
            if (dragged.IsAlive()) dragged.OnDragEnd(contact.Touch);
            if (!pressed.IsAlive()) return;
            var clicks = mayClick && pressed.IsRunning && PressTarget(Pick(Position)) == pressed;
            pressed.OnRelease(contact.Touch);
            if (clicks) pressed.OnClick(contact.Touch);
        }
        finally
        {
            // Decreased last, because a click handler that reads the number of fingers expects the clicking finger to be included.
            Fingers--;
        }
    }

    void Turn(float notches)
    {
        var target = Pick(Position);
        while (target != null && !(target.IsRunning && target.OnWheel(notches))) target = target.Parent;
    }

    void Hover(SceneObject? target)
    {
        if (target == hovered) return;
        (var old, hovered) = (hovered, target);
        if (old.IsAlive()) old.OnHover(false);
        target?.OnHover(true);
    }

    internal static SceneObject? PressTarget(SceneObject? hit)
    {
        while (hit != null && !(hit.Enabled && hit.WantsPresses)) hit = hit.Parent;
        return hit;
    }

    bool IsDragged(SceneObject candidate)
    {
        foreach (var contact in contacts)
            if (contact.Dragged == candidate) return true;
        return false;
    }

    Contact ContactOf(int finger)
    {
        foreach (var contact in contacts)
            if (contact.Touch.Finger == finger) return contact;
        contacts.Add(new Contact { Touch = new(finger, Position, Position) });
        return contacts[^1];
    }

    sealed class Contact
    {
        public Touch Touch;
        public bool IsDown;
        public SceneObject? Hit;
        public SceneObject? Pressed;
        public SceneObject? Dragged;
    }
}
