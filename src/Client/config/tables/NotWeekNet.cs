namespace Orv.Config;

/// <summary>A message that is never sent again, by its protocol id. Counts only while all others are.</summary>
public sealed class NotWeekNet : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int protoId { get; set; }
}

[Config]
public sealed class NotWeekNetCategory : ConfigTable<NotWeekNetCategory, NotWeekNet>;
