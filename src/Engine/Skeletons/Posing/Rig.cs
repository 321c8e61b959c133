namespace Vorniks.Engine;

/// <summary>One kind of character, read once and shared by all that look like it.</summary>
public sealed class Rig
{
    readonly Dictionary<string, SkeletonAnimation> animations;

    public Rig(CharacterFile file)
    {
        File = file;
        BoneNames = new NameIndex($"bone of {file.Name}", file.Bones.Select(b => b.Name));
        SlotNames = new NameIndex($"slot of {file.Name}", file.Slots.Select(s => s.Name));
        animations = file.Animations.ToDictionary(a => a.Key, a => new SkeletonAnimation(a.Key, a.Value, BoneNames, SlotNames));
    }

    public static Rig Read(byte[] bytes) => new(CharacterFile.Read(bytes));

    public CharacterFile File { get; }
    public string Name => File.Name;
    public IEnumerable<string> Animations => animations.Keys;
    public IEnumerable<string> Skins => File.Skins.Keys.Where(s => s != "");

    internal NameIndex BoneNames { get; }
    internal NameIndex SlotNames { get; }

    public SkeletonAnimation Animation(string name) =>
        animations.TryGetValue(name, out var animation) ? animation : throw new KeyNotFoundException($"{Name} has no animation '{name}'");

    /// <summary>A picture of the skin, or else one that all skins share; null when neither has it.</summary>
    internal PlacedPicture? Picture(string skin, string slot, string name) => In(skin, slot, name) ?? In("", slot, name);

    PlacedPicture? In(string skin, string slot, string name) =>
        File.Skins.TryGetValue(skin, out var slots) && slots.TryGetValue(slot, out var pictures) ? pictures.GetValueOrDefault(name) : null;
}
