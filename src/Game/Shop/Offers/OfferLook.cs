namespace Vorniks;

/// <summary>The window, the texts and the picture of a special offer.</summary>
/// <param name="Template">The last part of the path of the offer's window template.</param>
sealed record OfferLook(string Template, string TitleKey, string TextKey, string Poster)
{
    public static OfferLook Of(string productKey) => productKey switch
    {
        "specialoffer2" => Named("ArenaOffer", "ARENA", "arena"),
        "offertier2" or "offertier3" or "offertier4" when productKey[^1] is var tier =>
            Named($"TierOffer{tier}", $"TIER{tier}", $"tier_{tier}"),
        _ when Store.IsStarterPack(productKey) => Named("StarterOffer", "STARTER", "starter"),
        _ => Named("XMassOffer", "XMAS", "winter"),
    };

    static OfferLook Named(string template, string textKey, string poster) =>
        new(template, $"OFFER_{textKey}_TITLE", $"OFFER_{textKey}_TEXT", "offers/" + poster);
}
