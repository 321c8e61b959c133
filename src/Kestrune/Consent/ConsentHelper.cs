namespace Kestrune;

/// <summary>What the player has agreed to, and the texts that say it.</summary>
public static class ConsentHelper
{
    const string PrivacyResource = "ksprivacy", TermsResource = "ksterms";

    public static Consent Data { get; } = new("ks.data");

    /// <summary>Null when it is missing.</summary>
    public static string? PrivacyPolicy => Resources.Text("Texts/" + PrivacyResource);

    /// <inheritdoc cref="PrivacyPolicy"/>
    public static string? TermsAndConditions => Resources.Text("Texts/" + TermsResource);

    /// <summary>No host offers newer texts yet, so those that came with the game hold.</summary>
    public static void LoadLegal() { }
}
