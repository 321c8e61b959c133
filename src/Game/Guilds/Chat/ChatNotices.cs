using static Vorniks.OutsideText;

namespace Vorniks;

/// <summary>Marks the beginning of a guild's chat. Written by the back end.</summary>
public sealed class ChatSentinel(JsonData node) : IChatElement(node)
{
    public const string Type = "sentinel";

    protected override (string, object)[] Children => [("type", Type)];
}

/// <summary>Says that somebody has joined, left or got another role. Written by the back end.</summary>
public sealed class ChatGuildActivity(JsonData node) : IChatElement(node)
{
    public enum Event { PlayerJoined, PlayerLeft, PlayerKicked, PlayerPromoted, PlayerDemoted }

    public const string Type = "guild_activity";

    public readonly Event guildEvent = (Event)node.NeedLong("guildEvent");
    public readonly string? userId = TextOf(node, "userId"), nickname = TextOf(node, "nickname");

    protected override (string, object)[] Children =>
        [("type", Type), ("guildEvent", (int)guildEvent), ("userId", userId ?? ""), ("nickname", nickname ?? "")];

    public string GetMessage() => guildEvent switch
    {
        Event.PlayerJoined => Tell("GUILD_CHAT_JOINED"),
        Event.PlayerLeft => Tell("GUILD_CHAT_LEFT"),
        Event.PlayerKicked => Tell("GUILD_CHAT_KICKED"),
        Event.PlayerPromoted => Tell("GUILD_CHAT_PROMOTED"),
        Event.PlayerDemoted => Tell("GUILD_CHAT_DEMOTED"),
        _ => "",
    };

    string Tell(string key) => Locale.GetString(key, Yellow(Name(nickname)));
}

/// <summary>Says that a hunt has begun, and how much easier the guild's cups have made it. Written by the back end.</summary>
public sealed class ChatBossHuntStarted(JsonData node) : IChatElement(node)
{
    public const string Type = "boss_hunt_started";

    public readonly long arenaBonusHours = node.NeedLong("arenaBonusHours"), arenaBonusLives = node.NeedLong("arenaBonusLives");

    protected override (string, object)[] Children =>
        [("type", Type), ("arenaBonusHours", arenaBonusHours), ("arenaBonusLives", arenaBonusLives)];

    public string GetMessage() => Locale.GetString("GUILD_BOSS_HUNT_PROGRESS") + (arenaBonusHours > 0 || arenaBonusLives > 0
        ? " " + Locale.GetString("GUILD_BOSS_HUNT_PROGRESS2", arenaBonusHours, arenaBonusLives)
        : "");
}

/// <summary>Says that an officer has chosen the difficulty of the next hunt.</summary>
public sealed class ChatBossHuntTierChange : IChatElement
{
    public const string Type = "boss_hunt_change";

    public readonly string? userId, nickname;
    public readonly long newTier;

    public ChatBossHuntTierChange(string userId, string nickname, long newTier)
    {
        this.userId = userId;
        this.nickname = nickname;
        this.newTier = newTier;
    }

    public ChatBossHuntTierChange(JsonData node) : base(node)
    {
        userId = TextOf(node, "userId");
        nickname = TextOf(node, "nickname");
        newTier = node.NeedLong("newTier");
    }

    protected override (string, object)[] Children =>
        [("type", Type), ("userId", userId ?? ""), ("nickname", nickname ?? ""), ("newTier", newTier)];

    public string GetMessage(Guild? guild) => Locale.GetString("GUILD_CHAT_BH_TIER_CHANGE",
        Yellow(Name(guild?.GetMemberById(userId)?.nickname ?? nickname)), Yellow(Locale.GetString("TIER_PARAMETER", newTier)));
}

/// <summary>Says that the guild has won a hunt.</summary>
public sealed class ChatBossHuntEvent : IChatElement
{
    public const string Type = "boss_hunt_success";

    /// <summary>The bonus that was won, in percent.</summary>
    public readonly double value;

    /// <summary>An <see cref="ItemType"/>.</summary>
    public readonly long typeBonus;
    public readonly bool isLongForm;

    public ChatBossHuntEvent(double value, long typeBonus)
    {
        this.value = value;
        this.typeBonus = typeBonus;
        isLongForm = CommonUtils.GetRandomChance() < 10;
    }

    public ChatBossHuntEvent(JsonData node) : base(node)
    {
        if (node.Need("value").Number is { } percent) value = percent;
        else Log.Warning("[ChatBossHuntEvent] Unknown value type: " + node["value"]);
        typeBonus = node.NeedLong("bonus_type");
        isLongForm = node.NeedFlag("is_long_form");
    }

    protected override (string, object)[] Children =>
        [("type", Type), ("value", value), ("bonus_type", typeBonus), ("is_long_form", isLongForm)];

    public string GetMessage() =>
        Locale.GetString("GUILD_MESSAGE_BH_SUCCESS") + (isLongForm ? $"\n{Locale.GetString("GUILD_MESSAGE_BH_SUCCESS_2")}\n" : "");
}

/// <summary>Says that a member has bought a gift for the whole guild.</summary>
public sealed class ChatGuildGift : IChatElement
{
    public const string Type = "guild_gift";

    public readonly string? userId;

    /// <summary>A <see cref="BonusType"/>.</summary>
    public readonly long type;
    public readonly bool isBundle;

    /// <summary>Creates a notice that the player has just given a gift.</summary>
    public ChatGuildGift(BonusType bType, bool isBundle)
    {
        userId = Arena.userID;
        type = (long)bType;
        this.isBundle = isBundle;
    }

    public ChatGuildGift(JsonData node) : base(node)
    {
        userId = TextOf(node, "userId");
        type = node.NeedLong("gift_type");
        isBundle = node.NeedFlag("is_bundle");
    }

    protected override (string, object)[] Children =>
        [("type", Type), ("userId", userId ?? ""), ("gift_type", type), ("is_bundle", isBundle)];

    public string GetMessage()
    {
        var giver = Guilds.activeGuild?.GetMemberById(userId)?.nickname ?? $" {Locale.GetString("GUILD_UNKNOWN")} ";
        var gift = GuildGift.Reward(type, isBundle) is { } reward ? CommonUtils.GetBonusObjectNameLocalized(reward, true) : "";
        return Locale.GetString("GUILD_GIFTS_CHAT_MESSAGE", Yellow(giver), Yellow(gift));
    }
}
