namespace Vorniks;

/// <summary>
/// Handles the purchase of a blessing. If shards are missing, the player is asked whether to pay with credits. If an offering is missing, a
/// message says so.
/// </summary>
static class BlessingPurchase
{
    /// <param name="rolled">Called when the offer holds a new blessing.</param>
    /// <param name="leavesForStore">Called when the player lacks both shards and credits, just before the store opens.</param>
    public static void Begin(BlessingOffer offer, Action rolled, Action leavesForStore)
    {
        if (offer.LacksOffering)
        {
            Sound.PlayInterfaceErrorSound();
            var message = $"{Locale.GetString("NO_OFFERING", offer.item.tier)}\n{Locale.GetString("OFFERING_SOURCE")}";
            Scene.confirmationWindow.ShowWithTitle(Locale.GetString("OFFERING"), message, infoOnly: true);
        }
        else if (offer.MissingShards == 0) Roll(withCredits: false);
        else
        {
            Sound.PlayInterfaceTapSound();
            Scene.shardsForCredits.Show(offer.MissingShards, pays =>
            {
                if (pays) Roll(withCredits: true);
                else leavesForStore();
            });
        }

        void Roll(bool withCredits)
        {
            if (offer.TryRoll(withCredits)) rolled();
            else Sound.PlayInterfaceErrorSound();
        }
    }
}
