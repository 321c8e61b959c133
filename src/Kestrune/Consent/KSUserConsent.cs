/*
 * Forwards each member to ConsentHelper and keeps no state of its own, so handlers and answers are
 * shared with code that uses ConsentHelper directly.
 */
namespace Kestrune;

/// <summary>The data consent and the legal texts, for games that need nothing else.</summary>
public static class KSUserConsent
{
    public static event Action Given { add => ConsentHelper.Data.OnGiven += value; remove => ConsentHelper.Data.OnGiven -= value; }
    /// <summary>
    /// Unlike Given, a handler here stays attached and runs at every refusal, and never at the
    /// moment it is added.
    /// </summary>
    public static event Action Revoked { add => ConsentHelper.Data.OnRevoked += value; remove => ConsentHelper.Data.OnRevoked -= value; }

    public static event Action<bool> Changed
    {
        add => ConsentHelper.Data.OnChanged += value;
        remove => ConsentHelper.Data.OnChanged -= value;
    }

    public static bool HasConsent => ConsentHelper.Data.Value;
    public static string? PrivacyPolicy => ConsentHelper.PrivacyPolicy;
    public static string? TermsAndConditions => ConsentHelper.TermsAndConditions;

    public static void LoadLegal() => ConsentHelper.LoadLegal();
}
