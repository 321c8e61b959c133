namespace Vorniks;

partial class Theme
{
    public const string EvolutionPoint = "hud/evolution_point", Mutagen = "hud/mutagen", RedPill = "hud/red_pill";

    /// <summary>
    /// The giant washing machine in which the hero evolves. Its layer "actor_1" shows the hero in the drum, and the elder beside it.
    /// </summary>
    public const string Chamber = "story/evolution_chamber";

    /// <summary>For the parts of a tree that the player has not reached yet.</summary>
    public static readonly Colour Dormant = Colour.Hex(0x6d6490);

    /// <summary>Brightens the grey picture of a node that the player can unlock next.</summary>
    public static readonly Colour Within = new(1.45f, 1.45f, 1.6f);

    public static TreeLook LookOf(ESTree tree) => tree switch
    {
        ESTree.Gunslinger => new("gunslinger", Title: Colour.Hex(0xffb45c), Strain1: Colour.Hex(0xff7a3c), Strain2: Colour.Hex(0xffe066)),
        ESTree.AutoFire => new("autofire", Title: Colour.Hex(0xb4f556), Strain1: Colour.Hex(0x4fe08a), Strain2: Colour.Hex(0xe4ff7a)),
        _ => new("support", Title: Colour.Hex(0xffa6e4), Strain1: Colour.Hex(0xff6ad5), Strain2: Colour.Hex(0x9fd8ff)),
    };

    /// <summary>The colour of the rays behind a god and the god's blessings.</summary>
    public static Colour GodColour(BlessingData.Type god) => god switch
    {
        BlessingData.Type.Legendary => Colour.Hex(0xffb40d),
        BlessingData.Type.Epic => Colour.Hex(0xcf10ff),
        BlessingData.Type.Uncommon => Colour.Hex(0x0060d4),
        _ => Colour.White,
    };

    /// <param name="Drawings">The part that the file names of the tree's drawings have in common.</param>
    /// <param name="Title">The colour of the tree's words, links and nodes.</param>
    /// <param name="Strain1">With <paramref name="Strain2"/>, the colours of the two strands of the tree's trunk.</param>
    public sealed record TreeLook(string Drawings, Colour Title, Colour Strain1, Colour Strain2)
    {
        public string Background => $"story/tree_{Drawings}_background";
        public string Banner => $"story/tree_{Drawings}_banner";
        public string Portrait => $"story/tree_{Drawings}_portrait";
    }
}
