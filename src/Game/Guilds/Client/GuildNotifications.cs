namespace Vorniks;

/// <summary>The number on the badge of the guild button: how many things are waiting for the player in the guild.</summary>
public sealed class GuildNotifications
{
    Guild? guild;

    public int count { get; private set; }

    /// <param name="next">The player's new guild, with its chat already open, or null.</param>
    public void Bind(Guild? next)
    {
        if (guild != null)
        {
            guild.onPendingRequestChanged -= CountNotifications;
            guild.onBossHuntRewardsChanged -= CountNotifications;
            guild.onGiftsChanged -= CountNotifications;
            guild.chat?.onReadStatusRefreshed -= CountNotifications;
        }
        guild = next;
        count = 0;
        if (guild == null) return;
        guild.onPendingRequestChanged += CountNotifications;
        guild.onBossHuntRewardsChanged += CountNotifications;
        guild.onGiftsChanged += CountNotifications;
        guild.chat?.onReadStatusRefreshed += CountNotifications;
        CountNotifications();
    }

    public void CountNotifications()
    {
        if (guild == null) Log.Warning("[GuildNotifications] Cannot count notifications. No guild set.");
        else count = guild.pendingRequests.Count + guild.pendingRewards.Count + guild.pendingGifts.Count
            + (guild.chat?.unseenMessages ?? 0);
    }
}
