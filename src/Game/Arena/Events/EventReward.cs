namespace Vorniks;

/// <summary>A reward of a live event, for reaching a number of points or for a range of final ranks.</summary>
public sealed class EventReward : IComparable<EventReward>
{
    public enum Type { Invalid, Threshold, Rank }

    public Type type;
    public int threshold, minRank, maxRank;
    public List<BonusObject> rewards = [];
    public EventBadge badge;

    EventReward() { }

    /// <summary>
    /// Reads the back end's description. Throws if something is missing, or if this game does not know the kind of reward.
    /// </summary>
    public EventReward(JsonData json)
    {
        ParseType(json);
        rewards = [.. json.NeedItems("rewards").Select(ParseReward)];
    }

    public static EventReward Make(int threshold, string itemId, BonusType bonusType, int amount) =>
        new() { type = Type.Threshold, threshold = threshold, rewards = [Bonus(bonusType, amount, itemId)] };

    public static EventReward Make(int minRank, int maxRank) => new() { type = Type.Rank, minRank = minRank, maxRank = maxRank };

    public int CompareTo(EventReward? other) => (type, other?.type) switch
    {
        (Type.Rank, Type.Rank) => minRank.CompareTo(other!.minRank),
        (Type.Threshold, Type.Threshold) => threshold.CompareTo(other!.threshold),
        _ => throw new InvalidOperationException("Cannot use an invalid event as a comparand."),
    };

    public bool IsWon(GameEvent gameEvent) => type switch
    {
        Type.Threshold => gameEvent.GetPlayerScore() >= threshold,
        Type.Rank => gameEvent.GetPlayerRank() >= minRank && gameEvent.GetPlayerRank() <= maxRank,
        _ => false,
    };

    public string GetBracketString() => (minRank, maxRank) switch
    {
        (1, 1) => Locale.GetString("EVENT_CHAMPION"),
        _ when minRank == maxRank => $"RANK {minRank}",
        _ => Locale.GetString("EVENT_TOP", maxRank),
    };

    /// <summary>Replaces an item that the player already owns with another reward, by default legendary chests.</summary>
    public void CheckForBackupReward()
    {
        if (rewards is not [{ bonusType: BonusType.Object or BonusType.Artefact } item, ..]) return;
        if (Inventory.GetInventoryItem(item.inventoryItemId) is not { IsUnlocked: true }) return;

        var backup = Bonuses.BonusTypeFromBonusString(Remote.GetLTEParameter<string>("backup_reward_type"));
        if (backup != BonusType.Invalid) rewards[0] = Bonus(backup, Remote.GetLTEParameter<int>("backup_reward_number"));
    }

    void ParseType(JsonData json)
    {
        type = json.NeedText("type") switch { "threshold" => Type.Threshold, "rank" => Type.Rank, _ => Type.Invalid };
        badge = GameEventBadges.GetBadge(json["badge"].Text);
        if (type == Type.Threshold) threshold = json.NeedInt("threshold");
        if (type != Type.Rank) return;
        var ranks = json.NeedText("rank").Split('-', 2);
        if (!int.TryParse(ranks[0], out minRank) || !int.TryParse(ranks[^1], out maxRank))
            throw new InvalidDataException("\"rank\" is not a number or two.");
    }

    static BonusObject ParseReward(JsonData json)
    {
        var key = json.NeedText("type");
        var kind = Bonuses.BonusTypeFromBonusString(key);
        if (kind == BonusType.Invalid) throw new InvalidDataException("Invalid event reward type: " + key);
        return Bonus(kind, json["count"].Int ?? 0, kind is BonusType.Object or BonusType.Artefact ? json.NeedText("name") : "");
    }

    static BonusObject Bonus(BonusType kind, int amount, string itemId = "") =>
        new() { bonusType = kind, bonusNumber = amount, inventoryItemId = itemId, isStaticBonus = true };
}
