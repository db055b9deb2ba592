using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>How a ship's entry tells whose it is, in battles where two players fight side by side.</summary>
internal sealed class ShotcutOwner(Spaceship ship)
{
    private static readonly Color ownColor = new(0f, 1f, 0f);

    private readonly bool isMultiverse = BattleRDataManager.Instance.IsInBattleType(FightType.Multiverse);

    public bool IsMainView => ship.m_roleType == RoleTypeEnum.MainViewRole;

    /// <summary>It belongs to the other player.</summary>
    public bool IsAlly => isMultiverse && !BattleRDataManager.Instance.IsMainViwe(ship.m_roleId);

    /// <summary>The other player's ships go by the player's name.</summary>
    public string Name => IsAlly
        ? BattlePlayerManager.Instance.GetBattlePlayer(ship.m_roleId)?.GetRoleName() ?? ""
        : ship.SpaceshipRData.m_shipName;

    public Color NameColor => !HasTwoPlayers ? Color.White
        : IsMainView ? ownColor : BattleDefine.SPShotcutItemNameColor;

    /// <summary>The player's number, or nothing.</summary>
    public string Number => !HasTwoPlayers || !IsMainView ? ""
        : BattleRDataManager.Instance.IsLeader(ship.m_roleId) ? "1P" : "2P";

    private bool HasTwoPlayers => isMultiverse
        && BattlePlayerManager.Instance.GetBattlePlayerCount(BattleRDataManager.Instance.m_ownSideCampId) > 1;
}
