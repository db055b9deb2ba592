using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>The message that a record begins with.</summary>
internal static class Beginning
{
    /// <summary>
    /// The battle's own, with its ships and asteroids where they are now. Ships that are hidden in it come later in a replay:
    /// some battles have them there from the beginning.
    /// </summary>
    public static S2CFightEnter Describe()
    {
        var message = ProtobufNetUtil.Decode<S2CFightEnter>(
            ProtobufNetUtil.Serialize(BattleRDataManager.Instance.GetS2CFightEnter()));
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
