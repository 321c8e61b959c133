namespace Vorniks;

partial class Theme
{
    public const string EvolutionPoint = "hud/evolution_point", Mutagen = "hud/mutagen", RedPill = "hud/red_pill";

    /// <summary>The place where the hero evolves. Its layer "actor_1" shows him in the wash.</summary>
    public const string Chamber = "story/evolution_chamber";

    /// <summary>The parts of a tree that are not reached yet.</summary>
    public static readonly Colour Dormant = Colour.Hex(0x6d6490);

    /// <summary>Brightens the grey picture of a node that could be the next.</summary>
    public static readonly Colour Within = new(1.45f, 1.45f, 1.6f);

    public static TreeLook LookOf(ESTree tree) => tree switch
    {
        ESTree.Gunslinger => new("gunslinger", Title: Colour.Hex(0xffb45c), Strain1: Colour.Hex(0xff7a3c), Strain2: Colour.Hex(0xffe066)),
        ESTree.AutoFire => new("autofire", Title: Colour.Hex(0xb4f556), Strain1: Colour.Hex(0x4fe08a), Strain2: Colour.Hex(0xe4ff7a)),
        _ => new("support", Title: Colour.Hex(0xffa6e4), Strain1: Colour.Hex(0xff6ad5), Strain2: Colour.Hex(0x9fd8ff)),
    };

    /// <summary>For the rays behind a god and behind what he gives.</summary>
    public static Colour GodColour(BlessingData.Type god) => god switch
    {
        BlessingData.Type.Legendary => Colour.Hex(0xffb40d),
        BlessingData.Type.Epic => Colour.Hex(0xcf10ff),
        BlessingData.Type.Uncommon => Colour.Hex(0x0060d4),
        _ => Colour.White,
    };

    /// <param name="Drawings">The middle of the names of its drawings.</param>
    /// <param name="Title">For its words, its links and its nodes.</param>
    /// <param name="Strain1">With <paramref name="Strain2"/> the two strands of its trunk.</param>
    public sealed record TreeLook(string Drawings, Colour Title, Colour Strain1, Colour Strain2)
    {
        public string Background => $"story/tree_{Drawings}_background";
        public string Banner => $"story/tree_{Drawings}_banner";
        public string Portrait => $"story/tree_{Drawings}_portrait";
    }
}
