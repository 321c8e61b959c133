namespace Vorniks;

/// <summary>What one opened chest holds: up to three rewards.</summary>
public sealed class Chest
{
    public List<BonusObject> chestItems = new(3);
}
