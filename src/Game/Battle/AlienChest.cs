namespace Vorniks;

/// <summary>What the alien leaves behind. None is dropped yet.</summary>
public sealed class AlienChest : Component
{
    public void Cleanup(float delay) { }
}
