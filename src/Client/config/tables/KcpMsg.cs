namespace Orv.Config;

/// <summary>Message that is sent over the KCP channel while that is connected. The id is the protocol id.</summary>
public sealed class KcpMsg : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? notes { get; set; }
}

[Config]
public sealed class KcpMsgCategory : ConfigTable<KcpMsgCategory, KcpMsg>;
