using Orv.Config;
using Orv.EventType;

namespace Orv;

/// <summary>Where a player of the sample game is: windows, maps, and a line to the servers.</summary>
public static class SampleZone
{
    /// <summary>Makes the zone, which begins with the login. The process scene has its services already.</summary>
    /// <param name="zone">Its number, which nobody else has.</param>
    /// <param name="line">What it talks over.</param>
    public static Scene Open(int zone, AService line)
    {
        var process = Game.Scene;
        SessionNetwork.AddTo(process);
        process.GetOrAddComponent<NumericWatcherComponent>();
        process.GetOrAddComponent<AIDispatcherComponent>();
        process.GetOrAddComponent<ResourcesComponent>();
        process.GetComponent<ConfigComponent>()!.LoadConfig(typeof(AIConfigCategory));

        var scene = SceneFactory.CreateZoneScene(zone, "Sample", process);
        UIEventComponent.Instance!.UIEvents.Add(UIType.UILobby, new UILobbyEvent());
        scene.AddComponent<SessionHost, AService, int>(line, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);
        Game.EventSystem.Publish(new AppStartInitFinish { zoneScene = scene });
        return scene;
    }
}
