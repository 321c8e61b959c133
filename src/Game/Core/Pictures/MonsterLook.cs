namespace Vorniks;

/// <summary>The look of a monster in the monsters table.</summary>
/// <param name="Character">The name of the monster's rig.</param>
/// <param name="Skin">The skin of the rig, such as an element, or "" for its default look.</param>
public sealed record MonsterLook(string Character, string Skin, Sprite? Portrait)
{
    /// <summary>A shipped rig is read when it is first needed.</summary>
    public Rig Rig { get => field ?? Rigs.Get(Character); init; }

    public SkeletonView NewView() => new(Rig) { Skeleton = { Skin = Skin } };
}
