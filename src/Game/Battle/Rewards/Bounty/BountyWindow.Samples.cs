/*
 * Sets up the poster in both of its modes, as samples with a prepared player.
 */
namespace Vorniks;

partial class BountyWindow
{
    [Sample("Bounty: wanted")]
    static void Wanted()
    {
        var poster = A.Player(bounty: 4).Opens<BountyWindow>();
        // Must come before Open, which shows the rule only for elements other than Common.
        Game.currentLevel!.boss!.monsterElement = ElementType.Fire;
        poster.Open(continuesByItself: false);
        var corner = poster.Object.Add(new Widget { Anchor = Anchor.BottomLeft, Margin = 40 });
        Templates.Instantiate<BountyPortrait>(corner).InitBountyPortrait();
    }

    [Sample("Bounty: caught")]
    static void Caught() => A.Player(bounty: 2).With(() => Game.autoContinue = true).Opens<BountyWindow>().EndLocation();
}
