/*
 * Fills a guild popup with one thumb for each member it is given, in the caller's order, and lets
 * a single flag choose both the title and the figures on the thumbs, so that the two agree.
 */
namespace Vorniks;

/// <summary>Lists all members who have taken lives in a hunt, or won cups for the next one.</summary>
public sealed class ChallengeContributorsList : BaseGuildPopup
{
    ScrollList container = null!;

    public static ChallengeContributorsList Spawn(List<GuildMember> contributors, bool cupContribution)
    {
        var popup = Open<ChallengeContributorsList>();
        // Replaces the title from Layout, which fits only the members who have taken lives.
        popup.window.Title.Key = cupContribution ? "HUNT_CUPS_TITLE" : "HUNT_CONTRIBUTORS";
        var figures = cupContribution ? GuildMemberThumb.Figures.Cups : GuildMemberThumb.Figures.Wins;
        foreach (var member in contributors) popup.container.Rows.Add(new GuildMemberThumb(figures)).Populate(member);
        return popup;
    }

    [Template("Hud/Guilds/Challenge/ChallengeContributorsList")]
    static Widget Layout(ChallengeContributorsList popup) => new Window("HUNT_CONTRIBUTORS")
    {
        Tall = true,
        Content = [popup.container = new ScrollList(), new HunterNote()],
    };
}
