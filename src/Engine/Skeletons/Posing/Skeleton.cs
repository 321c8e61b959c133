namespace Vorniks.Engine;

/// <summary>
/// One character on stage. Call Update each frame, then draw the pictures of DrawOrder. An update makes no garbage; callbacks
/// run within it.
/// </summary>
public sealed class Skeleton
{
    readonly Bone[] bones;
    readonly Slot[] slots;
    readonly int[] rest;
    readonly Slot[] ordered;
    readonly Tracks tracks = new();
    string skin = "";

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
        rest = Enumerable.Range(0, slots.Length).ToArray();
        ordered = [.. slots];
    }

    public Rig Rig { get; }
    public ReadOnlySpan<Bone> Bones => bones;

    /// <summary>From back to front.</summary>
    public ReadOnlySpan<Slot> DrawOrder => ordered;

    /// <summary>What the character wears, or the element it is of. "" is the plain one.</summary>
    public string Skin
    {
        get => skin;
        set => skin = value == "" || Rig.File.Skins.ContainsKey(value)
            ? value
            : throw new KeyNotFoundException($"{Rig.Name} has no skin '{value}'");
    }

    /// <summary>Called when an animation reaches one of its events, with the event's name.</summary>
    public Action<string>? Happened { get; set; }

    /// <summary>Called when all animations have moved the bones, and before these are placed: the game's own movements go here.</summary>
    public Action? Posing { get; set; }

    /// <summary>Null when the character has no such bone.</summary>
    public Bone? Bone(string name) => Rig.BoneNames.At(name) is >= 0 and var i ? bones[i] : null;

    /// <summary>Null when the character has no such slot.</summary>
    public Slot? Slot(string name) => Rig.SlotNames.At(name) is >= 0 and var i ? slots[i] : null;

    /// <summary>Puts a picture into a slot: a weapon into the hand. Null takes it away.</summary>
    public void Wear(string slot, string? picture)
    {
        if (picture != null && Rig.Picture(skin, slot, picture) == null)
            throw new KeyNotFoundException($"{Rig.Name} has no picture '{picture}' for its slot '{slot}'");
        slots[Rig.SlotNames.Find(slot)].Worn = picture;
    }

    /// <summary>
    /// Starts an animation on a track from 0 to 7, over those of lower tracks. What the track played before fades out beneath it.
    /// </summary>
    public Playback Play(int track, string animation, bool loop = false, float fade = .1f) =>
        tracks.Play(track, Rig.Animation(animation), loop, fade);

    public void Stop(int track, float fade = .1f) => tracks.Stop(track, fade);
    public void StopAll(float fade = .1f) => tracks.Stop(fade);

    /// <param name="seconds">0 shows at once what was changed.</param>
    public void Update(float seconds)
    {
        tracks.Advance(seconds, Happened);
        tracks.Fade(seconds);

        foreach (var bone in bones) bone.Reset();
        foreach (var slot in slots) slot.Reset();
        tracks.Apply(bones, slots);
        var order = rest;
        tracks.Dress(slots, ref order);
        Posing?.Invoke();

        foreach (var bone in bones) bone.Place(seconds);
        foreach (var slot in slots) slot.Find(Rig, skin);
        for (var i = 0; i < order.Length; i++) ordered[i] = slots[order[i]];
    }

    /// <summary>Whether a tap at this point, in the skeleton's own coordinates, meets the character; its shadow does not count.</summary>
    public bool Hits(Vector2 point)
    {
        foreach (var slot in ordered)
            if (slot.Name != "ground" && slot.Hits(point)) return true;
        return false;
    }

    /// <summary>The file lists parents and goals first, so that one pass places all.</summary>
    Bone? Earlier(string? name) => name == null ? null : bones[Rig.BoneNames.Find(name)]
        ?? throw new FormatException($"{Rig.Name}: '{name}' must stand before the bones that need it");
}
