namespace Vorniks.Engine;

/// <summary>The player's input in this step. Taps and drags are reported to the objects: see <see cref="SceneObject.Clicked"/>.</summary>
public static class Input
{
    static Pointers Pointers => World.Current.Pointers;

    /// <summary>Escape was pressed. True for exactly one step.</summary>
    public static bool BackPressed => Pointers.BackPressed;

    /// <summary>A finger or the mouse button was pressed. True for exactly one step.</summary>
    public static bool Pressed => Pointers.Pressed;

    /// <summary>The <see cref="Time.Now"/> at which the player last pressed, moved, scrolled or typed anything.</summary>
    public static double LastUsed => Pointers.LastUsed;

    /// <summary>The position of the mouse, or of the finger that was used last, in world units.</summary>
    public static Vector2 Position => Pointers.Position;

    public static int Fingers => Pointers.Fingers;

    /// <summary>The object that receives what is typed. While there is one, Escape ends the typing instead of going back.</summary>
    public static IKeyboardTarget? Focus
    {
        get => Pointers.Focus;
        set => Pointers.Focus = value;
    }

    /// <summary>Returns <see cref="BackPressed"/> and resets it, so that one press closes only one window.</summary>
    public static bool TakeBack() => Pointers.TakeBack();

    /// <summary>Returns the frontmost object that catches the pointer at this point of the world.</summary>
    public static SceneObject? ObjectAt(Vector2 point) => Pointers.Pick(point);

    public static void Queue(InputEvent input) => Pointers.Queue(input);
}
