using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Names above friendly ships in battles with several allied players.</summary>
public static class PlayerNameComp
{
    private static readonly Color mine = new(0, 1, 0);

    /// <summary>
    /// Sets the name, or hides the text if the ship needs none. The name never changes, so one call is enough.
    /// </summary>
    public static void Show(Spaceship ship, TextCus? textPlayerName)
    {
        var records = BattleRDataManager.Instance;
        var isNamed = records.IsInBattleType(FightType.Multiverse) && ship.m_campId == records.m_ownSideCampId;
        textPlayerName?.Owner.Active = isNamed;
        if (isNamed)
        {
            var isMine = ship.m_roleType == RoleTypeEnum.MainViewRole;
            textPlayerName?.Text = isMine ? ship.SpaceshipRData.m_shipName
                : records.m_fightPlayerDic.GetValueOrDefault(ship.m_roleId)?.@base?.roleName ?? "";
            textPlayerName?.Color = isMine && records.m_ownSideFPs.Count > 1 ? mine : Color.White;
        }
    }
}
