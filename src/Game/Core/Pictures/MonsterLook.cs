namespace Vorniks;

/// <summary>What a monster of the table looks like.</summary>
/// <param name="Character">The name of its rig.</param>
/// <param name="Skin">The element that it wears in place of its drawing's own, or "".</param>
public sealed record MonsterLook(string Character, string Skin, Sprite? Portrait)
{
    /// <summary>A shipped one is read when it is first asked for.</summary>
    public Rig Rig { get => field ?? Rigs.Get(Character); init; }

    public SkeletonView NewView() => new(Rig) { Skeleton = { Skin = Skin } };
}
