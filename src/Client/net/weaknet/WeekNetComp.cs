using FleetEngine;

namespace FleetClient;

/// <summary>
/// Stores requests that need a reply and resends them unchanged after a timeout. After too many attempts it reports the
/// connection as lost. Requests are kept when the connection changes. Main thread only, except
/// <see cref="OnReviceMsgId"/>.
/// </summary>
public sealed class WeekNetComp
{
    private const double CheckInterval = 0.5;
    private const double NoCheckScheduled = -1;

    /// <summary>
    /// Seconds until a login request is resent. Longer than for other requests, because a login takes long on the server and
    /// must not be processed twice.
    /// </summary>
    private const float LoginTimeoutSeconds = 15f;

    private readonly ResendRules resendRules = new();
    private readonly Dictionary<int, NetMsg> waitingRequestsById = [];
    private readonly List<NetMsg> waitingRequests = [];
    private readonly Lock receivedMsgIdsLock = new();
    private Queue<int> receivedMsgIds = new();
    private Queue<int> matchedMsgIds = new();
    private double nextCheckTime = NoCheckScheduled;

    /// <summary>True once the timeouts of waiting requests were restarted for the new connection.</summary>
    private bool isConnected;

    public WeekNetComp()
    {
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange);
        LoginEvents.Reconnected.Listen(ResendAll);
    }

    /// <summary>Received message ids of the session. Kept when the connection changes.</summary>
    public ReceivedMsgIds ReceivedMsgIds { get; } = new();

    /// <inheritdoc cref="ResendRules.NeedsReply"/>
    public bool IsNeedWait(int protoId) => resendRules.NeedsReply(protoId);

    /// <summary>True if a request of this type is waiting for its reply.</summary>
    public bool IsWaiting(int protoId)
    {
        foreach (var request in waitingRequests)
        {
            if (request.m_protoId == protoId)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>True if a request of this type may be sent now.</summary>
    public bool CanSend(int protoId) => !IsWaiting(protoId) || resendRules.CanSendInParallel(protoId);

    public bool IsWaitingNetMsg() => waitingRequests.Count > 0;

    public Dictionary<int, NetMsg> GetWaitingNetMsgDicByMsgId() => waitingRequestsById;

    /// <summary>Lists the protocol ids of all waiting requests, for log messages. "" if there are none.</summary>
    public string GetWaitingNetMsgIdString() => waitingRequests.Count == 0
        ? ""
        : "protoId : " + string.Concat(waitingRequests.Select(static request => $"{request.m_protoId},"));

    /// <summary>Stores a sent request and starts its timeout. Its body must be the complete frame.</summary>
    public void RecordWaitingBackNetMsg(NetMsg request)
    {
        if (!CanSend(request.m_protoId))
        {
            return;
        }

        ResetRetries(request);
        waitingRequestsById[request.m_msgId] = request;
        waitingRequests.Add(request);
        if (nextCheckTime == NoCheckScheduled)
        {
            ScheduleCheck();
        }

        // The client sends these by itself, when the player may be pressing a button or giving an order.
        if (request.m_protoId is not (ProtoIdDefine.ROLE_NOVICE_GUIDE_RECORD or ProtoIdDefine.TEAM_REJECT))
        {
            ShowWaiting(WaitTypeEnum.WeekNet, true);
        }
    }

    /// <summary>Removes all waiting requests of a type, so that a new one can be sent.</summary>
    public void RemoveWaiting(int protoId)
    {
        foreach (var request in waitingRequests.FindAll(request => request.m_protoId == protoId))
        {
            waitingRequestsById.Remove(request.m_msgId);
            waitingRequests.Remove(request);
        }
    }

    /// <summary>Queues a received message id, to find the request that it answers. Thread-safe.</summary>
    public void OnReviceMsgId(int msgId)
    {
        lock (receivedMsgIdsLock)
        {
            receivedMsgIds.Enqueue(msgId);
        }
    }

    public void Update()
    {
        MatchReplies();
        if (nextCheckTime != NoCheckScheduled && Clock.RealNow >= nextCheckTime && isConnected)
        {
            CheckTimeOuts();
        }
    }

    public void StopWeekNetCheck() => nextCheckTime = NoCheckScheduled;

    /// <summary>Removes all requests. Call when a new session begins.</summary>
    public void ClearWeekNetData()
    {
        Clear();
        ShowWaiting(WaitTypeEnum.WeekNet, false);
        ShowWaiting(WaitTypeEnum.ReconnectNet, false);
        ShowWaiting(WaitTypeEnum.ReconnectNoNet, false);
    }

    public void Destroy()
    {
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange, isAdd: false);
        LoginEvents.Reconnected.Listen(ResendAll, isAdd: false);
        Clear();
    }

    private static void ShowWaiting(WaitTypeEnum waitType, bool isVisible) =>
        NetworkEvents.ShowWaiting.Raise(waitType, isVisible);

    private static void Resend(NetMsg request) =>
        NetworkEvents.ReplyTimedOut.Raise(request);

    private static void ResetRetries(NetMsg request)
    {
        RestartTimeOut(request);
        request.m_canResendCount =
            request.m_protoId == ProtoIdDefine.LOGIN_LOGIN ? 0 : NetworkDefaultData.m_resendCountMax;
    }

    private static void RestartTimeOut(NetMsg request) => request.m_timeOut = (float)Clock.RealNow
        + (request.m_protoId == ProtoIdDefine.LOGIN_LOGIN
            ? LoginTimeoutSeconds
            : NetworkDefaultData.m_weekNet_WeekNetWaitingBackTimeOutAdd);

    private void Clear()
    {
        lock (receivedMsgIdsLock)
        {
            receivedMsgIds.Clear();
        }

        waitingRequestsById.Clear();
        waitingRequests.Clear();
        StopWeekNetCheck();
    }

    private void ScheduleCheck() => nextCheckTime = Clock.RealNow + CheckInterval;

    private void OnStateChange()
    {
        isConnected = NetworkManager.Instance.IsConnectSuccess();
        switch (NetworkManager.Instance.GetConnectState())
        {
            case NetworkDefine.ConnectStateEnum.Success:
                // Requests without resends left get another timeout, otherwise they would end the new connection before
                // the server can reply.
                waitingRequests.FindAll(static request => request.m_canResendCount <= 0).ForEach(RestartTimeOut);
                ScheduleCheck();
                break;
            case NetworkDefine.ConnectStateEnum.Disconnect:
                StopWeekNetCheck();
                break;
        }
    }

    /// <summary>Resends all waiting requests with full timeouts. Called when the session has been resumed.</summary>
    private void ResendAll()
    {
        // Process replies first, otherwise the reconnect request that was just answered would be resent.
        MatchReplies();
        if (waitingRequests.Count > 0)
        {
            ShowWaiting(WaitTypeEnum.WeekNet, true);
            foreach (var request in waitingRequests)
            {
                ResetRetries(request);
                Resend(request);
            }
        }

        ScheduleCheck();
    }

    private void MatchReplies()
    {
        lock (receivedMsgIdsLock)
        {
            (receivedMsgIds, matchedMsgIds) = (matchedMsgIds, receivedMsgIds);
        }

        while (matchedMsgIds.TryDequeue(out var msgId))
        {
            if (waitingRequestsById.Remove(msgId, out var request))
            {
                Release(request);
            }
        }
    }

    private void Release(NetMsg request)
    {
        waitingRequests.Remove(request);
        if (request.m_protoId == ProtoIdDefine.LOGIN_RECONNECT)
        {
            waitingRequests.ForEach(RestartTimeOut); // its reply, which decides about them, may be handled a frame later
        }

        if (waitingRequests.Count == 0)
        {
            NetworkEvents.NoPendingRequests.Raise();
            ShowWaiting(WaitTypeEnum.WeekNet, false);
        }
    }

    /// <summary>
    /// Resends requests that have timed out, oldest first to keep their order. Runs every frame while connected and any
    /// request is waiting. After a reconnect, all other requests wait until the session is resumed, because a restarted server
    /// would execute them again.
    /// </summary>
    private void CheckTimeOuts()
    {
        var isResuming = IsWaiting(ProtoIdDefine.LOGIN_RECONNECT);
        for (var i = 0; i < waitingRequests.Count; i++)
        {
            var request = waitingRequests[i];
            if (Clock.RealNow < request.m_timeOut || (isResuming && request.m_protoId != ProtoIdDefine.LOGIN_RECONNECT))
            {
                continue;
            }

            if (request.m_canResendCount <= 0)
            {
                NetworkEvents.Disconnect.Raise();
                StopWeekNetCheck();
                return;
            }

            request.m_canResendCount--;
            RestartTimeOut(request);
            Resend(request);
        }

        if (waitingRequests.Count == 0)
        {
            StopWeekNetCheck();
        }
    }
}
