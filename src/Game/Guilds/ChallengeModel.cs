namespace Vorniks;

/// <summary>One stage of a boss hunt.</summary>
public sealed class ChallengeModel
{
    public string challengeID = "";
    /// <summary>Seconds that the boss lasts against the player's reference damage.</summary>
    public double bossLife;

    /// <summary>Seconds that the player's reference armour lasts against the boss.</summary>
    public double heroLife;

    /// <summary>The tier of equipment that the stage admits; 0 admits any.</summary>
    public int tier;

    /// <summary>The value of each rule, by its id.</summary>
    public Dictionary<string, double> rules = [];

    public List<UpgradableObject> GetChallengeItems(ItemType type) =>
        [.. InventoryManager.Instance.getUnlockedObjectsOfType(type, true).Where(item => tier == 0 || item.tier == tier)];
}
