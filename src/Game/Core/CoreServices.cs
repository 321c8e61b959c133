namespace Vorniks;

/// <summary>What every scene, sample and test can count on from its first step.</summary>
public static class CoreServices
{
    /// <summary>Once, after the services of the outside world have been handed in.</summary>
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
