namespace Vorniks;

/// <summary>The three top contributors, and a button that lists them all. Hidden while there are none.</summary>
public sealed class TopContributors : Column
{
    const int Places = 3;
    const float RowHeight = 152;

    readonly GuildMemberThumb[] thumbs = new GuildMemberThumb[Places];
    readonly Button seeAll;
    readonly bool ofCups;
    List<GuildMember> members = [];

    public TopContributors(string titleKey, bool ofCups)
    {
        (this.ofCups, Gap) = (ofCups, 6);
        seeAll = new Button("HUNT_SEE_ALL", Hue.Violet)
        {
            MinHeight = Theme.TouchHeight, Anchor = Anchor.Centre, Label = { Style = Theme.SmallLabel }, Pressed = OnViewContributors,
        };
        Add(new Row { Gap = Theme.Gap, Children = [new Divider(titleKey) { Grow = 1 }, seeAll] });
        var figures = ofCups ? GuildMemberThumb.Figures.Cups : GuildMemberThumb.Figures.Wins;
        for (var i = 0; i < Places; i++) thumbs[i] = Add(new GuildMemberThumb(figures) { Height = RowHeight });
    }

    public void Show(List<GuildMember> members)
    {
        this.members = members;
        Active = members.Count > 0;
        seeAll.Active = members.Count > Places;
        foreach (var (place, thumb) in thumbs.Index())
        {
            thumb.Active = place < members.Count;
            if (thumb.Active) thumb.Populate(members[place]);
        }
    }

    public void OnViewContributors()
    {
        Sound.PlayInterfaceTapSound();
        ChallengeContributorsList.Spawn(members, ofCups);
    }
}
