using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>Runs a world in a window until it is closed. A process can only have one window, on its first thread.</summary>
public sealed partial class GameWindow(World world)
{
    static readonly TimeSpan PatienceWithoutPicture = TimeSpan.FromSeconds(.4);

    readonly PageStore pages = new();
    readonly SignalPatience signals = new(TimeProvider.System);
    WindowPlace place;
    volatile bool wantsPicture;

    public string Title { get; init; } = "";

    /// <summary>The file in which the window's size and position are remembered; null to forget them.</summary>
    public string? PlaceFile { get; init; }

    /// <summary>How many steps are taken instead of one, to play through hours in minutes.</summary>
    public int Speed { get; init; } = 1;

    /// <summary>
    /// Draws slowly, without any of the renderer's optimisations: for graphics cards on which these cause faults, and to measure what they
    /// save.
    /// </summary>
    public bool IsPlain { get; init; }

    internal WindowPlace? FixedPlace { get; init; }
    internal bool WaitsForScreen { get; init; } = true;

    /// <summary>
    /// Runs the game, and disposes the world when the player, the game or a signal ends it. After a failure the world is abandoned instead,
    /// so that a state that may be broken is never saved.
    /// </summary>
    /// <param name="begin">Starts the game. It runs on another thread while the window opens, and so do the first steps of loading.</param>
    /// <exception cref="NoDisplayException"/>
    public void Run(Action begin)
    {
        NativeHeap.ReturnLargeBlocks();
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, AskToClose);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, AskToClose);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, AskToClose);
        TaskCompletionSource<int> canvasWidth = new();
        var beginning = Task.Factory.StartNew(() => Begin(begin, canvasWidth.Task), TaskCreationOptions.LongRunning);
        try
        {
            OpenAndPlay(beginning, canvasWidth);
            RememberPlace();
        }
        catch
        {
            // The other thread must have finished with the world before it is abandoned.
            wantsPicture = true;
            canvasWidth.TrySetCanceled();
            Task.WaitAny(beginning);
            world.Abandon();
            throw;
        }
    }

    void OpenAndPlay(Task beginning, TaskCompletionSource<int> canvasWidth)
    {
        Sdl.StartVideo(mustBeSeen: true);
        place = FixedPlace ?? WindowPlace.Choose(WindowPlace.Load(PlaceFile), Sdl.Screens());
        var (width, height) = Sdl.PixelsAt(place);
        canvasWidth.SetResult(CanvasFit.In(width, height).Width);
        using var display = new Display(place.Width, place.Height, WaitsForScreen);
        Sdl.Show(display.Window, Title, place);
        using var painter = new WindowPainter(display, pages, IsPlain);
        painter.WarmUp(canvasWidth.Task.Result);

        // Wait before showing the loading screen: one that only flashes up takes more time than it is worth.
        Task.WaitAny([beginning], PatienceWithoutPicture);
        wantsPicture = true;
        beginning.GetAwaiter().GetResult();
        world.Enter();
        Sdl.WatchForEndOfSession(End);
        Loop(display.Window, painter);
        End();
    }

    void End()
    {
        isClosing = true;
        world.Dispose();
    }

    void Begin(Action begin, Task<int> knownWidth)
    {
        GcSchedule.BeforeLoading();
        world.Enter();
        Shared.Set(pages);
        Shared.Made<FontLibrary>().OpensInBackground = true;
        Resources.ReadAhead(
            () => _ = Marked<TemplateAttribute>.In(world.Setup.Assemblies).Count(), () => _ = world.Setup.Clock.LocalTimeZone, Http.WarmUp);
        begin();
        var canvasWidth = knownWidth.Result;
        pages.FitTo(canvasWidth);
        do Step();
        while (world.IsLoading && !IsOver && !wantsPicture);

        // Rehearses the first frame, so that its glyphs are painted and its pages decoded before the graphics device is ready.
        var list = new DrawList { PixelsPerWorldUnit = canvasWidth / Camera.View.Width };
        world.Draw(list);
        list.Sort();
        for (var i = 0; i < list.Count; i++)
            if (list[i].Picture.Texture is not MemoryTexture) pages.Request(list[i].Picture.Texture);
    }

    void AskToClose(PosixSignalContext signal)
    {
        signal.Cancel = signals.HoldsBack();
        isClosing = true;
        Sdl.Send(new() { Kind = SdlEventKind.Quit });
    }

    void RememberPlace()
    {
        try
        {
            if (PlaceFile != null) place.Save(PlaceFile);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            world.Write(new(LogLevel.Error, $"The window's place was not kept: {fault.Message}", fault));
        }
    }
}
