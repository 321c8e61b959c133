using System.Collections.Immutable;

namespace Vorniks.Engine;

/// <summary>An animation that is ready to be played: names have been replaced by indices into the character's bones and slots.</summary>
public sealed class SkeletonAnimation
{
    readonly Move[] moves;
    readonly Move[] colours;
    readonly (int Slot, PictureChange[] Changes)[] shows;
    readonly (float Time, int[] Slots)[] orders;

    internal SkeletonAnimation(string name, AnimationFile file, NameIndex bones, NameIndex slots)
    {
        Name = name;
        Length = file.Length;
        Loops = file.Loop;
        moves = Moves(file.Bones, bones);
        colours = Moves(file.Colours, slots);
        shows = [.. file.Shows.Select(show => (slots.Find(show.Key), show.Value))];
        orders = [.. file.Order.Select(order => (order.Time, order.Slots.Select(slots.Find).ToArray()))];
        Events = [.. file.Events.OrderBy(happening => happening.Time)];
    }

    enum Channel { X, Y, Turn, Width, Height, Free, R, G, B, A }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>True if the animation is meant to be repeated.</summary>
    public bool Loops { get; }

    /// <summary>Sorted by time.</summary>
    public ImmutableArray<SkeletonEvent> Events { get; }

    /// <summary>Moves bones and colours slots, in addition to what other animations have done.</summary>
    internal void Apply(float time, float weight, Bone[] bones, Slot[] slots)
    {
        foreach (var (target, channel, curve) in moves)
        {
            var bone = bones[target];
            var value = curve.At(time) * weight;
            switch (channel)
            {
                case Channel.X: bone.X += value; break;
                case Channel.Y: bone.Y += value; break;
                case Channel.Turn: bone.Turn += value; break;
                case Channel.Width: bone.Width *= 1 + value; break;
                case Channel.Height: bone.Height *= 1 + value; break;
                case Channel.Free: bone.Free += value; break;
            }
        }
        foreach (var (target, channel, curve) in colours)
            slots[target].Colour *= Vector4.One.WithElement(channel - Channel.R, 1 + curve.At(time) * weight);
    }

    /// <summary>Sets the pictures that the slots show, and the draw order.</summary>
    internal void Dress(float time, Slot[] slots, ref int[] order)
    {
        foreach (var (slot, changes) in shows)
            foreach (var change in changes)
                if (change.Time <= time) slots[slot].Show = change.Picture ?? slots[slot].Worn;
        foreach (var change in orders)
            if (change.Time <= time) order = change.Slots;
    }

    static Move[] Moves(Dictionary<string, Dictionary<string, float[]>> curves, NameIndex names)
    {
        List<Move> moves = [];
        foreach (var (target, channels) in curves)
            foreach (var (channel, keys) in channels)
                moves.Add(new(names.Find(target), Enum.Parse<Channel>(channel, ignoreCase: true), new PoseCurve(keys)));
        return [.. moves];
    }

    readonly record struct Move(int Target, Channel Channel, PoseCurve Curve);
}
