namespace Vorniks.Engine;

/// <summary>One kind of character. It never changes, so all skeletons of this kind share it, on any thread.</summary>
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

    /// <summary>
    /// Reads a character. Its <see cref="File"/> is kept without the animations, which would take more memory than everything else in it.
    /// </summary>
    /// <param name="isForeign">
    /// True if the file comes from outside the game. If such a character lacks an animation, it stands still for a moment instead, so that
    /// the game goes on.
    /// </param>
    public static Rig Read(byte[] bytes, bool isForeign = false)
    {
        var file = CharacterFile.Read(bytes);
        return new(file) { File = file with { Animations = [] }, playsAnything = isForeign };
    }

    /// <summary>Replaces a character whose file is missing. It is invisible and accepts any animation, so that the game goes on.</summary>
    public static Rig StandIn(string name) =>
        new(new CharacterFile(name, "", 1, [new("root")], [], [], [])) { IsStandIn = true, playsAnything = true };

    public bool IsStandIn { get; private init; }
    public CharacterFile File { get; private init; }
    public string Name => File.Name;
    public IEnumerable<string> Animations => animations.Keys;
    public IEnumerable<string> Skins => File.Skins.Keys.Where(s => s != "");

    /// <summary>Slots in the order in which a boss loses these parts.</summary>
    public IReadOnlyList<string> Loses => File.Loses ?? [];

    internal NameIndex BoneNames { get; }
    internal NameIndex SlotNames { get; }

    public bool HasAnimation(string name) => animations.ContainsKey(name);
    public bool HasSkin(string name) => name == "" || File.Skins.ContainsKey(name);
    public bool HasPicture(string slot, string name) => Picture("", slot, name) != null;

    /// <summary>The names of all pictures that a slot can show in a skin, such as all weapons.</summary>
    public IEnumerable<string> Pictures(string slot, string skin = "") =>
        File.Skins.GetValueOrDefault(skin)?.GetValueOrDefault(slot)?.Keys.AsEnumerable() ?? [];

    public SkeletonAnimation Animation(string name) => animations.GetValueOrDefault(name) ?? (playsAnything
        ? new(name, new AnimationFile(Length: .5f, Loop: false, [], [], [], [], []), BoneNames, SlotNames)
        : throw new KeyNotFoundException($"{Name} has no animation '{name}'"));

    /// <summary>Returns a picture of the skin, or one that all skins share; null if neither exists.</summary>
    internal PlacedPicture? Picture(string skin, string slot, string name) => In(skin, slot, name) ?? In("", slot, name);

    PlacedPicture? In(string skin, string slot, string name) =>
        File.Skins.TryGetValue(skin, out var slots) && slots.TryGetValue(slot, out var pictures) ? pictures.GetValueOrDefault(name) : null;
}
