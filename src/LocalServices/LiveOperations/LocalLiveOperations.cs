namespace Vorniks.LocalServices;

/// <summary>
/// Live values from "live_values.json": the one shipped in assets/Services, overlaid by one in the player's folder. Either may be
/// edited while the game runs.
/// </summary>
public sealed class LocalLiveOperations : ILiveOperations
{
    public const string FileName = "live_values.json";

    readonly LiveValues setByHand = [];
    LiveValuesFile[] files = [];

    public void Start()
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

    // A look at two dates costs microseconds and, unlike a watcher of the system, needs no thread.
    IEnumerator<Wait> Watch()
    {
        while (true)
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
