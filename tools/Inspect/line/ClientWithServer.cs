using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Inspect.Line;

/// <summary>A logged-in client with its own server, running in real time without a window.</summary>
internal sealed class ClientWithServer : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("fleet-line-").FullName;
    private readonly EngineHost engine;

    /// <param name="package">Folder of the built content. Null runs without content.</param>
    public ClientWithServer(string? package = null)
    {
        var folders = Folders.CreateSubfolders(folder);
        engine = new EngineHost(package is null
            ? new EngineServices { Folders = folders, FirstScene = null } : BattleTables.CreateServices(folders, package));
        new WeekNetCategory { list = { new WeekNet { protoId = ProtoIdDefine.ROLE_RENAME } } }.EndInit();
        (XmlSetting.Instance.m_isStartGuide, XmlSetting.Instance.Language) = (false, PlayerLanguage.English);
        new SceneObject("client").AddComponent<NetworkOnlyClient>();
        Player = new TestPlayer(Server);
        engine.AddSystem(FramePhase.Update, Player.Update);
        Player.LogIn();
        while (!NetworkManager.Instance.m_haveLogin)
        {
            Run(0.1);
        }
    }

    public GameServer Server { get; } = new();

    public TestPlayer Player { get; }

    public void Run(double seconds) => engine.RunRealTime(seconds);

    /// <summary>Runs an action in every frame from now on.</summary>
    public void RunEveryFrame(Action action) => engine.AddSystem(FramePhase.Update, action);

    public void Dispose()
    {
        engine.Dispose();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
