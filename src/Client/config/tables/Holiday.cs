/*
 * Maps one table row per year, keyed by year, to twelve separate month arrays, and declares the
 * category class for these rows.
 */
namespace Orv.Config;

/// <summary>Holidays of one year, in a column per month.</summary>
public sealed class Holiday : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int year { get; set; }
    /// <summary>
    /// The month number plus 2 gives the column: month1 is column 3 and month12 is column 14. A
    /// month's array can be null.
    /// </summary>
    [Column(3)] public int[]? month1 { get; set; }
    [Column(4)] public int[]? month2 { get; set; }
    [Column(5)] public int[]? month3 { get; set; }
    [Column(6)] public int[]? month4 { get; set; }
    [Column(7)] public int[]? month5 { get; set; }
    [Column(8)] public int[]? month6 { get; set; }
    [Column(9)] public int[]? month7 { get; set; }
    [Column(10)] public int[]? month8 { get; set; }
    [Column(11)] public int[]? month9 { get; set; }
    [Column(12)] public int[]? month10 { get; set; }
    [Column(13)] public int[]? month11 { get; set; }
    [Column(14)] public int[]? month12 { get; set; }
}

[Config]
public sealed class HolidayCategory : ConfigTable<HolidayCategory, Holiday>;
