using Orv.Config;
using Orv.EventType;

namespace Orv;

/// <summary>Creates the zone scene of a sample game player, with UI, maps and server connection.</summary>
public static class SampleZoneFactory
{
    /// <summary>Creates the zone and opens the login window. The process scene must already have its services.</summary>
    /// <param name="zone">Unique id of the zone.</param>
    /// <param name="service">Network service to use.</param>
    public static Scene Open(int zone, AService service)
    {
        var process = Game.Scene;
        SessionNetworkSetup.AddTo(process);
        process.GetOrAddComponent<NumericWatcherComponent>();
        process.GetOrAddComponent<AIDispatcherComponent>();
        process.GetOrAddComponent<ResourcesComponent>();
        process.GetComponent<ConfigComponent>()!.LoadConfig(typeof(AIConfigCategory));

        var scene = SceneFactory.CreateZoneScene(zone, "Sample", process);
        UIEventComponent.Instance!.UIEvents.Add(UIType.UILobby, new UILobbyEvent());
        scene.AddComponent<SessionHost, AService, int>(service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);
        Game.EventSystem.Publish(new AppStartInitFinish { zoneScene = scene });
        return scene;
    }
}
