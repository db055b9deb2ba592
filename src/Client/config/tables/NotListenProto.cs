namespace Orv.Config;

/// <summary>A message from the server that is dropped unread, by its protocol id.</summary>
public sealed class NotListenProto : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }
}

[Config]
public sealed class NotListenProtoCategory : ConfigTable<NotListenProtoCategory, NotListenProto>;
