using System.Text.Json.Serialization;
using PB;

namespace FleetClient.LocalServer;

/// <summary>What a client tells the servers of the battles that it runs itself.</summary>
public sealed class BattleNews
{
    /// <summary>The role's number.</summary>
    public long Player { get; init; }

    /// <summary>A star of an event that has just been earned; none when the battle is over.</summary>
    public S2CEventUpdateScore? Score { get; init; }

    /// <summary>The battle that is over.</summary>
    [JsonIgnore]
    public LogData? Battle { get; init; }

    /// <summary>The same as a file, for the way to another program.</summary>
    public byte[] File
    {
        get => Battle is null ? [] : RecordFile.Write(Battle);
        init => Battle = value.Length == 0 ? null : RecordFile.Read(value);
    }

    /// <summary>Whether the player wants to watch it again.</summary>
    public bool IsKept { get; init; }

    /// <summary>Has each battle that the client in this process runs told, from any thread.</summary>
    public static void GoTo(Action<BattleNews> server)
    {
        BattleRecorder.Scorer = (player, score) => Task.Run(() => server(new BattleNews { Player = player, Score = score }));
        BattleRecorder.Keeper = record =>
        {
            var isKept = FleetClient.Player.Instance.GetSettingString(nameof(ESettingType.Transcribe)) != "0";
            Task.Run(() => server(new BattleNews { Player = record.roleId, Battle = record, IsKept = isKept }));
        };
    }
}
