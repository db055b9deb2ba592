/*
 * Runs an engine with a network client and a loopback listener in one process, so that a benchmark
 * can act as the server through the accepted socket. Connect comes first, then WaitUntil drives
 * the engine frame by frame while messages travel. The listener stays open after Disconnect, so
 * Connect can be called again.
 */
using System.Net;
using System.Net.Sockets;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>A network client connected to a socket of the benchmark.</summary>
internal sealed class NetworkClientRig : IDisposable
{
    private readonly TemporaryFolder temporaryFolder = new();
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly EngineHost engine;

    public NetworkClientRig()
    {
        engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(temporaryFolder.Path) });
        new SceneObject("client").AddComponent<NetworkOnlyClient>();
        listener.Start();
    }

    /// <summary>Server side of the latest connection.</summary>
    public Socket Server { get; private set; } = null!;

    public void Connect()
    {
        var port = ((IPEndPoint)listener.LocalEndpoint).Port;
        NetworkManager.Instance.Connect("127.0.0.1", port, NetworkDefine.ConnectServerTypeEnum.GameServer);
        // Blocks this thread without running frames, so the client's attempt must reach the
        // listener on its own. The frames in WaitUntil then let the client notice its success.
        Server = listener.AcceptSocket();
        Server.NoDelay = true;
        WaitUntil(NetworkManager.Instance.IsConnectSuccess);
    }

    /// <summary>
    /// Checks the condition before the first frame, so no frame runs if it already holds. There is
    /// no time limit.
    /// </summary>
    public void WaitUntil(Func<bool> condition)
    {
        while (!condition())
        {
            engine.RunFrames(1, 0);
        }
    }

    public void Disconnect()
    {
        NetworkEvents.DisconnectPermanently.Raise();
        engine.RunFrames(1, 0);
        Server.Dispose();
    }

    public void Dispose()
    {
        // The engine goes before the temporary folder that holds its folders. Disposing a Server
        // that Disconnect has already disposed does nothing.
        engine.Dispose();
        Server.Dispose();
        listener.Dispose();
        temporaryFolder.Dispose();
    }
}
