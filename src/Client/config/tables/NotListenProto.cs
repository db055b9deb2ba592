namespace Orv.Config;

/// <summary>Server message that is ignored. The id is the protocol id.</summary>
public sealed class NotListenProto : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }
}

[Config]
public sealed class NotListenProtoCategory : ConfigTable<NotListenProtoCategory, NotListenProto>;
