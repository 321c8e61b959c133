namespace Vorniks;

/// <summary>The questions and refusals on the way to a roll, for the first one and for every further one.</summary>
static class BlessingPurchase
{
    /// <param name="rolled">The offer holds a new blessing.</param>
    /// <param name="leavesForStore">The player lacks shards and credits, and the store is about to open.</param>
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
