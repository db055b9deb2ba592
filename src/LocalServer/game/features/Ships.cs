using PB;

namespace FleetClient.LocalServer;

/// <summary>Renames ships, calculates their attributes, and fits devices to their slots.</summary>
internal sealed class Ships : IGameFeature
{
    private const int LongestName = 12;

    public void Join(GameServer server)
    {
        server.AtLogin(static (player, _) => UnloadRemoved(player));
        server.Answer<C2SSpaceshipRename, S2CSpaceshipRename>(ProtoIdDefine.SPACESHIP_RENAME, Rename);
        server.Answer<C2SSpaceshipUpdateAttrs, S2CSpaceshipUpdateAttrs>(
            ProtoIdDefine.SPACESHIP_UPDATE_ATTRS, static (player, request) => new S2CSpaceshipUpdateAttrs
            {
                spaceshipAttrs = [.. request.id.Select(id => Find(player, id)).Select(ship => new SpaceshipAttrs
                {
                    id = ship.id, attrs = AttributesOf(player, ship),
                })],
            });
        server.Answer<C2SDragDeviceInGrid, S2CDragDeviceInGrid>(ProtoIdDefine.SPACESHIP_DRAG_DEVICE_IN_GRID, Drag);
        server.Answer<C2SUnloadDevice, S2CUnloadDevice>(ProtoIdDefine.SPACESHIP_UNLOAD_DEVICE, (player, request) =>
        {
            var ship = Find(player, request.spaceshipId);
            Tell(player, ship, Unload(player, ship, grid => grid.deviceId == request.deviceId));
            return new S2CUnloadDevice();
        });
        server.Answer<C2SUnloadAllDevices, S2CUnloadAllDevices>(
            ProtoIdDefine.SPACESHIP_UNLOAD_ALL_DEVICES, (player, request) =>
            {
                var ship = Find(player, request.spaceshipId);
                Tell(player, ship, Unload(player, ship, static _ => true));
                return new S2CUnloadAllDevices { spaceshipId = ship.id };
            });
        server.Answer<C2SReplaceDevice, S2CReplaceDevice>(ProtoIdDefine.SPACESHIP_REPLACE_DEVICE, (player, request) =>
        {
            var ship = Find(player, request.spaceshipId);
            var grid = ship.layerGrid.Find(grid => grid.deviceId == request.oldDeviceId && grid.deviceId != 0);
            Tell(player, ship, Fit(player, ship, grid, request.newDeviceId));
            return new S2CReplaceDevice();
        });
    }

    /// <summary>The player's ship with this id. Throws a <see cref="RequestRejectedException"/> if it doesn't exist.</summary>
    public static PB.Spaceship Find(Player player, long id) =>
        player.Own<BagInfo>().spaceship.Find(ship => ship.id == id) ?? throw new RequestRejectedException("没有这艘战舰。");

    /// <summary>Attributes of a ship, including the bonuses of its level, captain and traits.</summary>
    public static List<PB.Attribute> AttributesOf(Player player, PB.Spaceship ship) =>
        FightTables.Ship(ship.defineId) is { } row ? ShipStats.Of(row, Strength.Of(player, ship)) : [];

    /// <summary>
    /// Moves devices to storage from ships whose class was removed from the table, because players can't see these ships.
    /// </summary>
    private static void UnloadRemoved(Player player) => player.Own<BagInfo>()
        .spaceship.FindAll(static ship => FightTables.Ship(ship.defineId) is null)
        .ForEach(ship => Unload(player, ship, static _ => true));

    private static S2CSpaceshipRename Rename(Player player, C2SSpaceshipRename request)
    {
        if (string.IsNullOrWhiteSpace(request.newName) || request.newName.Length > LongestName)
        {
            throw new RequestRejectedException("名字不合适。");
        }

        var ship = Find(player, request.spaceshipId);
        ship.name = request.newName.Trim();
        return new S2CSpaceshipRename { spaceshipId = ship.id, newName = ship.name };
    }

    private static S2CDragDeviceInGrid Drag(Player player, C2SDragDeviceInGrid request)
    {
        var ship = Find(player, request.spaceshipId);
        var grid = ship.layerGrid.Find(grid => grid.row == request.row && grid.col == request.col);
        return new S2CDragDeviceInGrid
        {
            changedShip = ship, changedDevices = Fit(player, ship, grid, request.deviceId),
        };
    }

    /// <summary>
    /// Fits a device to a slot. Unloads the device that was there, and clears the slot where the new device was before.
    /// </summary>
    /// <returns>The devices that were moved.</returns>
    private static List<Device> Fit(Player player, PB.Spaceship ship, LayerGrid? grid, long deviceId)
    {
        var device = player.Own<BagInfo>().device.Find(device => device.id == deviceId);
        if (grid is null || device is null)
        {
            throw new RequestRejectedException("装备无法安装在这里。");
        }

        var moved = Unload(player, ship, place => place == grid);
        if (device.spaceshipId != 0)
        {
            Unload(player, Find(player, device.spaceshipId), place => place.deviceId == deviceId);
        }

        (grid.deviceId, device.spaceshipId, device.gridId) = (deviceId, ship.id, ship.layerGrid.IndexOf(grid) + 1);
        moved.Remove(device);
        moved.Add(device);
        return moved;
    }

    private static List<Device> Unload(Player player, PB.Spaceship ship, Predicate<LayerGrid> which)
    {
        var unloaded = new List<Device>();
        foreach (var grid in ship.layerGrid.FindAll(grid => grid.deviceId != 0 && which(grid)))
        {
            if (player.Own<BagInfo>().device.Find(device => device.id == grid.deviceId) is { } device)
            {
                (device.spaceshipId, device.gridId) = (0, 0);
                unloaded.Add(device);
            }

            grid.deviceId = 0;
        }

        return unloaded;
    }

    private static void Tell(Player player, PB.Spaceship ship, List<Device> devices)
    {
        player.PushOwn(ProtoIdDefine.SPACESHIP_UPDATE_SPACESHIPS, new S2CUpdateSpaceships { spaceship = { ship } });
        player.PushOwn(ProtoIdDefine.DEVICE_UPDATE_DEVICES, new S2CUpdateDevices { device = devices });
    }
}
