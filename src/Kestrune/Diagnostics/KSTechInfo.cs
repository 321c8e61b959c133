namespace Kestrune;

/// <summary>Keeps figures about speed and memory in the analytics state "tech".</summary>
public sealed class KSTechInfo : Component
{
    public const float UpdateRate = 120;

    Routine? refresh;

    // Storing the figures allocates memory, so they wait here until the state is read.
    (float ResponseTime, long Memory, int Fps)? measured;

    public int AverageFPS => Time.Real > 0 ? (int)Math.Round(Time.Frame / Time.Real) : 0;

    /// <summary>In megabytes.</summary>
    public long UsedMemory => GC.GetTotalMemory(forceFullCollection: false) >> 20;

    public KSDataState TechState
    {
        get
        {
            StoreMeasured();
            return KestruneSDK.States[KSDataState.STATE_TECH];
        }
    }

    public bool Refreshes
    {
        get => refresh != null;
        set
        {
            if (!value) refresh?.Stop();
            refresh = value ? refresh ?? StartRoutine(Refresh()) : null;
        }
    }

    protected override void OnStarted()
    {
        // A desktop does not report how much memory its graphics card has.
        TechState.Set(postChanges: false,
            "tech_ks_response_time", ApiRequestDEPRECATED.LastKsResponseTime, "tech_memory_used", UsedMemory,
            "tech_max_ram", Device.MemoryMegabytes, "tech_max_video", 0,
            "tech_fps_average", AverageFPS, "tech_fps_target", Time.StepsPerSecond);
        KestruneSDK.States.StoreWillCapture += StoreMeasured;
        Refreshes = !World.Current.IsUnseen;
    }

    IEnumerator<Wait> Refresh()
    {
        while (true)
        {
            yield return Wait.RealSeconds(UpdateRate);
            measured = (ApiRequestDEPRECATED.LastKsResponseTime, UsedMemory, AverageFPS);
        }
    }

    void StoreMeasured()
    {
        if (measured is not var (responseTime, memory, fps)) return;
        measured = null;
        TechState.Set(postChanges: false, "tech_ks_response_time", responseTime, "tech_memory_used", memory, "tech_fps_average", fps);
    }
}
