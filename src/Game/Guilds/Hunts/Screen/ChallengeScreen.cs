namespace Vorniks;

/// <summary>The guild's page of the boss hunt. There is nothing to show yet.</summary>
public sealed class ChallengeScreen : IGuildSubScreen
{
    public bool adViewInProgress;

    public void OnAdVideoWatched() { }

    [Template("Hud/Guilds/Challenge/ChallengeScreen")]
    static Widget Layout(ChallengeScreen screen) => screen.Page(new EmptyNote("GUILD_ERROR_GE014", "hud/fight_boss") { Grow = 1 });
}
