using System.Collections;
using FleetEngine;
using vorpack;

namespace Orv;

/// <summary>
/// Starts the sample game: the framework and its content, without the lobby around them. It stands on the root of its
/// scene, which outlasts the maps.
/// </summary>
public sealed class SampleGame : FrameworkSceneRoot
{
    private const int Zone = 1;

    /// <summary>Opens the line that the game talks over.</summary>
    public static Func<AService> OpenLine { get; set; } =
        static () => new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer);

    /// <summary>To be called when the servers have ended and are there again: whoever was on a map goes back to it.</summary>
    public static void ComeBack()
    {
        if (ZoneSceneManagerComponent.Instance?.Get(Zone) is { } zone)
        {
            GateLineComponentSystem.ComeBack(zone);
        }
    }

    protected override void OnStarted() => StartRoutine(OpenZone());

    private IEnumerator OpenZone()
    {
        var content = Versions.InitializeAsync(isHotUpdate: false);
        yield return content;
        if (content.status != OperationStatus.Success)
        {
            EngineLog.Error($"The sample game has no content: {content.error}");
            yield break;
        }

        Begin(isSkillTest: false);
        while (Game.Scene.GetComponent<ZoneSceneManagerComponent>() is null)
        {
            yield return null;
        }

        SampleZone.Open(Zone, OpenLine());
    }
}
