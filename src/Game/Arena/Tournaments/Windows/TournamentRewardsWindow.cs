/*
 * Lists the arena's reward tiers in a tall, scrolling popup. The number of entries is settled when
 * Layout runs; Show opens the window and then only refreshes the entries.
 */
namespace Vorniks;

/// <summary>The prizes for every rank.</summary>
public sealed class TournamentRewardsWindow : Popup
{
    RewardsModule rewardsModule = null!;

    protected override bool IsKept => true;

    [Template("Hud/TournamentRewardsWindow")]
    static Widget Layout(TournamentRewardsWindow screen) => new Window("ARENA_ALL_REWARDS")
    {
        Tall = true,
        Content =
        [
            new ScrollList { Content = [screen.rewardsModule = new(Arena.GetRewardTiersNumber(), bigEntries: true)] },
        ],
    };

    public void Show()
    {
        window.Show();
        rewardsModule.RefreshRewards();
    }
}
