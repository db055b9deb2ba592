namespace Orv.Config;

/// <summary>Request that is never resent. Used only if <c>ClientState.ResendsAllRequests</c> is set.</summary>
public sealed class NotWeekNet : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }
}

[Config]
public sealed class NotWeekNetCategory : ConfigTable<NotWeekNetCategory, NotWeekNet>;
