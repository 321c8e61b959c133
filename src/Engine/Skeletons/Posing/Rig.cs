namespace Vorniks.Engine;

/// <summary>One kind of character, read once and shared by all that look like it, on any thread: it never changes.</summary>
public sealed class Rig
{
    readonly Dictionary<string, SkeletonAnimation> animations;
    bool playsAnything;

    public Rig(CharacterFile file)
    {
        File = file;
        BoneNames = new NameIndex($"bone of {file.Name}", file.Bones.Select(b => b.Name));
        SlotNames = new NameIndex($"slot of {file.Name}", file.Slots.Select(s => s.Name));
        animations = file.Animations.ToDictionary(a => a.Key, a => new SkeletonAnimation(a.Key, a.Value, BoneNames, SlotNames));
    }

    /// <summary>Its <see cref="File"/> lacks the animations, which in that form take more room than all the rest.</summary>
    /// <param name="isForeign">It comes from outside: what it lacks it plays as a short stillness, so that the game goes on.</param>
    public static Rig Read(byte[] bytes, bool isForeign = false)
    {
        var file = CharacterFile.Read(bytes);
        return new(file) { File = file with { Animations = [] }, playsAnything = isForeign };
    }

    /// <summary>For a character whose file is missing: it shows nothing and plays whatever it is asked, so that the game goes on.</summary>
    public static Rig StandIn(string name) =>
        new(new CharacterFile(name, "", 1, [new("root")], [], [], [])) { IsStandIn = true, playsAnything = true };

    public bool IsStandIn { get; private init; }
    public CharacterFile File { get; private init; }
    public string Name => File.Name;
    public IEnumerable<string> Animations => animations.Keys;
    public IEnumerable<string> Skins => File.Skins.Keys.Where(s => s != "");

    /// <summary>Slots in the order in which a boss loses them.</summary>
    public IReadOnlyList<string> Loses => File.Loses ?? [];

    internal NameIndex BoneNames { get; }
    internal NameIndex SlotNames { get; }

    public bool HasAnimation(string name) => animations.ContainsKey(name);
    public bool HasSkin(string name) => name == "" || File.Skins.ContainsKey(name);
    public bool HasPicture(string slot, string name) => Picture("", slot, name) != null;

    /// <summary>The names of what a slot can show in a skin: all weapons.</summary>
    public IEnumerable<string> Pictures(string slot, string skin = "") =>
        File.Skins.GetValueOrDefault(skin)?.GetValueOrDefault(slot)?.Keys.AsEnumerable() ?? [];

    public SkeletonAnimation Animation(string name) => animations.GetValueOrDefault(name) ?? (playsAnything
        ? new(name, new AnimationFile(Length: .5f, Loop: false, [], [], [], [], []), BoneNames, SlotNames)
        : throw new KeyNotFoundException($"{Name} has no animation '{name}'"));

    /// <summary>A picture of the skin, or else one that all skins share; null when neither has it.</summary>
    internal PlacedPicture? Picture(string skin, string slot, string name) => In(skin, slot, name) ?? In("", slot, name);

    PlacedPicture? In(string skin, string slot, string name) =>
        File.Skins.TryGetValue(skin, out var slots) && slots.TryGetValue(slot, out var pictures) ? pictures.GetValueOrDefault(name) : null;
}
