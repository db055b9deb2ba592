namespace Orv.Config;

/// <summary>Request that is resent if there is no reply ("weak network"). The protocol id identifies it.</summary>
public sealed class WeekNet : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }

    /// <summary>1 if it may be sent again before its first reply has arrived.</summary>
    [Column(3)] public int canMultiSend { get; set; }
}

[Config]
public sealed class WeekNetCategory : ConfigTable<WeekNetCategory, WeekNet>;
