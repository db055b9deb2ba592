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
        var process = Game.Scene;
        try
        {
            await Prepare(process, a.isSkillTest);
        }
        catch (Exception error) when (!process.IsDisposed)
        {
            Failed?.Invoke(error);
            throw;
        }
        catch
        {
            // Ignore errors if the framework was closed during loading.
        }
    }

    private static async OrvTask Prepare(Scene process, bool isSkillTest)
    {
        process.AddComponent<TimerComponent>();
        process.AddComponent<StateFrameComponent>();
        process.AddComponent<StateFrameTimerComponent>();
        process.AddComponent<CoroutineLockComponent>();
        await process.AddComponent<ConfigComponent>().LoadStartTables();
        if (process.IsDisposed)
        {
            return;
        }

        process.GetOrAddComponent<ZoneSceneManagerComponent>();
        if (isSkillTest)
        {
            process.AddComponent<GlobalComponent>();
            Game.EventSystem.Publish(new CreateZoneScene { isSkillTest = true });
        }
    }
}
