using System.Text.Json.Serialization;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Report about a battle that runs in a client, sent to the server.</summary>
public sealed class BattleNews
{
    /// <summary>Role id of the player.</summary>
    public long Player { get; init; }

    /// <summary>Star earned in an event battle. Null if the report is about a finished battle.</summary>
    public S2CEventUpdateScore? Score { get; init; }

    /// <summary>The finished battle. Null if the report is about a star.</summary>
    [JsonIgnore]
    public LogData? Battle { get; init; }

    /// <summary>The finished battle in the format of <see cref="ReplayFile"/>, to send it to another process.</summary>
    public byte[] File
    {
        get => Battle is null ? [] : ReplayFile.Write(Battle);
        init => Battle = value.Length == 0 ? null : ReplayFile.Read(value);
    }

    /// <summary>True to save the replay.</summary>
    public bool IsKept { get; init; }

    /// <summary>Reports all battles of this process to a server. The callback runs on any thread.</summary>
    public static void ReportTo(Action<BattleNews> onReport)
    {
        BattleRecorder.OnScored = (player, score) => Task.Run(() => onReport(new BattleNews { Player = player, Score = score }));
        BattleRecorder.OnRecorded = battleLog =>
        {
            var isReplaySaved = FleetClient.Player.Instance.GetSettingString(nameof(ESettingType.Transcribe)) != "0";
            Task.Run(() => onReport(new BattleNews { Player = battleLog.roleId, Battle = battleLog, IsKept = isReplaySaved }));
        };
    }
}
