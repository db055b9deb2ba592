/*
 * Declares a notice row, keyed by noticeId, and its category class.
 */
namespace Orv.Config;

/// <summary>Notice that scrolls across the screen or appears in the chat.</summary>
public sealed class Notice : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int noticeId { get; set; }
    /// <summary>
    /// A plain column, so notices for the same channel are separate rows that differ in noticeId.
    /// </summary>
    [Column(3)] public int noticeChannel { get; set; }
    [Column(4)] public string? noticeRemark { get; set; }
    [Column(5)] public string? noticeDescribe { get; set; }
    [Column(6)] public int sendNum { get; set; }
    [Column(7)] public int coolTime { get; set; }
    [Column(8)] public int playerLevel { get; set; }
}

[Config]
public sealed class NoticeCategory : ConfigTable<NoticeCategory, Notice>;
