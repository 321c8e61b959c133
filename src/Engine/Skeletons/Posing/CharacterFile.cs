namespace Vorniks.Engine;

// The format of characters/NAME.rig, which the art tool writes and the game reads. Lengths are in world units with y pointing up, angles in
// degrees anticlockwise, and times in seconds.

/// <summary>One character: its skeleton at rest, its pictures and its animations.</summary>
/// <param name="Name">The name that the game uses for the character.</param>
/// <param name="Family">The file in animations/ from which its animations come.</param>
/// <param name="Unit">How many pixels of the drawing make one world unit.</param>
/// <param name="Bones">Parents and goals come before the bones that need them.</param>
/// <param name="Slots">In the order in which they are drawn.</param>
/// <param name="Skins">Pictures by skin, slot and name. The skin "" contains the pictures that all skins share.</param>
/// <param name="Animations">By name.</param>
/// <param name="Loses">Slots in the order in which a boss loses these parts.</param>
public sealed partial record CharacterFile(
    string Name,
    string Family,
    float Unit,
    RestBone[] Bones,
    RestSlot[] Slots,
    Dictionary<string, Dictionary<string, Dictionary<string, PlacedPicture>>> Skins,
    Dictionary<string, AnimationFile> Animations,
    string[]? Loses = null);

/// <summary>A bone at rest.</summary>
/// <param name="Name">The name that animations and the game use for the bone.</param>
/// <param name="Parent">The bone that carries this one.</param>
/// <param name="X">X of the bone's joint, within the parent.</param>
/// <param name="Y">Y of the bone's joint, within the parent.</param>
/// <param name="Turn">The bone's direction, within the parent.</param>
/// <param name="Width">Stretches the bone along its x axis.</param>
/// <param name="Height">Stretches the bone along its y axis.</param>
/// <param name="Level">True if the bone takes only its position from the parent, and its angle and size from the first bone.</param>
/// <param name="Reach">The bone to which this one stretches: a leg to its foot, an arm to the gun.</param>
/// <param name="Length">The distance to that bone at rest.</param>
/// <param name="Tip">The end that swings, as x and y within the bone.</param>
/// <param name="Speed">How often the tip swings per second; 0 is stiff.</param>
/// <param name="Calm">How soon the swinging ends: 0 never, 1 at once.</param>
public sealed record RestBone(
    string Name,
    string? Parent = null,
    float X = 0,
    float Y = 0,
    float Turn = 0,
    float Width = 1,
    float Height = 1,
    bool Level = false,
    string? Reach = null,
    float Length = 0,
    float[]? Tip = null,
    float Speed = 0,
    float Calm = 0);

/// <summary>A place for one picture at a time.</summary>
/// <param name="Name">The name that animations and the game use for the slot.</param>
/// <param name="Bone">The bone that carries the picture.</param>
/// <param name="Show">The name of the picture at rest; null if it shows none.</param>
/// <param name="Over">
/// The slot that this one belongs on, as eyes belong on a head. While that slot shows nothing, this one is hidden, too.
/// </param>
public sealed record RestSlot(string Name, string Bone, string? Show = null, string? Over = null);

/// <summary>A picture, and its place within a bone.</summary>
/// <param name="File">Its name in the atlas.</param>
/// <param name="X">X of its middle.</param>
/// <param name="Y">Y of its middle.</param>
/// <param name="Turn">Its rotation about the middle.</param>
/// <param name="Width">In world units, whatever the size of the stored picture.</param>
/// <param name="Height">In world units, whatever the size of the stored picture.</param>
/// <param name="Box">The corners of an invisible box that takes the place of a picture, as x, y, x, y ...</param>
public sealed record PlacedPicture(
    string? File = null,
    float X = 0,
    float Y = 0,
    float Turn = 0,
    float Width = 0,
    float Height = 0,
    float[]? Box = null);
