namespace Vorniks;

/// <summary>A row in the ranking of a tournament or a live event. It is not as tall as other rows, so that more of them fit.</summary>
public sealed class LeaderboardEntry : RankingRow
{
    public const float CompactHeight = 78;

    public LeaderboardEntry() => (Height, MinHeight) = (CompactHeight, 0);

    public void SetEntryInfo(int rank, string playerName, int score) => Show(rank, playerName, $"{score}", Selected);

    public void SetIsCurrentPlayer(bool isCurrentPlayer)
    {
        Selected = isCurrentPlayer;
        NameLabel.Colour = ScoreLabel.Colour = isCurrentPlayer ? Colour.White : Theme.Rival;
    }

    public void SetEntryEmpty() => ShowEmpty();
}
