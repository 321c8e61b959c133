namespace Vorniks.LocalServices;

/// <summary>
/// Live values from "live_values.json": the one shipped in assets/Services, overlaid by one in the player's folder. Either may be
/// edited while the game runs. They count from the start, consent or not: reading a file tells nobody anything.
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

    /// <summary>Wins over both files, and is in force when the call returns.</summary>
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

    // A look at two dates costs microseconds and, unlike a watcher of the system, needs no thread.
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
