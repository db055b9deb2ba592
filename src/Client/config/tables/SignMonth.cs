/*
 * Gives the reward for a day, keyed by day; there is no month column, so rows cannot differ by
 * month.
 */
namespace Orv.Config;

/// <summary>Reward for one day of the monthly sign-in.</summary>
public sealed class SignMonth : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int day { get; set; }
    /// <summary>
    /// Raw text that the reader parses.
    /// </summary>
    [Column(3)] public string? reward { get; set; }
    [Column(4)] public string? remark { get; set; }
    [Column(5)] public int isRare { get; set; }
}

[Config]
public sealed class SignMonthCategory : ConfigTable<SignMonthCategory, SignMonth>;
