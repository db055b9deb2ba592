using Orv.EventType;

namespace Orv;

/// <summary>
/// Adds the services of the process scene and loads the tables: the first ones when the framework starts, the others and the
/// zone manager over the next frames.
/// </summary>
public sealed class AppStart_Init : AEvent<AppStart>
{
    /// <summary>
    /// Raised when a step of the startup has failed; the remaining steps are skipped. The error is also logged.
    /// </summary>
    public static event Action<Exception>? Failed;

    protected override void Run(AppStart a) => RunAsync(a).Coroutine();

    private static async OrvTask RunAsync(AppStart a)
    {
        var processScene = Game.Scene;
        try
        {
            await Prepare(processScene, a.isSkillTest);
        }
        catch (Exception error) when (!processScene.IsDisposed)
        {
            Failed?.Invoke(error);
            throw;
        }
        catch
        {
            // Ignore errors if the framework was closed during loading.
        }
    }

    private static async OrvTask Prepare(Scene processScene, bool isSkillTest)
    {
        processScene.AddComponent<TimerComponent>();
        processScene.AddComponent<StateFrameComponent>();
        processScene.AddComponent<StateFrameTimerComponent>();
        processScene.AddComponent<CoroutineLockComponent>();
        await processScene.AddComponent<ConfigComponent>().LoadStartTables();
        if (processScene.IsDisposed)
        {
            return;
        }

        processScene.GetOrAddComponent<ZoneSceneManagerComponent>();
        if (isSkillTest)
        {
            processScene.AddComponent<GlobalComponent>();
            Game.EventSystem.Publish(new CreateZoneScene { isSkillTest = true });
        }
    }
}
