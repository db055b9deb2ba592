namespace Orv;

/// <summary>
/// Starts, drives and ends the framework in the one order that works. The application calls it from its own frames, on
/// the main thread.
/// </summary>
public static class FrameworkLoop
{
    public static void Start(bool isSkillTest = false)
    {
        AppDomain.CurrentDomain.UnhandledException -= LogUnhandled;
        AppDomain.CurrentDomain.UnhandledException += LogUnhandled;
        ThreadSynchronizationContext.Instance.Install();
        OrvTask.ExceptionHandler -= Log.Error;
        OrvTask.ExceptionHandler += Log.Error;
        Log.ILog = new EngineLogger();
        Options.Instance.Develop = 0;
        Options.Instance.LogLevel = Log.InfoLevel;
        CodeLoader.Instance.Start(isSkillTest);
        XFixedUpdate.Instance.Init();
    }

    /// <summary>Early in every frame.</summary>
    public static void Update() => CodeLoader.Instance.Update?.Invoke();

    /// <summary>After the application's own work of the frame: runs the logic steps that are due.</summary>
    public static void LogicUpdate() => XFixedUpdate.Instance.LogicUpdate();

    /// <summary>In the late part of every frame.</summary>
    public static void LateUpdate() => CodeLoader.Instance.LateUpdate?.Invoke();

    /// <summary>Ends the framework, whether the application quits or starts over.</summary>
    public static void Stop()
    {
        CodeLoader.Instance.OnApplicationQuit?.Invoke();
        Game.Close();
        CodeLoader.Instance.Dispose();
        XFixedUpdate.Instance.Destroy();
        ThreadSynchronizationContext.Instance.Uninstall();
    }

    private static void LogUnhandled(object sender, UnhandledExceptionEventArgs e) =>
        Log.Error((Exception)e.ExceptionObject);
}
