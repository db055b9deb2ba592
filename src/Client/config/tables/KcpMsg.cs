namespace Orv.Config;

/// <summary>A message that goes over the battle channel, by its protocol id, while that channel is connected.</summary>
public sealed class KcpMsg : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? notes { get; set; }
}

[Config]
public sealed class KcpMsgCategory : ConfigTable<KcpMsgCategory, KcpMsg>;
