using System.Collections;
using FleetClient;
using FleetEngine;
using vorpack;

namespace Orv;

/// <summary>
/// Starts the sample game: the framework and its content, without the lobby around them. It stands on the root of its
/// scene, which outlasts the maps.
/// </summary>
public sealed class SampleGame : Component, IFrameUpdate, FleetEngine.ILateUpdate, IApplicationEvents
{
    private const int Zone = 1;

    private bool isRunning;

    /// <summary>Opens the line that the game talks over.</summary>
    public static Func<AService> OpenLine { get; set; } =
        static () => new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer);

    public void FrameUpdate()
    {
        if (isRunning)
        {
            FrameworkLoop.Update();
            FrameworkLoop.LogicUpdate();
        }
    }

    public void LateUpdate()
    {
        if (isRunning)
        {
            FrameworkLoop.LateUpdate();
        }
    }

    void IApplicationEvents.OnPause(bool paused)
    {
    }

    void IApplicationEvents.OnFocus(bool focused)
    {
    }

    void IApplicationEvents.OnQuit() => End();

    protected override void OnCreated()
    {
        Owner.KeepAcrossScenes();
        Player.Instance.Init();
    }

    protected override void OnStarted() => StartRoutine(Begin());

    protected override void OnDestroyed() => End();

    private IEnumerator Begin()
    {
        var content = Versions.InitializeAsync(isHotUpdate: false);
        yield return content;
        if (content.status != OperationStatus.Success)
        {
            EngineLog.Error($"The sample game has no content: {content.error}");
            yield break;
        }

        FrameworkLoop.Start();
        isRunning = true;
        while (Game.Scene.GetComponent<ZoneSceneManagerComponent>() is null)
        {
            yield return null;
        }

        SampleZone.Open(Zone, OpenLine());
    }

    private void End()
    {
        if (isRunning)
        {
            isRunning = false;
            FrameworkLoop.Stop();
        }
    }
}
