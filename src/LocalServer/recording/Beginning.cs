using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Creates the first message of a replay.</summary>
internal static class Beginning
{
    /// <summary>
    /// Returns the battle's start message with the current positions of ships and asteroids. Hidden ships are left out: some
    /// battles create them at the start, but replays add them when they appear.
    /// </summary>
    public static S2CFightEnter Describe()
    {
        var records = BattleRDataManager.Instance;
        var message = ProtobufNetUtil.Decode<S2CFightEnter>(ProtobufNetUtil.Serialize(records.GetS2CFightEnter()));
        if (message.fightType == FightType.Multiverse)
        {
            // Replays leave out other players' ships on the own side, so record an ally's as computer ships of the player.
            foreach (var ship in message.ship.Select(static ship => ship.@base!).Where(ship =>
                ship.campId == (int)CampId.FriendPlayer && ship.ownerId != records.m_mainViewRoleId))
            {
                (ship.ownerId, ship.campId) = (records.m_mainViewRoleId, (int)CampId.FriendRobot);
            }
        }

        message.fightType = FightType.LOG_DUNGEON;
        message.nettingMode = (int)BattleNetTypeEnum.OffLine;
        foreach (var ship in message.ship)
        {
            if (ship.@base is { } thing && EntityManager.Instance.Get(thing.entityId) is Spaceship present)
            {
                thing.visible = true;
                thing.pos = PositionHelper.ToXYZPos(present.Position);
                thing.direction = PositionHelper.ToXYZPos(present.RootTran?.Forward ?? default);
            }
        }

        foreach (var element in message.element)
        {
            if (element.@base is { } thing && EntityManager.Instance.Get(thing.entityId) is Element present)
            {
                thing.pos = PositionHelper.ToXYZPos(present.GetPos());
            }
        }

        return message;
    }
}
