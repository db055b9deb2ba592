/*
 * Declares a mail template row, keyed by mailId, and its category class.
 */
namespace Orv.Config;

/// <summary>Template of a mail sent by the game.</summary>
public sealed class Mail : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int mailId { get; set; }
    [Column(3)] public string? mailRemark { get; set; }
    [Column(4)] public int mailType { get; set; }
    /// <summary>
    /// Title, description and sender are all nullable, so code that displays a mail needs a
    /// fallback for each.
    /// </summary>
    [Column(5)] public string? mailTitle { get; set; }
    [Column(6)] public string? mailDesc { get; set; }
    [Column(7)] public string? sender { get; set; }
    [Column(8)] public int keepTime { get; set; }
}

[Config]
public sealed class MailCategory : ConfigTable<MailCategory, Mail>;
