namespace Vorniks.Engine;

/// <summary>The keys that the game uses. Escape is the back key.</summary>
public enum Key { Escape, Enter, Backspace, Delete, Left, Right, Home, End, Paste }

enum InputKind { Press, Move, Release, Wheel, Key, Letter, Composition }

/// <summary>An input event, which a window or a test queues for the game. Points are in world units; the mouse is finger 0.</summary>
public readonly record struct InputEvent
{
    internal InputKind Kind { get; init; }
    internal Vector2 Point { get; init; }
    internal int Finger { get; init; }
    internal float Notches { get; init; }
    internal Key Key { get; init; }
    internal char Letter { get; init; }
    internal (string Letters, int Cursor) Composition { get; init; }

    public static InputEvent Press(Vector2 point, int finger = 0) => new() { Kind = InputKind.Press, Point = point, Finger = finger };
    public static InputEvent Move(Vector2 point, int finger = 0) => new() { Kind = InputKind.Move, Point = point, Finger = finger };
    public static InputEvent Release(Vector2 point, int finger = 0) => new() { Kind = InputKind.Release, Point = point, Finger = finger };
    public static InputEvent Wheel(Vector2 point, float notches) => new() { Kind = InputKind.Wheel, Point = point, Notches = notches };
    public static InputEvent KeyDown(Key key) => new() { Kind = InputKind.Key, Key = key };
    public static InputEvent Typed(char letter) => new() { Kind = InputKind.Letter, Letter = letter };

    /// <summary>
    /// The word that an input method is composing; empty if the player gives it up. A finished word arrives as <see cref="Typed"/>
    /// characters.
    /// </summary>
    public static InputEvent Composing(string letters, int cursor) =>
        new() { Kind = InputKind.Composition, Composition = (letters, cursor) };
}
