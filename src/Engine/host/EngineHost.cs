using System.Diagnostics;

namespace FleetEngine;

/// <summary>
/// The running engine: owns the services and runs frames. Only one can exist per process, and it must be used on the main
/// thread. Frames follow the system clock (<see cref="RunRealTime"/>) or have a fixed duration (<see cref="RunFrames"/>).
/// </summary>
public sealed partial class EngineHost : IDisposable
{
    private static EngineHost? current;

    private readonly List<Action>[] callbacksByPhase =
        [.. Enum.GetValues<FramePhase>().Select(static _ => new List<Action>())];

    private readonly List<IDisposable> ownedServices = [];
    private readonly SynchronizationContext? previousContext = SynchronizationContext.Current;
    private GlyphAtlas? glyphs;
    private bool hasStarted;

    public EngineHost(EngineServices services)
    {
        if (current is not null)
        {
            throw new InvalidOperationException("Another engine is already running in this process.");
        }

        current = this;
        Services = services;
        MainThread.UseCurrentThread();
        Clock.Reset();
        Scenes.Reset();
        ApplicationAssets.Begin(services.Folders.Package);
        App.Reset();
        ScreenOptions.Reset();
        FrameTimings.Reset();
        Input.Reset(services.Input);
        AddSystem(FramePhase.Input, Input.Update);
        Tweens.Reset();
        AddSystem(FramePhase.Animation, Tweens.Update);
        Atmosphere.Reset();
        Camera.ClearListeners();
        Drawing = AddOwnedService(new DrawingSystem(services.Graphics));
        Ui = new UiSystem();
        Input.UiHitTester = Ui.Hits;
        AddSystem(FramePhase.Input, Ui.Pointers.UpdatePointers);
        AddSystem(FramePhase.Rendering, Ui.UpdateCanvases);
        Drawing.Add(Ui);
        AddSystem(FramePhase.Rendering, Drawing.RenderFrame);
        AudioPlayback.Reset(AddOwnedService(services.Audio));
        AddSystem(FramePhase.LateUpdate, AudioPlayback.Update);
        AddOwnedService(new WebTransfers());
        Preferences = new PreferenceStore(Path.Combine(services.Folders.Persistent, "preferences.json"));
        AddSystem(FramePhase.Physics, Physics.SimulateStep);
    }

    public static EngineHost Current => current ?? throw new InvalidOperationException("No engine is running.");

    public static bool IsRunning => current is not null;

    public EngineServices Services { get; }

    public IWindow Window => Services.Window;

    public MainThreadQueue MainThread { get; } = new();

    public PreferenceStore Preferences { get; }

    internal DrawingSystem Drawing { get; }

    internal UiSystem Ui { get; }

    /// <summary>Glyph atlas shared by all texts.</summary>
    internal GlyphAtlas Glyphs => glyphs ??= new GlyphAtlas();

    internal DestroyQueue DestroyQueue { get; } = new();

    internal RoutineRunner Routines { get; } = new();

    internal TickScheduler Ticks { get; } = new();

    internal PhysicsWorld Physics { get; } = new();

    /// <summary>Runs an action and logs its exceptions.</summary>
    public static void RunAndLogErrors(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            EngineLog.Exception(error);
        }
    }

    /// <summary>Adds a callback to a phase of every frame, after those added before.</summary>
    public void AddSystem(FramePhase phase, Action callback) => callbacksByPhase[(int)phase].Add(callback);

    /// <summary>
    /// Runs the start hooks and loads the first scene, unless this was done already. Called by the first frame. To load
    /// while the window opens, call it earlier on another thread, then call <see cref="MainThreadQueue.UseCurrentThread"/> on the
    /// main thread.
    /// </summary>
    public void Start()
    {
        if (hasStarted)
        {
            return;
        }

        hasStarted = true;
        foreach (var hook in Services.StartHooks)
        {
            RunAndLogErrors(hook);
        }

        if (Services.FirstScene is { } name && Scenes.Find(name) is { } firstScene)
        {
            Scenes.ActivateScene(firstScene, additive: false);
        }
    }

    /// <summary>
    /// Runs a number of frames of fixed duration without waiting between them. Ends early if the application quits.
    /// </summary>
    public void RunFrames(int count, double secondsPerFrame = 1.0 / 60.0)
    {
        for (var i = 0; i < count && !App.IsQuitting; i++)
        {
            RunFrame(secondsPerFrame);
        }
    }

    /// <summary>
    /// Quits the application and shuts down the engine: runs the quit and destroyed callbacks, saves preferences and
    /// closes devices.
    /// </summary>
    public void Dispose()
    {
        if (current != this)
        {
            return;
        }

        App.BeginQuit();
        Scenes.DestroyAll();
        ApplicationAssets.End();
        RunAndLogErrors(Preferences.Save);
        foreach (var service in ownedServices.AsEnumerable().Reverse())
        {
            RunAndLogErrors(service.Dispose);
        }

        Window.Dispose();
        SynchronizationContext.SetSynchronizationContext(previousContext);
        current = null;
    }

    /// <summary>Registers a service to be disposed with the engine, in reverse order of registration.</summary>
    public T AddOwnedService<T>(T service) where T : IDisposable
    {
        ownedServices.Add(service);
        return service;
    }

    /// <summary>Opens the window and loads the first scene, if this wasn't done yet.</summary>
    private void Open()
    {
        if (!Window.IsOpen)
        {
            Window.Open();
        }

        Start();
    }

    private void RunFrame(double seconds)
    {
        Open();
        var start = Stopwatch.GetTimestamp();
        Clock.BeginFrame(seconds);
        Routines.BeginFrame();

        Window.Poll();
        App.HandleWindowState(Window);
        if (App.IsQuitting)
        {
            return;
        }

        RunSystems(FramePhase.Input);

        MainThread.RunQueuedWork();
        Scenes.Update();
        RunSystems(FramePhase.MainThreadQueue);

        while (Clock.TryTakePhysicsStep())
        {
            Ticks.RunPhysicsUpdates();
            RunSystems(FramePhase.Physics);
        }

        Ticks.RunFrameUpdates();
        RunSystems(FramePhase.Update);
        Routines.RunRoutines();
        RunSystems(FramePhase.Routines);
        RunSystems(FramePhase.Animation);
        Ticks.RunLateUpdates();
        RunSystems(FramePhase.LateUpdate);
        RunSystems(FramePhase.Layout);
        var isDrawn = ScreenOptions.IsFrameDrawn && !App.IsPaused;
        if (isDrawn)
        {
            RunSystems(FramePhase.Rendering);
        }

        RunSystems(FramePhase.EndOfFrame);
        Routines.RunEndOfFrame();
        if (isDrawn)
        {
            PresentFrame(start);
        }

        DestroyQueue.Flush();
        RunSystems(FramePhase.Destruction);
    }

    private void PresentFrame(long frameStart)
    {
        var presentStart = Stopwatch.GetTimestamp();
        Window.SwapBuffers();
        FrameTimings.Add(new FrameTiming(
            Stopwatch.GetElapsedTime(frameStart, presentStart).TotalMilliseconds,
            Stopwatch.GetElapsedTime(presentStart).TotalMilliseconds));
    }

    private void RunSystems(FramePhase phase)
    {
        var callbacks = callbacksByPhase[(int)phase];
        for (var i = 0; i < callbacks.Count; i++)
        {
            RunAndLogErrors(callbacks[i]);
        }
    }
}
