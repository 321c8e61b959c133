namespace Vorniks;

/// <summary>A guild as the server describes it. None can be joined yet.</summary>
public sealed class Guild
{
    /// <summary>Of boss hunts, not shown to the player yet.</summary>
    public readonly List<BossHuntReward> pendingRewards = [];

    public ChatChannel? chat;
}
