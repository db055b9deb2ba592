namespace Orv;

/// <summary>
/// Starts, updates and stops the framework in the required order. Called by the application on the main thread.
/// </summary>
public static class FrameworkLoop
{
    public static void Start(bool isSkillTest = false)
    {
        AppDomain.CurrentDomain.UnhandledException -= LogUnhandledException;
        AppDomain.CurrentDomain.UnhandledException += LogUnhandledException;
        ThreadSynchronizationContext.Instance.Install();
        OrvTask.ExceptionHandler -= Log.Error;
        OrvTask.ExceptionHandler += Log.Error;
        Log.ILog = new EngineLogger();
        Options.Instance.Develop = 0;
        Options.Instance.LogLevel = Log.InfoLevel;
        CodeLoader.Instance.Start(isSkillTest);
        XFixedUpdate.Instance.Init();
    }

    /// <summary>Runs the framework's updates. Call early in every frame.</summary>
    public static void Update() => CodeLoader.Instance.Update?.Invoke();

    /// <summary>Runs the logic steps that are due. Call in every frame, after the application's own updates.</summary>
    public static void LogicUpdate() => XFixedUpdate.Instance.LogicUpdate();

    /// <summary>Runs the framework's late updates. Call late in every frame.</summary>
    public static void LateUpdate() => CodeLoader.Instance.LateUpdate?.Invoke();

    /// <summary>Shuts down the framework when the application quits or restarts.</summary>
    public static void Stop()
    {
        CodeLoader.Instance.OnApplicationQuit?.Invoke();
        Game.Close();
        CodeLoader.Instance.Dispose();
        XFixedUpdate.Instance.Destroy();
        ThreadSynchronizationContext.Instance.Uninstall();
    }

    private static void LogUnhandledException(object sender, UnhandledExceptionEventArgs e) =>
        Log.Error((Exception)e.ExceptionObject);
}
