using FleetClient.LocalServer.Recording;
using Orv;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Watches the battles that a client in this process runs, as the game server records those that it runs itself.
/// </summary>
public static class BattleRecorder
{
    /// <summary>Takes each battle that has come to its result. While there is nobody, nothing is recorded.</summary>
    public static Action<LogData>? Keeper { get; set; }

    /// <summary>Hears of each star that a player, named by the role's number, earns in the battle of an event.</summary>
    public static Action<long, S2CEventUpdateScore>? Scorer { get; set; }

    /// <summary>Ends the record of the running battle with this result, when no server sends one.</summary>
    public static void Finish(S2CFightOver result) =>
        RecorderComponent.Running?.Finish(ProtobufNetUtil.Serialize(result));
}

/// <summary>
/// After the world has been built. Battles that the server judges are not for the client to record, and trials are not
/// worth it.
/// </summary>
[Event(Order = 1)]
internal sealed class CreateZoneScene_Record : AEvent<CreateZoneScene>
{
    protected override void Run(CreateZoneScene a)
    {
        if (BattleRecorder.Keeper is not null && !a.isSkillTest && !Orv.Game.IsReplayMode
            && BattleRDataManager.Instance.m_battleRData?.m_battleNetType != BattleNetTypeEnum.OnLine
            && !BattleRDataManager.Instance.IsInBattleType(FightType.Test))
        {
            Orv.Game.BattleScene?.AddComponent<RecorderComponent>();
        }
    }
}
