/*
 * Collects message ids in a set, so an id repeated within a batch is acknowledged once, and sends
 * them together from Update. The first id of a batch starts the countdown and later ones don't
 * extend it, so a steady stream can't postpone the reply. The lock guards both the set and the
 * countdown.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Tells the server which push messages have arrived, about once a second.</summary>
public sealed class PushReplyComp
{
    private const float SendInterval = 1f;

    private readonly Lock idsLock = new();
    private readonly C2SPushReply c2sPushReply = new();
    private readonly HashSet<int> pushMsgIds = [];
    /// <summary>
    /// Time left until sending, not a point in time; Update counts it down only while ids are
    /// pending.
    /// </summary>
    private float nextSendTime;

    /// <summary>Queues an acknowledgement for a push message. Thread-safe.</summary>
    public void AddPushMsgId(int msgId)
    {
        lock (idsLock)
        {
            if (pushMsgIds.Count == 0)
            {
                nextSendTime = SendInterval;
            }

            pushMsgIds.Add(msgId);
        }
    }

    public void Update()
    {
        lock (idsLock)
        {
            if (pushMsgIds.Count == 0)
            {
                return;
            }

            nextSendTime -= Clock.UnscaledDelta;
            if (nextSendTime <= 0)
            {
                // The message object is reused, so the ids of the previous batch must be removed
                // first.
                c2sPushReply.index.Clear();
                c2sPushReply.index.AddRange(pushMsgIds);
                pushMsgIds.Clear();
                NetworkManager.Instance.SendMessage(ProtoIdDefine.COMMON_PUSH_REPLY, c2sPushReply);
            }
        }
    }

    public void Destroy() => Clear();

    /// <summary>Discards all pending acknowledgements. Thread-safe.</summary>
    public void Clear()
    {
        lock (idsLock)
        {
            pushMsgIds.Clear();
            nextSendTime = 0;
        }
    }
}
