using FleetClient;
using Orv.EventType;
using PB;
using ProtoBuf;

namespace Orv;

/// <summary>Handles the network messages that the battle world has subscribed to.</summary>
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
