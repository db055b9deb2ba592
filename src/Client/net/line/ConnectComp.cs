/*
 * Keeps the client's one connection to the server. Connect starts a ConnectAttempt and sets a
 * deadline; Update, which has to be called regularly, picks up the result, and Complete then hands
 * the socket to TcpClientSocket or lets Fail report the failure. The state setter raises
 * ConnectStateChanged, which comes back to OnStateChange to send the reconnect request and put off
 * the next reachability check. Disconnect events, including the one raised here when the device is
 * offline, end in Close. ReconnectComp runs from the same Update and is told whether it may
 * reconnect by itself.
 */
using System.Net.Sockets;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Opens and closes the connection to the server, notices when the device goes offline, and announces every change of
/// state. Main thread.
/// </summary>
public sealed class ConnectComp
{
    private const double m_checkNetworkReachabilityIntervalTime = 2;

    private readonly TcpClientSocket m_tcpClientSocket;
    private readonly ReconnectComp m_reconnectComp;
    /// <summary>
    /// Held from Connect until Complete or Close clears it.
    /// </summary>
    private ConnectAttempt? m_attempt;
    private Socket? m_socket;
    /// <summary>
    /// A value other than None makes OnStateChange send the reconnect request once after the
    /// connection succeeds.
    /// </summary>
    private ConnectTypeEnum m_connectType;
    private ConnectStateEnum m_connectState = ConnectStateEnum.Disconnect;
    private bool m_isServerOnThisDevice;
    private string m_lastIP = "";
    private int m_lastPort;
    private double m_connectTimeOut;
    private double m_nextCheckNetworkReachabilityTime;

    public ConnectComp(TcpClientSocket tcpClientSocket)
    {
        m_tcpClientSocket = tcpClientSocket;

        // It hears of a new state before this component does.
        m_reconnectComp = new ReconnectComp(this);
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange);
        NetworkEvents.DisconnectForGood.Listen(DisconnectForGood);
        NetworkEvents.Disconnect.Listen(DisconnectForNow);
    }

    public ConnectStateEnum ConnectState
    {
        get => m_connectState;
        private set
        {
            // Setting the same state again raises nothing. The event carries no state, so a
            // listener sees the one in force when it runs.
            if (m_connectState != value)
            {
                m_connectState = value;
                NetworkEvents.ConnectStateChanged.RaiseSoon();
            }
        }
    }

    public ConnectServerTypeEnum ConnectServerType { get; private set; }

    /// <summary>Starts to connect, unless a connection is there or on its way.</summary>
    public void Connect(string ip, int port, ConnectServerTypeEnum serverType, ConnectTypeEnum connectType)
    {
        if (ConnectState is ConnectStateEnum.Connecting or ConnectStateEnum.Success)
        {
            var state = ConnectState == ConnectStateEnum.Connecting ? "connecting" : "already connect";
            Logger.LogWarnUnlimited($"{state} ip = {ip}  part = {port}");
            return;
        }

        (m_lastIP, m_lastPort, ConnectServerType, m_connectType) = (ip, port, serverType, connectType);
        ConnectState = ConnectStateEnum.Connecting;
        m_attempt = new ConnectAttempt(ip, port);
        m_connectTimeOut = Clock.RealNow + NetworkDefaultData.m_connect_ConnectTimeOutAdd;
    }

    /// <summary>Connects once more to where the last connection went.</summary>
    public void ConnectAgain(ConnectTypeEnum connectType) =>
        Connect(m_lastIP, m_lastPort, ConnectServerTypeEnum.GameServer, connectType);

    public void Update()
    {
        // Tested before the deadline, so an attempt that has finished is still taken even if the
        // time is up by now.
        if (m_attempt is { IsCompleted: true })
        {
            Complete(m_attempt);
        }
        else if (m_attempt is not null && Clock.RealNow > m_connectTimeOut)
        {
            // Close leaves the state at Disconnect, so Fail has to come after it for the state to
            // end at Failure.
            Close();
            Fail();
        }

        m_reconnectComp.Update();
        CheckNetworkReachability();
    }

    public void Destroy()
    {
        // Unhooked before Close, so that the change to Disconnect no longer comes back to
        // OnStateChange.
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange, isAdd: false);
        NetworkEvents.DisconnectForGood.Listen(DisconnectForGood, isAdd: false);
        NetworkEvents.Disconnect.Listen(DisconnectForNow, isAdd: false);
        Close();
        m_reconnectComp.Destroy();
    }

    private void Complete(ConnectAttempt attempt)
    {
        // Cleared first, so that the next Update does not complete a failed attempt again.
        m_attempt = null;
        try
        {
            m_socket = attempt.Take();
            m_isServerOnThisDevice = attempt.IsToThisDevice;
        }
        catch (UnknownHostException failure)
        {
            Logger.LogErrorUnlimited($"Start Connect : {failure.Message}");
        }
        catch (SocketException)
        {
            // Refused or unreachable: nothing to add to the failed state.
        }
        catch (Exception failure)
        {
            Logger.LogErrorUnlimited($"Start Connect : ({failure.Message})");
        }

        // Connect gets through only while no socket is held, so null here means that this attempt
        // brought none.
        if (m_socket is null)
        {
            Fail();
            return;
        }

        ConnectState = ConnectStateEnum.Success;
        m_tcpClientSocket.Use(m_socket);
    }

    private void Fail()
    {
        NetworkEvents.ConnectFailed.RaiseSoon();
        ConnectState = ConnectStateEnum.Failure;
    }

    private void OnStateChange()
    {
        if (ConnectState != ConnectStateEnum.Success)
        {
            return;
        }

        if (m_connectType != ConnectTypeEnum.None)
        {
            // Reset before the request, so that another state event on the same connection does
            // not send it twice.
            m_connectType = ConnectTypeEnum.None;
            NetworkManager.Instance.C2SReconnect();
        }

        m_nextCheckNetworkReachabilityTime = Clock.RealNow + m_checkNetworkReachabilityIntervalTime;
    }

    private void CheckNetworkReachability()
    {
        if (ConnectState != ConnectStateEnum.Success || Clock.RealNow < m_nextCheckNetworkReachabilityTime)
        {
            return;
        }

        m_nextCheckNetworkReachabilityTime = Clock.RealNow + m_checkNetworkReachabilityIntervalTime;
        if (IsNetworkNeeded() && Device.Reachability == Reachability.None)
        {
            // Raised instead of closing directly, so that other listeners hear of it too; here
            // DisconnectForNow answers with Close and leaves auto reconnect on.
            NetworkEvents.Disconnect.Raise();
        }
    }

    /// <summary>A server on this device needs none, unless somebody tries out how it is without one.</summary>
    private bool IsNetworkNeeded() => !m_isServerOnThisDevice || Device.ReachabilityOverride is not null;

    private void DisconnectForNow() => Disconnect(isAutoReconnect: true);

    private void DisconnectForGood() => Disconnect(isAutoReconnect: false);

    private void Disconnect(bool isAutoReconnect)
    {
        // Set before Close, because Close changes the state and ReconnectComp should find the flag
        // up to date when it hears of that.
        m_reconnectComp.IsAutoReconnect = isAutoReconnect;
        Close();
    }

    /// <summary>
    /// Works with nothing open as well: the null checks skip Dispose, and an unchanged state raises
    /// no event. TcpClientSocket lets go of the socket before it is disposed here.
    /// </summary>
    private void Close()
    {
        m_tcpClientSocket.Drop();
        m_attempt?.Dispose();
        m_socket?.Dispose();
        (m_attempt, m_socket) = (null, null);
        ConnectState = ConnectStateEnum.Disconnect;
    }
}
