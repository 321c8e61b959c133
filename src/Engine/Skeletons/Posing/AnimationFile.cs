namespace Vorniks.Engine;

/// <summary>
/// An animation of a character's file. Its curves are written in fives: time, value, b, c, d. Up to the next five the value is
/// value + u(b + u(c + u d)), where u runs from 0 to 1.
/// </summary>
/// <param name="Length">Seconds.</param>
/// <param name="Loop">Meant to be repeated.</param>
/// <param name="Bones">Bone, then what changes: x, y, turn (added), width, height (1 + curve) or free (1 = does not reach).</param>
/// <param name="Colours">Slot, then r, g, b or a: 1 + curve is multiplied.</param>
/// <param name="Shows">Slot: which picture it shows from when on.</param>
/// <param name="Order">When the draw order changes.</param>
/// <param name="Events">What the game is told, and when.</param>
public sealed record AnimationFile(
    float Length,
    bool Loop,
    Dictionary<string, Dictionary<string, float[]>> Bones,
    Dictionary<string, Dictionary<string, float[]>> Colours,
    Dictionary<string, PictureChange[]> Shows,
    OrderChange[] Order,
    SkeletonEvent[] Events);

/// <param name="Time">Seconds from the start.</param>
/// <param name="Picture">"" is none; null is what the character wears.</param>
public sealed record PictureChange(float Time, string? Picture = null);

/// <param name="Time">Seconds from the start.</param>
/// <param name="Slots">All slots, in the order in which they are drawn from now on.</param>
public sealed record OrderChange(float Time, string[] Slots);

/// <param name="Time">Seconds from the start.</param>
/// <param name="Name">"BLOW" lands a hit; docs/animating.md lists all.</param>
public sealed record SkeletonEvent(float Time, string Name);
