namespace Vorniks;

/// <summary>A large chip for the player's cups.</summary>
sealed class CupsChip : Chip
{
    public CupsChip() : base(icon: "hud/cup")
    {
        Height = 84;
        Icon.Width = 96;
        Icon.Height = 96;
        Label.Style = Theme.Number;
    }
}
