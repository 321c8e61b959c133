namespace Vorniks.Engine;

/// <summary>What the player does in this step. Taps and drags arrive at the objects: see <see cref="SceneObject.Clicked"/>.</summary>
public static class Input
{
    static Pointers Pointers => World.Current.Pointers;

    /// <summary>Escape went down. True for exactly one step.</summary>
    public static bool BackPressed => Pointers.BackPressed;

    /// <summary>A finger or the mouse button went down. True for exactly one step.</summary>
    public static bool Pressed => Pointers.Pressed;

    /// <summary>When the player last pressed, moved, scrolled or typed anything, by <see cref="Time.Now"/>.</summary>
    public static double LastUsed => Pointers.LastUsed;

    /// <summary>Where the last finger or the mouse is, in world units.</summary>
    public static Vector2 Position => Pointers.Position;

    public static int Fingers => Pointers.Fingers;

    /// <summary>Who gets what is typed. While there is one, Escape ends the typing and is no back key.</summary>
    public static IKeyboardTarget? Focus
    {
        get => Pointers.Focus;
        set => Pointers.Focus = value;
    }

    /// <summary>Uses up the back key, so that one press closes one window.</summary>
    public static bool TakeBack() => Pointers.TakeBack();

    /// <summary>The nearest object at a point of the world that catches the pointer.</summary>
    public static SceneObject? ObjectAt(Vector2 point) => Pointers.Pick(point);

    public static void Queue(InputEvent input) => Pointers.Queue(input);
}
