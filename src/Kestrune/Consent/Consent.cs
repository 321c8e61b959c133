namespace Kestrune;

/// <summary>The player's answer to one question, yes or no. It is stored in the preferences.</summary>
public sealed class Consent(string key)
{
    bool hasConsent = Preferences.GetInt(key) != 0;
    Action? given;

    /// <summary>Each handler runs once: immediately if consent has been given, otherwise as soon as it is.</summary>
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

    /// <summary>Raised after every answer, even if it changes nothing.</summary>
    public event Action<bool>? OnChanged;

    /// <summary>True once the player has answered.</summary>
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
