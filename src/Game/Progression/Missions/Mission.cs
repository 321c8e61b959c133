namespace Vorniks;

public sealed class Mission
{
    /// <summary>The shown level at which its feature opens.</summary>
    public int unlockLevel;
}
