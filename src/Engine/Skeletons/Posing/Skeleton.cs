namespace Vorniks.Engine;

/// <summary>
/// One character that can be posed and animated, but does not draw itself. It uses world units, with y pointing up and the origin between
/// the feet. Playing and updating allocate nothing. Callbacks run during the update, and may do anything to the skeleton. Unknown bones and
/// slots are null; unknown animations, skins and pictures throw.
/// </summary>
public sealed partial class Skeleton
{
    readonly Bone[] bones;
    readonly Slot[] slots;
    readonly Slot[] ordered;
    readonly int[] orderAtRest;
    int[] order;
    bool isStale = true;

    public Skeleton(Rig rig)
    {
        Rig = rig;
        bones = new Bone[rig.File.Bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = rig.File.Bones[i];
            bones[i] = new Bone(bone, bones[0], Earlier(bone.Parent), Earlier(bone.Reach));
        }
        slots = new Slot[rig.File.Slots.Length];
        for (var i = 0; i < slots.Length; i++)
        {
            var slot = rig.File.Slots[i];
            var under = slot.Over == null ? null : slots[rig.SlotNames.Find(slot.Over)];
            slots[i] = new Slot(slot, bones[rig.BoneNames.Find(slot.Bone)], under);
        }
        order = orderAtRest = [.. Enumerable.Range(0, slots.Length)];
        ordered = [.. slots];
    }

    public Rig Rig { get; }
    public Bone Root => bones[0];
    public ReadOnlySpan<Bone> Bones => bones;

    /// <summary>From back to front.</summary>
    public ReadOnlySpan<Slot> DrawOrder => ordered;

    /// <summary>The armour that the character wears, or its element; "" is the plain skin.</summary>
    public string Skin
    {
        get;
        set
        {
            if (!Rig.HasSkin(value) && !Rig.IsStandIn) throw new KeyNotFoundException($"{Rig.Name} has no skin '{value}'");
            (field, isStale) = (value, true);
        }
    } = "";

    /// <summary>If true, the skeleton keeps its current pose, and its animations only report their events and their end.</summary>
    public bool OnlyKeepsTime { get; set; }

    /// <summary>Called in every update, after the animations and before the bones are placed, for example to add aim and recoil.</summary>
    public Action? Posing { get; set; }

    public Bone? Bone(string name) => Rig.BoneNames.At(name) is >= 0 and var i ? bones[i] : null;
    public Slot? Slot(string name) => Rig.SlotNames.At(name) is >= 0 and var i ? slots[i] : null;

    /// <summary>Puts a picture into a slot, such as a weapon into the hand. Null removes the picture.</summary>
    public void Wear(string slot, string? picture)
    {
        if (Rig.IsStandIn) return;
        if (picture != null && Rig.Picture(Skin, slot, picture) == null)
            throw new KeyNotFoundException($"{Rig.Name} has no picture '{picture}' for its slot '{slot}'");
        slots[Rig.SlotNames.Find(slot)].Worn = picture;
        isStale = true;
    }

    /// <summary>Resets all slots to their pictures at rest: lost parts and the first weapon return. Skin and tracks stay.</summary>
    public void Restore()
    {
        foreach (var slot in slots) slot.Restore();
        isStale = true;
    }

    /// <param name="seconds">With 0, no time passes, but changes become visible.</param>
    public void Update(float seconds)
    {
        Advance(seconds);
        Pose(seconds, Posing);
    }

    /// <summary>Whether a point hits the character, in the skeleton's own coordinates. The shadow does not count.</summary>
    public bool Hits(Vector2 point)
    {
        foreach (var slot in ordered)
            if (!slot.IsShadow && slot.Hits(point)) return true;
        return false;
    }

    /// <summary>
    /// Shows changes since the last update. Does not call <see cref="Posing"/>, because its handler may advance something with each call,
    /// such as a recoil.
    /// </summary>
    internal void Refresh()
    {
        if (isStale) Pose(0, null);
    }

    void Pose(float seconds, Action? hook)
    {
        if (OnlyKeepsTime) return;
        foreach (var bone in bones) bone.Reset();
        foreach (var slot in slots) slot.Reset();
        var wanted = orderAtRest;
        foreach (var track in tracks)
        {
            if (track.IsIdle) continue;
            track.Apply(bones, slots);
            track.Animation?.Dress(track.Time, slots, ref wanted);
        }
        isStale = false;
        hook?.Invoke();

        foreach (var bone in bones) bone.Place(seconds);
        foreach (var slot in slots) slot.Find(Rig, Skin);
        if (wanted == order) return;
        order = wanted;
        for (var i = 0; i < order.Length; i++) ordered[i] = slots[order[i]];
    }

    /// <summary>Finds a parent or goal. The file lists them before the bones that need them, so that one pass places all.</summary>
    Bone? Earlier(string? name) => name == null ? null : bones[Rig.BoneNames.Find(name)]
        ?? throw new FormatException($"{Rig.Name}: '{name}' must stand before the bones that need it");
}
