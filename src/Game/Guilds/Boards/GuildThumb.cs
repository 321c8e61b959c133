/*
 * Wraps a RankingRow in something that can be pressed: Populate fills the row and remembers the
 * guild, and a tap opens the info panel for it.
 */
namespace Vorniks;

/// <summary>One guild on a leaderboard. Tapping it shows more about the guild.</summary>
public sealed class GuildThumb : Pressable
{
    readonly RankingRow row = new() { Height = 136, Emblem = { Width = 108, Height = 108 } };
    Guild? guild;

    public GuildThumb()
    {
        Add(row).Add(new Picture("hud/power", Theme.SmallIcon));
        Pressed = OnThumbClicked;
    }

    public void Populate(GuildLeaderboardEntry entry)
    {
        guild = entry.guild;
        // Without an active guild the right side is null, so the row is not marked as the player's
        // own.
        var isOwn = guild.id == Guilds.activeGuild?.id;
        row.Show(entry.rank, guild.name, Locale.NumberText(guild.totalPower), isOwn, GuildResources.GetShield(guild.shieldId));
    }

    public void OnThumbClicked()
    {
        // A tap before Populate has no guild to show and does nothing.
        if (guild == null) return;
        Sound.PlayInterfaceTapSound();
        GuildInfoPanel.Spawn(guild);
    }

    /// <summary>
    /// The row is not pressable itself, so it is told to follow the state of this widget.
    /// </summary>
    protected override void OnStateChanged() => row.Follow(this);
}
