/*
 * Numbers the failures that reach AService.ErrorCallback through OnError, or a caller in
 * RpcException.Error. Both carry a plain int that may also hold a socket error of the system, so a
 * code must be unambiguous by its value alone. The value also decides behavior:
 * IsRpcNeedThrowException compares it with ERR_Exception, so renumbering a constant can change
 * whether a call throws.
 */
namespace Orv;

/// <summary>
/// Errors that close a channel or session or fail a call. Channels may also fail with a socket error of the system.
/// </summary>
public static class ErrorCore
{
    /// <summary>
    /// The codes from here on lie above the Windows socket errors, such as 10054 for a reset
    /// connection, so the two don't overlap.
    /// </summary>
    public const int ERR_KcpConnectTimeout = 100205;
    public const int ERR_PeerDisconnect = 100208;
    public const int ERR_SocketCantSend = 100209;
    public const int ERR_SocketError = 100210;
    public const int ERR_KcpWaitSendSizeTooLarge = 100211;
    public const int ERR_KcpCreateError = 100212;
    public const int ERR_SendMessageNotFoundTChannel = 100213;
    public const int ERR_TChannelRecvError = 100214;
    public const int ERR_MessageSocketParserError = 100215;
    public const int ERR_KcpNotFoundChannel = 100216;
    public const int ERR_WebsocketSendError = 100217;
    public const int ERR_WebsocketPeerReset = 100218;
    public const int ERR_WebsocketMessageTooBig = 100219;
    public const int ERR_WebsocketRecvError = 100220;
    public const int ERR_KcpReadNotSame = 100230;
    public const int ERR_KcpSplitError = 100231;
    public const int ERR_KcpSplitCountError = 100232;
    public const int ERR_MyErrorCode = 110000;
    public const int ERR_ActorLocationSenderTimeout = 110004;
    public const int ERR_PacketParserError = 110005;
    public const int ERR_KcpChannelAcceptTimeout = 110206;
    public const int ERR_KcpRemoteDisconnect = 110207;
    public const int ERR_WebsocketError = 110303;
    public const int ERR_WebsocketConnectError = 110304;
    public const int ERR_RpcFail = 110307;
    public const int ERR_ReloadFail = 110308;
    public const int ERR_ConnectGateKeyError = 110309;
    public const int ERR_SessionSendOrRecvTimeout = 110311;
    public const int ERR_OuterSessionRecvInnerMessage = 110312;
    public const int ERR_NotFoundActor = 110313;
    public const int ERR_ActorTimeout = 110315;
    public const int ERR_UnverifiedSessionSendMessage = 110316;
    public const int ERR_ActorLocationSenderTimeout2 = 110317;
    public const int ERR_ActorLocationSenderTimeout3 = 110318;
    public const int ERR_ActorLocationSenderTimeout4 = 110319;
    public const int ERR_ActorLocationSenderTimeout5 = 110320;
    public const int ERR_KcpRouterTimeout = 110401;
    public const int ERR_KcpRouterSame = 110402;
    public const int ERR_KcpRouterTooManyPackets = 110402;
    /// <summary>
    /// Highest code that makes a call throw: the check excludes only larger values, so 200000
    /// itself still throws.
    /// </summary>
    public const int ERR_Exception = 200000;
    /// <summary>
    /// Must stay above ERR_Exception: 200001 &gt; 200000 makes IsRpcNeedThrowException return
    /// false. A new code that should throw must not be placed up here.
    /// </summary>
    public const int ERR_Cancel = 200001;

    /// <summary>True if a reply with this error makes the call throw. False for cancelled calls.</summary>
    public static bool IsRpcNeedThrowException(int error) => error is not (0 or -1 or > ERR_Exception);
}
