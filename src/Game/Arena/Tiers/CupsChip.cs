namespace Vorniks;

/// <summary>A large chip for the player's cups.</summary>
sealed class CupsChip : Chip
{
    public CupsChip() : base(icon: "hud/cup") => (Height, Icon.Width, Icon.Height, Label.Style) = (84, 96, 96, Theme.Number);
}
