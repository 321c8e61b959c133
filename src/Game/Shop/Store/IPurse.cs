namespace Vorniks;

/// <summary>The player's play tokens, for a store that takes them. A store that takes real money does not provide this.</summary>
public interface IPurse
{
    int Tokens { get; }
}
