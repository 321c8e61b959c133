namespace Vorniks;

/// <summary>Starts the services that every scene, sample and test relies on.</summary>
public static class CoreServices
{
    /// <summary>Called once, after the services outside the game, such as cloud storage, have been registered.</summary>
    public static void Start()
    {
        NumberLabel.DefaultFormat = static (value, into) => CommonUtils.FormatNumber(value, roundSmallNumbers: true, into);
        Locale.LoadLocale();
        Locale.SetLocale(LocaleFile.English);
        CommonUtils.LoadStrings();

        var onlineServices = SceneObject.Create("OnlineServices");
        onlineServices.SurvivesScenes = true;
        onlineServices.AddComponent<NetworkWatcher>();
        onlineServices.AddComponent<DLCManager>();
    }
}
