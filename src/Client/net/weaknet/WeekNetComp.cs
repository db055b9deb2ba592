using FleetEngine;

namespace FleetClient;

/// <summary>
/// Remembers the requests that need a reply and sends them again, byte for byte, when none comes; in the end it
/// declares the connection lost. Requests outlive a connection. Main thread, except for <see cref="OnReviceMsgId"/>.
/// </summary>
public sealed class WeekNetComp
{
    private const double nextCheckTimeInterval = 0.5;
    private const double NoCheck = -1;

    /// <summary>A login takes the server long, and must not happen twice.</summary>
    private const float LoginTimeOut = 15f;

    private readonly ResendRules rules = new();
    private readonly Dictionary<int, NetMsg> waitingNetMsgDicByMsgId = [];
    private readonly List<NetMsg> waitingNetMsgs = [];
    private readonly Lock receivedMsgIdsLock = new();
    private Queue<int> receivedMsgIds = new();
    private Queue<int> matchedMsgIds = new();
    private double nextCheckTime = NoCheck;

    /// <summary>Known only once the waiting requests have been given time for the new connection.</summary>
    private bool isConnected;

    public WeekNetComp()
    {
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange);
        LoginEvents.Reconnected.Listen(ResendAll);
    }

    /// <summary>Of this session, whatever connection they came by.</summary>
    public ReceivedMsgIds ReceivedMsgIds { get; } = new();

    /// <inheritdoc cref="ResendRules.IsNeedWait"/>
    public bool IsNeedWait(int protoId) => rules.IsNeedWait(protoId);

    /// <summary>Whether a request of this kind has no reply yet.</summary>
    public bool IsWaiting(int protoId)
    {
        foreach (var request in waitingNetMsgs)
        {
            if (request.m_protoId == protoId)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether a request of this kind may go out now.</summary>
    public bool CanSend(int protoId) => !IsWaiting(protoId) || rules.CanMultiSend(protoId);

    public bool IsWaitingNetMsg() => waitingNetMsgs.Count > 0;

    public Dictionary<int, NetMsg> GetWaitingNetMsgDicByMsgId() => waitingNetMsgDicByMsgId;

    /// <summary>The kinds of all waiting requests for people to read; empty when there is none.</summary>
    public string GetWaitingNetMsgIdString() => waitingNetMsgs.Count == 0
        ? ""
        : "protoId : " + string.Concat(waitingNetMsgs.Select(static request => $"{request.m_protoId},"));

    /// <summary>Remembers a request, whose record holds the whole frame, as sent just now.</summary>
    public void RecordWaitingBackNetMsg(NetMsg request)
    {
        if (!CanSend(request.m_protoId))
        {
            return;
        }

        GiveFullPatience(request);
        waitingNetMsgDicByMsgId[request.m_msgId] = request;
        waitingNetMsgs.Add(request);
        if (nextCheckTime == NoCheck)
        {
            ScheduleCheck();
        }

        ShowWaiting(WaitTypeEnum.WeekNet, true);
    }

    /// <summary>Forgets the requests of a kind, in whose place a new one goes.</summary>
    public void ForgetWaiting(int protoId)
    {
        foreach (var request in waitingNetMsgs.FindAll(request => request.m_protoId == protoId))
        {
            waitingNetMsgDicByMsgId.Remove(request.m_msgId);
            waitingNetMsgs.Remove(request);
        }
    }

    /// <summary>A message with this number has arrived. Any thread.</summary>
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
        if (nextCheckTime != NoCheck && Clock.RealNow >= nextCheckTime && isConnected)
        {
            CheckTimeOuts();
        }
    }

    public void StopWeekNetCheck() => nextCheckTime = NoCheck;

    /// <summary>Forgets all requests; a new session begins.</summary>
    public void ClearWeekNetData()
    {
        Forget();
        ShowWaiting(WaitTypeEnum.WeekNet, false);
        ShowWaiting(WaitTypeEnum.ReconnectNet, false);
        ShowWaiting(WaitTypeEnum.ReconnectNoNet, false);
    }

    public void Destroy()
    {
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange, isAdd: false);
        LoginEvents.Reconnected.Listen(ResendAll, isAdd: false);
        Forget();
    }

    private static void ShowWaiting(WaitTypeEnum kind, bool isShown) =>
        NetworkEvents.ShowWaiting.Raise(kind, isShown);

    private static void Resend(NetMsg request) =>
        NetworkEvents.ReplyIsLate.Raise(request);

    private static void GiveFullPatience(NetMsg request)
    {
        RestartTimeOut(request);
        request.m_canResendCount =
            request.m_protoId == ProtoIdDefine.LOGIN_LOGIN ? 0 : NetworkDefaultData.m_resendCountMax;
    }

    private static void RestartTimeOut(NetMsg request) => request.m_timeOut = (float)Clock.RealNow
        + (request.m_protoId == ProtoIdDefine.LOGIN_LOGIN
            ? LoginTimeOut
            : NetworkDefaultData.m_weekNet_WeekNetWaitingBackTimeOutAdd);

    private void Forget()
    {
        lock (receivedMsgIdsLock)
        {
            receivedMsgIds.Clear();
        }

        waitingNetMsgDicByMsgId.Clear();
        waitingNetMsgs.Clear();
        StopWeekNetCheck();
    }

    private void ScheduleCheck() => nextCheckTime = Clock.RealNow + nextCheckTimeInterval;

    private void OnStateChange()
    {
        isConnected = NetworkManager.Instance.IsConnectSuccess();
        switch (NetworkManager.Instance.GetConnectState())
        {
            case NetworkDefine.ConnectStateEnum.Success:
                // A request that used up the old connection must not end the new one before the server has said a word.
                waitingNetMsgs.FindAll(static request => request.m_canResendCount <= 0).ForEach(RestartTimeOut);
                ScheduleCheck();
                break;
            case NetworkDefine.ConnectStateEnum.Disconnect:
                StopWeekNetCheck();
                break;
        }
    }

    /// <summary>The server knows the player again after a reconnect, so whatever waits starts anew.</summary>
    private void ResendAll()
    {
        // Otherwise the request for this very reconnect, whose reply is just being read, would go out again.
        MatchReplies();
        if (waitingNetMsgs.Count > 0)
        {
            ShowWaiting(WaitTypeEnum.WeekNet, true);
            foreach (var request in waitingNetMsgs)
            {
                GiveFullPatience(request);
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
            if (waitingNetMsgDicByMsgId.Remove(msgId, out var request))
            {
                Release(request);
            }
        }
    }

    private void Release(NetMsg request)
    {
        waitingNetMsgs.Remove(request);
        if (waitingNetMsgs.Count == 0)
        {
            NetworkEvents.NothingWaits.Raise();
            ShowWaiting(WaitTypeEnum.WeekNet, false);
        }
    }

    /// <summary>
    /// Oldest first, so that they arrive in their order. Runs in every frame from the first check on, until nothing
    /// waits, but only while there is a connection to blame.
    /// </summary>
    private void CheckTimeOuts()
    {
        for (var i = 0; i < waitingNetMsgs.Count; i++)
        {
            var request = waitingNetMsgs[i];
            if (Clock.RealNow < request.m_timeOut)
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

        if (waitingNetMsgs.Count == 0)
        {
            StopWeekNetCheck();
        }
    }
}
