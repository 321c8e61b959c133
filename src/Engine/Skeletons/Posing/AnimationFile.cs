namespace Vorniks.Engine;

/// <summary>
/// An animation in a character's file. Its curves are lists with five numbers for each key: time, value, b, c, d. Up to the next key, the
/// result is value + u(b + u(c + u d)), where u runs from 0 to 1.
/// </summary>
/// <param name="Length">In seconds.</param>
/// <param name="Loop">True if the animation is meant to be repeated.</param>
/// <param name="Bones">
/// Curves by bone and property: x, y and turn are added, width and height are multiplied by 1 + curve. While the property free is 1, the
/// bone does not stretch to its goal, for example when the character falls.
/// </param>
/// <param name="Colours">Curves by slot and channel: r, g, b and a are multiplied by 1 + curve.</param>
/// <param name="Shows">By slot: which picture it shows, and from when on.</param>
/// <param name="Order">The changes of the draw order.</param>
/// <param name="Events">The events that are reported to the game, and when.</param>
public sealed record AnimationFile(
    float Length,
    bool Loop,
    Dictionary<string, Dictionary<string, float[]>> Bones,
    Dictionary<string, Dictionary<string, float[]>> Colours,
    Dictionary<string, PictureChange[]> Shows,
    OrderChange[] Order,
    SkeletonEvent[] Events);

/// <param name="Time">Seconds from the start.</param>
/// <param name="Picture">"" shows none; null shows the picture that the character wears.</param>
public sealed record PictureChange(float Time, string? Picture = null);

/// <param name="Time">Seconds from the start.</param>
/// <param name="Slots">All slots, in the order in which they are drawn from now on.</param>
public sealed record OrderChange(float Time, string[] Slots);

/// <param name="Time">Seconds from the start.</param>
/// <param name="Name">"BLOW" lands a hit; docs/animating.md lists all events.</param>
public sealed record SkeletonEvent(float Time, string Name);
