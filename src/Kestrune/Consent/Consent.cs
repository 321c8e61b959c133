namespace Kestrune;

/// <summary>A yes or no of the player, kept in the preferences.</summary>
public sealed class Consent(string key)
{
    public bool Value
    {
        get => Preferences.GetInt(key) != 0;
        set => Preferences.SetInt(key, value ? 1 : 0);
    }
}
