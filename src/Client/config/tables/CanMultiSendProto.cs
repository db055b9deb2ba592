namespace Orv.Config;

/// <summary>
/// Request that may be sent again before its first reply has arrived. Used only if <c>ClientState.ResendsAllRequests</c> is set.
/// </summary>
public sealed class CanMultiSendProto : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }
}

[Config]
public sealed class CanMultiSendProtoCategory : ConfigTable<CanMultiSendProtoCategory, CanMultiSendProto>;
