namespace Orv.Config;

/// <summary>
/// A message that may be sent again while its first reply is still awaited. Counts only while all messages are resent.
/// </summary>
public sealed class CanMultiSendProto : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }
}

[Config]
public sealed class CanMultiSendProtoCategory : ConfigTable<CanMultiSendProtoCategory, CanMultiSendProto>;
