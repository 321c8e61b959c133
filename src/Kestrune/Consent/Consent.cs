namespace Kestrune;

/// <summary>A yes or no of the player, kept in the preferences.</summary>
public sealed class Consent(string key)
{
    bool hasConsent = Preferences.GetInt(key) != 0;
    Action? given;

    /// <summary>A handler runs once: at once if the consent is given, and else when it is.</summary>
    public event Action OnGiven
    {
        add
        {
            if (hasConsent) value();
            else given += value;
        }
        remove => given -= value;
    }

    public event Action? OnRevoked;

    /// <summary>After every answer, also one that changes nothing.</summary>
    public event Action<bool>? OnChanged;

    /// <summary>The player has answered.</summary>
    public bool IsSet { get; private set; } = Preferences.Has(key);

    public bool Value
    {
        get => hasConsent;
        set
        {
            (hasConsent, IsSet) = (value, true);
            Preferences.SetInt(key, value ? 1 : 0);
            var handlers = value ? given : OnRevoked;
            if (value) given = null;
            handlers?.Invoke();
            OnChanged?.Invoke(value);
        }
    }
}
