namespace Orv.Config;

/// <summary>A message that is sent again when the network is weak, by its protocol id.</summary>
public sealed class WeekNet : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }

    /// <summary>1 when it may be sent again while its first reply is still awaited.</summary>
    [Column(3)] public int canMultiSend { get; set; }
}

[Config]
public sealed class WeekNetCategory : ConfigTable<WeekNetCategory, WeekNet>;
