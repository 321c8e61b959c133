namespace Kestrune;

public static class KSLocalData
{
    /// <summary>Returns the id that is stored in this preference, and creates one if there is none.</summary>
    public static string GetLocalGuidWithKey(string key)
    {
        if (!Preferences.Has(key)) Preferences.SetText(key, Guid.NewGuid().ToString());
        return Preferences.GetText(key);
    }
}
