namespace Vorniks;

/// <summary>A gift from another member that the player has not claimed yet.</summary>
public sealed class GuildGift
{
    public const int BundleSize = 5;

    public readonly int id;
    public readonly BonusObject? obj;
    public readonly string senderId;

    /// <summary>In local time.</summary>
    public readonly DateTime expiryTime;

    public GuildGift(JsonData data)
    {
        id = data.NeedInt("id");
        obj = RewardOf(data.Need("item"));
        senderId = data.Need("item").NeedText("sender");
        try
        {
            expiryTime = data.NeedHttpDate("expires_at");
        }
        catch (InvalidDataException fault)
        {
            Log.Warning("[GuildGift] Could not parse expiry time: " + fault.Message);
        }
    }

    /// <summary>Null for a kind of reward that this game does not know.</summary>
    public static BonusObject? RewardOf(JsonData item) => Reward(item.NeedInt("type"), item.NeedFlag("isBundle"));

    /// <inheritdoc cref="RewardOf"/>
    public static BonusObject? Reward(long type, bool isBundle) =>
        type is > 0 and < int.MaxValue && Enum.IsDefined((BonusType)type)
            ? BonusObject.Spawn((BonusType)type, isBundle ? BundleSize : 1)
            : null;

    /// <summary>Grants the content of a gift, to the giver as well as the receiver. Mystery chests open at once.</summary>
    public static void Unwrap(BonusObject reward)
    {
        var (type, count) = (reward.bonusType, (int)reward.bonusNumber);
        Bonuses.Collect(reward, false, true);
        if (type == BonusType.MysteryChest) Scene.OpenChests(type, count, "guild_gift");
        Analytics.SendGuildGiftOpenEvent(reward);
    }

    public void Grant()
    {
        if (obj == null) Log.Warning("[GuildGift] Cannot grant gift that is not well defined.");
        else Unwrap(obj);
    }

    public string GetSenderName(Guild guild) =>
        Locale.GetString("GUILD_GIFTS_SENDER",
            OutsideText.Yellow(guild.GetMemberById(senderId)?.nickname ?? Locale.GetString("GUILD_UNKNOWN")));

    public TimeSpan GetRemainingTime() => Clock.Until(expiryTime);
    public bool IsExpired() => expiryTime < Clock.Now;
}
