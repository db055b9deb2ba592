namespace Orv;

/// <summary>
/// Access to the framework's singletons, its update methods and shutdown. Can be started again after <see cref="Close"/>.
/// </summary>
public static class Game
{
    private static Scene? scene;

    /// <summary>Raised at the start of the shutdown, to release assets.</summary>
    public static event Action? Closing;

    /// <summary>Root scene that contains the framework's services. Created on first use.</summary>
    public static Scene Scene => scene ??= EntitySceneFactory.CreateScene(0, SceneType.Process, "Process");

    /// <summary>Scene of the current or last battle. Check whether it is disposed.</summary>
    public static Scene? BattleScene { get; set; }

    /// <summary>Callbacks for the next call of <see cref="FrameFinish"/>.</summary>
    public static List<Action> FrameFinishCallback { get; } = [];

    public static EventSystem EventSystem => EventSystem.Instance;

    public static ObjectPool ObjectPool => ObjectPool.Instance;

    public static IdGenerater IdGenerater => IdGenerater.Instance;

    public static Options Options => Options.Instance;

    public static TimeInfo TimeInfo => TimeInfo.Instance;

    public static ThreadSynchronizationContext ThreadSynchronizationContext => ThreadSynchronizationContext.Instance;

    public static void Update()
    {
        ObjectPool.RecycleDisposed();
        EventSystem.Update();
    }

    /// <summary>
    /// Performs a logic step: runs actions from other threads, updates the frame time and then the fixed update systems.
    /// </summary>
    public static void FixedUpdate()
    {
        ThreadSynchronizationContext.FixedUpdate();
        TimeInfo.FixedUpdate();
        ObjectPool.RecycleDisposed();
        EventSystem.FixedUpdate();
    }

    public static void LateUpdate() => EventSystem.LateUpdate();

    /// <summary>
    /// Calls and removes the callbacks in <see cref="FrameFinishCallback"/>. If one throws, all of them remain in the list.
    /// </summary>
    public static void FrameFinish()
    {
        foreach (var callback in FrameFinishCallback)
        {
            callback();
        }

        FrameFinishCallback.Clear();
    }

    /// <summary>Disposes all scenes and resets the framework. Further calls have no effect.</summary>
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
