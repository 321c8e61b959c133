namespace Vorniks.Engine;

// characters/NAME.rig, as the art tool writes it and the game reads it. Lengths are world units with y up, angles are degrees
// anticlockwise, times are seconds.

/// <summary>One character: its skeleton at rest, its pictures and its animations.</summary>
/// <param name="Name">As the game calls it.</param>
/// <param name="Family">The file in animations/ that moves it.</param>
/// <param name="Unit">Pixels of the drawing in one world unit.</param>
/// <param name="Bones">Parents and goals stand before those who need them.</param>
/// <param name="Slots">In the order in which they are drawn.</param>
/// <param name="Skins">Skin, slot, name of the picture. The skin "" holds what all skins share.</param>
/// <param name="Animations">By name.</param>
/// <param name="Loses">Slots in the order in which a boss loses them.</param>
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
/// <param name="Name">As animations and the game call it.</param>
/// <param name="Parent">The bone that carries it.</param>
/// <param name="X">Its joint, within the parent.</param>
/// <param name="Y">Its joint, within the parent.</param>
/// <param name="Turn">Its direction, within the parent.</param>
/// <param name="Width">Stretches it along its x axis.</param>
/// <param name="Height">Stretches it along its y axis.</param>
/// <param name="Level">Takes only its place from the parent; its angle and size from the first bone.</param>
/// <param name="Reach">The bone to which it stretches: a leg to its foot, an arm to the gun.</param>
/// <param name="Length">How far that bone is at rest.</param>
/// <param name="Tip">The end that swings, as x and y within the bone.</param>
/// <param name="Speed">How often it swings in a second; 0 is stiff.</param>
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
/// <param name="Name">As animations and the game call it.</param>
/// <param name="Bone">The bone that carries the picture.</param>
/// <param name="Show">Name of the picture at rest; none when missing.</param>
/// <param name="Over">The slot without which this one is hidden: eyes lie over a head.</param>
public sealed record RestSlot(string Name, string Bone, string? Show = null, string? Over = null);

/// <summary>A picture within its bone.</summary>
/// <param name="File">Its name in the atlas.</param>
/// <param name="X">Its middle.</param>
/// <param name="Y">Its middle.</param>
/// <param name="Turn">About its middle.</param>
/// <param name="Width">World units, whatever the size of the stored picture.</param>
/// <param name="Height">World units, whatever the size of the stored picture.</param>
/// <param name="Box">Instead of a picture: corners that are not drawn, as x, y, x, y ...</param>
public sealed record PlacedPicture(
    string? File = null,
    float X = 0,
    float Y = 0,
    float Turn = 0,
    float Width = 0,
    float Height = 0,
    float[]? Box = null);
