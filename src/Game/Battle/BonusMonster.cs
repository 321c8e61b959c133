namespace Vorniks;

/// <summary>The alien that flies by with gold. It does not come yet.</summary>
public sealed class BonusMonster : VKGameEntity
{
    public bool isAlive;

    public override void InitializeObject() { }
    public void LoadBonusParameters(IReadOnlyList<CSVData> rows) { }
    public void Cleanup() => isAlive = false;
}
