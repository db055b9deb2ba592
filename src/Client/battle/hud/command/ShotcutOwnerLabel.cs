using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Name and colour that identify the owner of a ship's entry in battles with two allied players.</summary>
internal sealed class ShotcutOwnerLabel(Spaceship ship)
{
    private static readonly Color ownColor = new(0f, 1f, 0f);

    private readonly bool isMultiverse = BattleRDataManager.Instance.IsInBattleType(FightType.Multiverse);

    public bool IsMainView => ship.m_roleType == RoleTypeEnum.MainViewRole;

    /// <summary>True if the ship belongs to the allied player.</summary>
    public bool IsAlly => isMultiverse && !BattleRDataManager.Instance.IsMainViwe(ship.m_roleId);

    /// <summary>The ship's name, or the player's name for ships of the ally.</summary>
    public string Name => IsAlly
        ? BattlePlayerManager.Instance.GetBattlePlayer(ship.m_roleId)?.GetRoleName() ?? ""
        : ship.SpaceshipRData.m_shipName;

    public Color NameColor => !HasTwoPlayers ? Color.White
        : IsMainView ? ownColor : BattleDefine.SPShotcutItemNameColor;

    /// <summary>Player number ("1P" or "2P"), or an empty string.</summary>
    public string Number => !HasTwoPlayers || !IsMainView ? ""
        : BattleRDataManager.Instance.IsLeader(ship.m_roleId) ? "1P" : "2P";

    private bool HasTwoPlayers => isMultiverse
        && BattlePlayerManager.Instance.GetBattlePlayerCount(BattleRDataManager.Instance.m_ownSideCampId) > 1;
}
