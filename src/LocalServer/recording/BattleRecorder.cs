using FleetClient.LocalServer.Recording;
using Orv;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Records the battles that run in this process's client. Battles between players are recorded by the server instead.
/// </summary>
public static class BattleRecorder
{
    /// <summary>Receives each finished battle. Nothing is recorded while this is null.</summary>
    public static Action<LogData>? OnRecorded { get; set; }

    /// <summary>Called with the role id when a player earns a star in an event battle.</summary>
    public static Action<long, S2CEventUpdateScore>? OnScored { get; set; }

    /// <summary>
    /// Finishes the recording of the current battle with a result. For battles without a server that sends one.
    /// </summary>
    public static void Finish(S2CFightOver result) =>
        RecorderComponent.Running?.Finish(ProtobufNetUtil.Serialize(result));
}

/// <summary>
/// Starts recording when the battle world was created. Skips battles judged by the server, and test flights.
/// </summary>
[Event(Order = 1)]
internal sealed class CreateZoneScene_Record : AEvent<CreateZoneScene>
{
    protected override void Run(CreateZoneScene a)
    {
        if (BattleRecorder.OnRecorded is not null && !a.isSkillTest && !Orv.Game.IsReplayMode
            && BattleRDataManager.Instance.m_battleRData?.m_battleNetType != BattleNetTypeEnum.OnLine
            && !BattleRDataManager.Instance.IsInBattleType(FightType.Test))
        {
            Orv.Game.BattleScene?.AddComponent<RecorderComponent>();
        }
    }
}
