using FleetClient;
using Orv.EventType;
using PB;
using ProtoBuf;

namespace Orv;

/// <summary>Takes in the messages that the battle world asked for.</summary>
public sealed class MessageDispatcher : AEvent<MessageDispatch>
{
    protected override void Run(MessageDispatch a)
    {
        if (a.protoId == ProtoIdDefine.FIGHT_ENTER)
        {
            var message = Serializer.Deserialize<S2CFightEnter>(a.bytes.AsSpan());
            Logger.LogWarning($"rec s2cfightenter, {message.fightType}, {message.roomId}");
        }
    }
}
