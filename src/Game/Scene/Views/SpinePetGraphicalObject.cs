namespace Vorniks;

/// <summary>The minion on screen. None is made yet.</summary>
public sealed class SpinePetGraphicalObject : VKGraphicalObject
{
    public static SpinePetGraphicalObject? CreatePetGraphicalObject(string? skeleton, string? skin) => null;
}
