/*
 * Describes one arena rank per row and declares the table that holds the rows. The key is levelId,
 * while Id is an ordinary column, so a rank is looked up by its levelId. The classes hold data
 * only and check nothing.
 */
namespace Orv.Config;

/// <summary>Rank of the online arena: scores, battles and rewards.</summary>
public sealed class OnlineArenaRank : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int levelId { get; set; }
    [Column(3)] public string? levelName { get; set; }
    [Column(4)] public string? levelColor { get; set; }
    [Column(5)] public string? levelIconRN { get; set; }
    [Column(6)] public int[]? score { get; set; }
    [Column(7)] public int[]? battleId { get; set; }
    /// <summary>
    /// The rewards are raw text and can be null, so the reader has to parse them and handle a
    /// missing one.
    /// </summary>
    [Column(8)] public string? winReward { get; set; }
    [Column(9)] public string? loseReward { get; set; }
    [Column(10)] public string? drawReward { get; set; }
    [Column(11)] public string? crossWinReward { get; set; }
    [Column(12)] public string? crossLoseReward { get; set; }
    [Column(13)] public string? crossDrawReward { get; set; }
    [Column(14)] public int winScore { get; set; }
    [Column(15)] public int loseScore { get; set; }
    [Column(16)] public int drawScore { get; set; }
    [Column(17)] public string? riseReward { get; set; }
    [Column(18)] public string? settlementReward { get; set; }
    [Column(19)] public int resetRank { get; set; }
    [Column(20)] public int tokensLimit { get; set; }
    [Column(21)] public int groupId { get; set; }
    [Column(22)] public int matchServersNum { get; set; }
    [Column(23)] public int losingProtect { get; set; }
}

/// <summary>
/// A copy of this declaration for another table needs both type arguments changed as well as the
/// class name.
/// </summary>
[Config]
public sealed class OnlineArenaRankCategory : ConfigTable<OnlineArenaRankCategory, OnlineArenaRank>;
