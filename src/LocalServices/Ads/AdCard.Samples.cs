/*
 * Opens sample adverts at chosen moments: still running after 2 seconds, watched after 6, because
 * an advert lasts 5, and closed early.
 */
namespace Vorniks.LocalServices;

partial class AdCard
{
    [Sample("Outside: advert", 3, 2f)]
    [Sample("Outside: advert, watched", 4, 6f)]
    static void Watching(Headless game, int advert, float seconds)
    {
        A.Player().Plays();
        Show(advert, rewards: true, _ => { });
        game.Play(seconds);
    }

    [Sample("Outside: advert, closed early")]
    static void Leaving(Headless game)
    {
        // One second is too short to earn the reward, so the tap below opens the question instead
        // of closing the card.
        Watching(game, advert: 7, seconds: 1);
        game.Tap("Close advert");
    }
}
