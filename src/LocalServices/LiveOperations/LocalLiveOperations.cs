namespace Vorniks.LocalServices;

/// <summary>
/// Live values from "live_values.json": the file in assets/Services, overlaid by one in the player's folder. Both can be edited while the
/// game runs. They apply from the start, even without consent, because reading a file sends no data to anybody.
/// </summary>
public sealed partial class LocalLiveOperations : ILiveOperations
{
    public const string FileName = "live_values.json";

    readonly LiveValues setByHand = [];
    LiveValuesFile[] files = [];

    public void Configure(string appVersion, string appId, string key, bool isDevelopment)
    {
        var setup = World.Current.Setup;
        files = [new(Path.Combine(setup.AssetFolder, "Services", FileName)), new(Path.Combine(setup.PlayerFolder, FileName))];
        ReadChanges();
        KestruneSDK.Instance.StartRoutine(Watch());
    }

    /// <summary>Sets a value that takes priority over both files. It applies as soon as the call returns.</summary>
    public void Set(string variable, string key, object? value)
    {
        setByHand.Set(variable, key, value);
        Deliver();
    }

    public void ForceContentUpdate(Action? done)
    {
        ReadChanges();
        if (done != null) World.Current.Post(done);
    }

    // Checking the dates of two files takes microseconds and, unlike a FileSystemWatcher, needs no thread.
    IEnumerator<Wait> Watch()
    {
        while (!Simulation.IsOn)
        {
            yield return Wait.RealSeconds(2);
            ReadChanges();
        }
    }

    void ReadChanges()
    {
        var changed = false;
        foreach (var file in files) changed |= file.ReadIfChanged();
        if (changed) Deliver();
    }

    void Deliver()
    {
        LiveValues values = [];
        foreach (var file in files) values.Overlay(file.Values);
        values.Overlay(setByHand);
        LiveVariables.Instance.Deliver(values);
    }
}
