using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Creates the first message of a replay.</summary>
internal static class ReplayStartBuilder
{
    /// <summary>
    /// Returns the battle's start message with the current positions of ships and asteroids. Hidden ships are left out: some
    /// battles create them at the start, but replays add them when they appear.
    /// </summary>
    public static S2CFightEnter CreateStartMessage()
    {
        var battleData = BattleRDataManager.Instance;
        var message = ProtobufNetUtil.Decode<S2CFightEnter>(ProtobufNetUtil.Serialize(battleData.GetS2CFightEnter()));
        if (message.fightType == FightType.Multiverse)
        {
            // Replays leave out other players' ships on the own side, so record an ally's as computer ships of the player.
            foreach (var ship in message.ship.Select(static ship => ship.@base!).Where(ship =>
                ship.campId == (int)CampId.FriendPlayer && ship.ownerId != battleData.m_mainViewRoleId))
            {
                (ship.ownerId, ship.campId) = (battleData.m_mainViewRoleId, (int)CampId.FriendRobot);
            }
        }

        message.fightType = FightType.LOG_DUNGEON;
        message.nettingMode = (int)BattleNetTypeEnum.OffLine;
        foreach (var ship in message.ship)
        {
            if (ship.@base is { } fightObject && EntityManager.Instance.Get(fightObject.entityId) is Spaceship currentShip)
            {
                fightObject.visible = true;
                fightObject.pos = PositionHelper.ToXYZPos(currentShip.Position);
                fightObject.direction = PositionHelper.ToXYZPos(currentShip.RootTran?.Forward ?? default);
            }
        }

        foreach (var element in message.element)
        {
            if (element.@base is { } fightObject && EntityManager.Instance.Get(fightObject.entityId) is Element currentElement)
            {
                fightObject.pos = PositionHelper.ToXYZPos(currentElement.GetPos());
            }
        }

        return message;
    }
}
