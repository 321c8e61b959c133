namespace Vorniks;

/// <summary>What a store that takes play tokens knows of the player's. A store that takes money has none.</summary>
public interface IPurse
{
    int Tokens { get; }
}
