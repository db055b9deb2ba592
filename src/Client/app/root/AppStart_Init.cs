using Orv.EventType;

namespace Orv;

/// <summary>
/// Gives the process scene its services and loads the first tables. Some of the tables are there when the framework has
/// started; the others, and the registry of zones behind them, come over the next frames.
/// </summary>
public sealed class AppStart_Init : AEvent<AppStart>
{
    /// <summary>Told when a step has failed; those behind it never come. The fault goes to the log as well.</summary>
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
            // The framework was closed meanwhile, so nothing more can be loaded.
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
