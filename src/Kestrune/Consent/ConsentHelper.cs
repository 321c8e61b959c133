namespace Kestrune;

/// <summary>What the player has agreed to, and the texts that say it.</summary>
public static class ConsentHelper
{
    const string PrivacyResource = "ksprivacy", TermsResource = "ksterms";

    public static Consent Data { get; } = new("ks.data");

    /// <summary>Null when it is missing.</summary>
    public static string? PrivacyPolicy => LegalText(PrivacyResource);

    /// <inheritdoc cref="PrivacyPolicy"/>
    public static string? TermsAndConditions => LegalText(TermsResource);

    /// <summary>No host offers newer texts yet, so those that came with the game hold.</summary>
    public static void LoadLegal() { }

    /// <summary>In the player's language where the game has it translated.</summary>
    static string? LegalText(string name) => Texts.Table?.Find("legal/" + name) ?? Resources.Text("Texts/" + name);
}
