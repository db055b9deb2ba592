/*
 * Runs one connection at a time as a state machine polled from Update. Connect stores the target,
 * starts a background ConnectionAttempt and sets a deadline; a later Update either takes the
 * finished socket and hands it to tcpClientSocket, or gives up once the deadline has passed. The
 * Disconnect and DisconnectPermanently events both lead to Close and differ only in the flag
 * passed to reconnectComp. Without regular Update calls, no attempt completes or times out.
 */
using System.Net.Sockets;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Opens and closes the connection to the server, detects when the device goes offline, and raises an event for every
/// state change. Main thread only.
/// </summary>
public sealed class ConnectComp
{
    private const double NetworkCheckInterval = 2;

    private readonly TcpClientSocket tcpClientSocket;
    private readonly ReconnectComp reconnectComp;
    /// <summary>
    /// Set only while a connection is being opened; Complete and Close clear it.
    /// </summary>
    private ConnectionAttempt? attempt;
    /// <summary>
    /// Owned here: tcpClientSocket gets it attached and released, but Close disposes it.
    /// </summary>
    private Socket? socket;
    /// <summary>
    /// Any value but None makes the next success send a reconnect request, once.
    /// </summary>
    private ConnectTypeEnum connectType;
    private ConnectStateEnum connectState = ConnectStateEnum.Disconnect;
    private string lastHost = "";
    private int lastPort;
    private double connectDeadline;
    private double nextNetworkCheckTime;

    public ConnectComp(TcpClientSocket tcpClientSocket)
    {
        this.tcpClientSocket = tcpClientSocket;

        // Created first, so that it handles state changes before this component.
        reconnectComp = new ReconnectComp(this);
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange);
        NetworkEvents.DisconnectPermanently.Listen(DisconnectPermanently);
        NetworkEvents.Disconnect.Listen(DisconnectTemporarily);
    }

    public ConnectStateEnum ConnectState
    {
        get => connectState;
        private set
        {
            // Setting the same state again raises no event, so Close can be called repeatedly.
            if (connectState != value)
            {
                connectState = value;
                NetworkEvents.ConnectStateChanged.RaiseOnMainThread();
            }
        }
    }

    public ConnectServerTypeEnum ConnectServerType { get; private set; }

    /// <summary>True if the server of the last connection runs on this computer.</summary>
    public bool IsLocalServer { get; private set; }

    /// <summary>Starts to connect to a server. Does nothing if already connected or connecting.</summary>
    public void Connect(string ip, int port, ConnectServerTypeEnum serverType, ConnectTypeEnum connectType)
    {
        if (ConnectState is ConnectStateEnum.Connecting or ConnectStateEnum.Success)
        {
            var state = ConnectState == ConnectStateEnum.Connecting ? "connecting" : "already connect";
            Logger.LogWarnUnlimited($"{state} ip = {ip}  part = {port}");
            return;
        }

        (lastHost, lastPort, ConnectServerType, this.connectType) = (ip, port, serverType, connectType);
        ConnectState = ConnectStateEnum.Connecting;
        attempt = new ConnectionAttempt(ip, port);
        connectDeadline = Clock.RealNow + NetworkDefaultData.m_connect_ConnectTimeOutAdd;
    }

    /// <summary>Reconnects to the last server.</summary>
    public void Reconnect(ConnectTypeEnum connectType) =>
        Connect(lastHost, lastPort, ConnectServerTypeEnum.GameServer, connectType);

    public void Update()
    {
        // Checked before the deadline, so an attempt that finishes just in time still counts: with
        // a deadline of 10, one completed at 9.9 is used even if this runs at 10.1.
        if (attempt is { IsCompleted: true })
        {
            Complete(attempt);
        }
        else if (attempt is not null && Clock.RealNow > connectDeadline)
        {
            // Close abandons the attempt, so a socket that connects late is closed. The state
            // passes through Disconnect before it becomes Failure.
            Close();
            ReportConnectFailure();
        }

        reconnectComp.Update();
        CheckNetworkReachability();
    }

    public void Destroy()
    {
        // Listeners go first, so the state change made by Close no longer reaches this component.
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange, isAdd: false);
        NetworkEvents.DisconnectPermanently.Listen(DisconnectPermanently, isAdd: false);
        NetworkEvents.Disconnect.Listen(DisconnectTemporarily, isAdd: false);
        Close();
        reconnectComp.Destroy();
    }

    private void Complete(ConnectionAttempt attempt)
    {
        this.attempt = null;
        try
        {
            // Rethrows the error of the background task. The socket field then stays null, which
            // the check below treats as failure, and IsLocalServer keeps its previous value.
            socket = attempt.TakeSocket();
            IsLocalServer = attempt.IsLocalServer;
        }
        catch (UnknownHostException exception)
        {
            Logger.LogErrorUnlimited($"Start Connect : {exception.Message}");
        }
        catch (SocketException)
        {
            // Refused or unreachable: the failed state is reported below.
        }
        catch (Exception exception)
        {
            Logger.LogErrorUnlimited($"Start Connect : ({exception.Message})");
        }

        if (socket is null)
        {
            ReportConnectFailure();
            return;
        }

        ConnectState = ConnectStateEnum.Success;
        tcpClientSocket.AttachSocket(socket);
    }

    private void ReportConnectFailure()
    {
        NetworkEvents.ConnectFailed.RaiseOnMainThread();
        ConnectState = ConnectStateEnum.Failure;
    }

    private void OnStateChange()
    {
        if (ConnectState != ConnectStateEnum.Success)
        {
            return;
        }

        if (connectType != ConnectTypeEnum.None)
        {
            // Cleared before sending, so that another state event during the same connection
            // doesn't repeat the request.
            connectType = ConnectTypeEnum.None;
            NetworkManager.Instance.C2SReconnect();
        }

        // Delays the first check by a full interval: after a success at 100, it runs at 102 or
        // later.
        nextNetworkCheckTime = Clock.RealNow + NetworkCheckInterval;
    }

    private void CheckNetworkReachability()
    {
        if (ConnectState != ConnectStateEnum.Success || Clock.RealNow < nextNetworkCheckTime)
        {
            return;
        }

        // Counted from now and not from the missed time, so a long pause leads to one check, not
        // several in a row.
        nextNetworkCheckTime = Clock.RealNow + NetworkCheckInterval;
        if (IsNetworkNeeded() && Device.Reachability == Reachability.None)
        {
            NetworkEvents.Disconnect.Raise();
        }
    }

    /// <summary>
    /// True if connecting requires a network. A server on this device needs none, but a simulated offline state must still
    /// take effect.
    /// </summary>
    private bool IsNetworkNeeded() => !IsLocalServer || Device.ReachabilityOverride is not null;

    private void DisconnectTemporarily() => Disconnect(isAutoReconnect: true);

    private void DisconnectPermanently() => Disconnect(isAutoReconnect: false);

    private void Disconnect(bool isAutoReconnect)
    {
        // Must precede Close, whose state change reconnectComp reacts to.
        reconnectComp.IsAutoReconnect = isAutoReconnect;
        Close();
    }

    private void Close()
    {
        // Detached before it is disposed below, so that tcpClientSocket doesn't keep a closed
        // socket.
        tcpClientSocket.ReleaseSocket();
        attempt?.Dispose();
        socket?.Dispose();
        (attempt, socket) = (null, null);
        // Set last, so that listeners find the attempt and socket already gone.
        ConnectState = ConnectStateEnum.Disconnect;
    }
}
