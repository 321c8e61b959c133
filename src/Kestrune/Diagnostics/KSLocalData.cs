namespace Kestrune;

public static class KSLocalData
{
    /// <summary>The id under this preference; one is made when there is none.</summary>
    public static string GetLocalGuidWithKey(string key)
    {
        if (!Preferences.Has(key)) Preferences.SetText(key, Guid.NewGuid().ToString());
        return Preferences.GetText(key);
    }
}
