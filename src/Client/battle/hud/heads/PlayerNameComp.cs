using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Names above friendly ships in battles with several allied players.</summary>
public static class PlayerNameComp
{
    private static readonly Color ownNameColor = new(0, 1, 0);

    /// <summary>
    /// Sets the name, or hides the text if the ship needs none. The name never changes, so one call is enough.
    /// </summary>
    public static void Show(Spaceship ship, TextCus? textPlayerName)
    {
        var battleData = BattleRDataManager.Instance;
        var showsName = battleData.IsInBattleType(FightType.Multiverse) && ship.m_campId == battleData.m_ownSideCampId;
        textPlayerName?.Owner.Active = showsName;
        if (showsName)
        {
            var isOwnShip = ship.m_roleType == RoleTypeEnum.MainViewRole;
            textPlayerName?.Text = isOwnShip ? ship.SpaceshipRData.m_shipName
                : battleData.m_fightPlayerDic.GetValueOrDefault(ship.m_roleId)?.@base?.roleName ?? "";
            textPlayerName?.Color = isOwnShip && battleData.m_ownSideFPs.Count > 1 ? ownNameColor : Color.White;
        }
    }
}
