namespace Vorniks.Engine;

enum PoseChannel { X, Y, Turn, Width, Height, Free, R, G, B, A }

/// <summary>An animation ready to be played: names have become places in the character's lists.</summary>
public sealed class SkeletonAnimation
{
    internal readonly record struct Move(int Target, PoseChannel Channel, PoseCurve Curve);
    internal readonly record struct Show(int Slot, PictureChange[] Changes);
    internal readonly record struct Order(float Time, int[] Slots);

    internal SkeletonAnimation(string name, AnimationFile file, NameIndex bones, NameIndex slots)
    {
        Name = name;
        Length = file.Length;
        Loops = file.Loop;
        Bones = Moves(file.Bones, bones);
        Colours = Moves(file.Colours, slots);
        Shows = file.Shows.Select(s => new Show(slots.Find(s.Key), s.Value)).ToArray();
        Orders = file.Order.Select(o => new Order(o.Time, o.Slots.Select(slots.Find).ToArray())).ToArray();
        Events = file.Events;
    }

    public string Name { get; }
    /// <summary>Seconds.</summary>
    public float Length { get; }
    public bool Loops { get; }

    internal Move[] Bones { get; }
    internal Move[] Colours { get; }
    internal Show[] Shows { get; }
    internal Order[] Orders { get; }
    internal SkeletonEvent[] Events { get; }

    static Move[] Moves(Dictionary<string, Dictionary<string, float[]>> curves, NameIndex names) =>
        (from target in curves
         from channel in target.Value
         select new Move(names.Find(target.Key), Enum.Parse<PoseChannel>(channel.Key, ignoreCase: true), new PoseCurve(channel.Value))).ToArray();
}
