namespace Kestrune;

/// <summary>The player's consents, and the legal texts that explain them.</summary>
public static class ConsentHelper
{
    const string PrivacyPath = "privacy.txt", TermsPath = "terms.txt";
    public const string PrivacyResource = "ksprivacy", TermsResource = "ksterms";

    /// <summary>Consent to data collection. Without it, no event is uploaded, and neither live operations nor attribution start.</summary>
    public static Consent Data => Held.Data;

    /// <summary>Consent to targeted adverts. Adverts wait until the player has answered, with either yes or no.</summary>
    public static Consent AdTargeting => Held.AdTargeting;

    /// <summary>The downloaded text, or the one that came with the game; null if there is neither.</summary>
    public static string? PrivacyPolicy => LegalText(PrivacyResource);

    /// <inheritdoc cref="PrivacyPolicy"/>
    public static string? TermsAndConditions => LegalText(TermsResource);

    static string LegalUrl => KestruneSDKConfig.Current.LegalHost + "/";
    static State Held => Shared.Made<State>();

    /// <summary>Starts to download both texts for the current language.</summary>
    public static void LoadLegal()
    {
        LoadLegal(LegalUrl + PrivacyPath, PrivacyResource);
        LoadLegal(LegalUrl + TermsPath, TermsResource);
    }

    /// <summary>The text that came with the game, in the player's language if there is a translation.</summary>
    public static string? ShippedText(string name) => Texts.Table?.Find("legal/" + name) ?? Resources.Text("Texts/" + name);

    static string? LegalText(string name) => Held.Downloaded.GetValueOrDefault((name, Texts.Table?.Language)) ?? ShippedText(name);

    static void LoadLegal(string url, string name)
    {
        var language = Texts.Table?.Language;
        ApiRequest.Get(url)
            .OnTrue(text => Held.Downloaded[(name, language)] = text)
            .OnFalse(error => KSLogger.LogWarning("KSUserConsent was unable to load legal info: " + error.Message));
    }

    sealed class State
    {
        public readonly Consent Data = new("ks.data"), AdTargeting = new("ks.ads");
        public readonly Dictionary<(string Name, string? Language), string> Downloaded = [];
    }
}
