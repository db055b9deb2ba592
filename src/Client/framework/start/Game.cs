namespace Orv;

/// <summary>
/// The framework's process-wide objects under one name, its passes, and its end. After <see cref="Close"/> it can start
/// again in the same process.
/// </summary>
public static class Game
{
    private static Scene? scene;

    /// <summary>Told first when the framework closes, for whoever holds assets on its behalf.</summary>
    public static event Action? Closing;

    /// <summary>The process scene, which carries the framework's services. The first read makes it.</summary>
    public static Scene Scene => scene ??= EntitySceneFactory.CreateScene(0, SceneType.Process, "Process");

    /// <summary>The scene of the current battle, or of the last one: ask whether it is disposed.</summary>
    public static Scene? BattleScene { get; set; }

    /// <summary>What <see cref="FrameFinish"/> does next time.</summary>
    public static List<Action> FrameFinishCallback { get; } = [];

    public static EventSystem EventSystem => EventSystem.Instance;

    public static ObjectPool ObjectPool => ObjectPool.Instance;

    public static IdGenerater IdGenerater => IdGenerater.Instance;

    public static Options Options => Options.Instance;

    public static TimeInfo TimeInfo => TimeInfo.Instance;

    public static ThreadSynchronizationContext ThreadSynchronizationContext => ThreadSynchronizationContext.Instance;

    public static void Update()
    {
        ObjectPool.BeginPass();
        EventSystem.Update();
    }

    /// <summary>One logic step: work from other threads, the frame time, then the systems.</summary>
    public static void FixedUpdate()
    {
        ThreadSynchronizationContext.FixedUpdate();
        TimeInfo.FixedUpdate();
        ObjectPool.BeginPass();
        EventSystem.FixedUpdate();
    }

    public static void LateUpdate() => EventSystem.LateUpdate();

    /// <summary>Runs the waiting callbacks and forgets them; one that throws leaves them all waiting.</summary>
    public static void FrameFinish()
    {
        foreach (var callback in FrameFinishCallback)
        {
            callback();
        }

        FrameFinishCallback.Clear();
    }

    /// <summary>Ends every entity and lets go of what belongs to this run. A second call finds nothing to do.</summary>
    public static void Close()
    {
        Closing?.Invoke();
        scene?.Dispose();
        scene = null;
        BattleScene?.Dispose();
        BattleScene = null;
        MonoPool.Instance.Dispose();
        EventSystem.Dispose();
        IdGenerater.Dispose();
    }
}
