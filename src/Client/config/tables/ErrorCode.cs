namespace Orv.Config;

/// <summary>Message for an error code of the server.</summary>
public sealed class ErrorCode : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? code { get; set; }
    [Column(3)] public string? text { get; set; }
}

[Config]
public sealed class ErrorCodeCategory : ConfigTable<ErrorCodeCategory, ErrorCode>;
