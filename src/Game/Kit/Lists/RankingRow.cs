namespace Vorniks;

/// <summary>One line of a leaderboard: place, an optional picture, name and score.</summary>
public class RankingRow : ListRow
{
    public const float RowHeight = 104;

    public RankingRow()
    {
        Height = RowHeight;
        Padding = (24, 0, 32, 4);
        Gap = Theme.Gap;
        RankLabel = Add(new Label(Theme.Number) { Width = 124 });
        Emblem = Add(new Picture(null, Theme.Icon) { Active = false });
        // Players type these names, so anything in them that looks like a tag must be shown as it is.
        NameLabel = Add(new Label(Theme.Label) { Grow = 1, Align = TextAlign.Left, Rich = false });
        ScoreLabel = Add(new Label(Theme.Number) { MinWidth = 120, Align = TextAlign.Right });
    }

    public Label RankLabel { get; }
    public Picture Emblem { get; }
    public Label NameLabel { get; }
    public Label ScoreLabel { get; }

    /// <param name="isOwn">True for the line of the player or the player's guild.</param>
    /// <param name="emblem">A portrait or a shield.</param>
    public void Show(int rank, string name, string score, bool isOwn = false, Sprite? emblem = null)
    {
        RankLabel.Text = $"{rank}.";
        NameLabel.Text = name;
        ScoreLabel.Text = score;
        RankLabel.Colour = Theme.RankColour(rank);
        (Emblem.Sprite, Emblem.Active) = (emblem, emblem != null);
        Selected = isOwn;
    }

    /// <summary>Shows a rank that nobody holds.</summary>
    public void ShowEmpty()
    {
        RankLabel.Text = NameLabel.Text = ScoreLabel.Text = "";
        Emblem.Active = Selected = false;
    }
}
