using System.Collections;
using FleetEngine;
using vorpack;

namespace Orv;

/// <summary>
/// Starts the sample game: framework and content, without the lobby. Component of the scene's root, which stays alive when
/// maps are loaded.
/// </summary>
public sealed class SampleGame : FrameworkSceneRoot
{
    private const int Zone = 1;

    /// <summary>Creates the network service, which determines the transport protocol.</summary>
    public static Func<AService> CreateService { get; set; } =
        static () => new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer);

    /// <summary>
    /// Call when the servers were restarted. Returns players to the map on which they lost the connection.
    /// </summary>
    public static void ReturnPlayersToMap()
    {
        if (ZoneSceneManagerComponent.Instance?.Get(Zone) is { } zone)
        {
            GateConnectionComponentSystem.ReturnToMap(zone);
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

        SampleZoneFactory.Open(Zone, CreateService());
    }
}
