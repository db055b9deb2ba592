/*
 * Keeps the fitting of devices in two places that must agree: a slot holds the deviceId, and the
 * device holds its spaceshipId and gridId. FitDevice and UnloadDevices change both sides and
 * return the devices they moved, which the handlers pass on to the client. Dragging reports them
 * in its reply, while unloading and replacing push them through PushChanges. Attributes aren't
 * stored here but calculated on request from the ship's table row and bonuses.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Renames ships, calculates their attributes, and fits devices to their slots.</summary>
internal sealed class Ships : IGameFeature
{
    private const int MaxNameLength = 12;

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, _) => UnloadRemovedShips(player));
        server.HandleRequest<C2SSpaceshipRename, S2CSpaceshipRename>(ProtoIdDefine.SPACESHIP_RENAME, Rename);
        // One unknown id rejects the whole request, because Find throws while the list is being
        // built.
        server.HandleRequest<C2SSpaceshipUpdateAttrs, S2CSpaceshipUpdateAttrs>(
            ProtoIdDefine.SPACESHIP_UPDATE_ATTRS, static (player, request) => new S2CSpaceshipUpdateAttrs
            {
                spaceshipAttrs = [.. request.id.Select(id => Find(player, id)).Select(ship => new SpaceshipAttrs
                {
                    id = ship.id, attrs = GetAttributes(player, ship),
                })],
            });
        server.HandleRequest<C2SDragDeviceInGrid, S2CDragDeviceInGrid>(ProtoIdDefine.SPACESHIP_DRAG_DEVICE_IN_GRID, MoveDevice);
        server.HandleRequest<C2SUnloadDevice, S2CUnloadDevice>(ProtoIdDefine.SPACESHIP_UNLOAD_DEVICE, (player, request) =>
        {
            var ship = Find(player, request.spaceshipId);
            // A deviceId that isn't on this ship unloads nothing, and the pushes then carry an
            // empty device list.
            PushChanges(player, ship, UnloadDevices(player, ship, slot => slot.deviceId == request.deviceId));
            return new S2CUnloadDevice();
        });
        server.HandleRequest<C2SUnloadAllDevices, S2CUnloadAllDevices>(
            ProtoIdDefine.SPACESHIP_UNLOAD_ALL_DEVICES, (player, request) =>
            {
                var ship = Find(player, request.spaceshipId);
                PushChanges(player, ship, UnloadDevices(player, ship, static _ => true));
                return new S2CUnloadAllDevices { spaceshipId = ship.id };
            });
        server.HandleRequest<C2SReplaceDevice, S2CReplaceDevice>(ProtoIdDefine.SPACESHIP_REPLACE_DEVICE, (player, request) =>
        {
            var ship = Find(player, request.spaceshipId);
            // Empty slots have deviceId 0. Without the second condition, an oldDeviceId of 0 would
            // select the first empty slot. If nothing matches, the slot is null and FitDevice
            // rejects the request.
            var slot = ship.layerGrid.Find(slot => slot.deviceId == request.oldDeviceId && slot.deviceId != 0);
            PushChanges(player, ship, FitDevice(player, ship, slot, request.newDeviceId));
            return new S2CReplaceDevice();
        });
    }

    /// <summary>The player's ship with this id. Throws a <see cref="RequestRejectedException"/> if it doesn't exist.</summary>
    public static PB.Spaceship Find(Player player, long id) =>
        player.GetData<BagInfo>().spaceship.Find(ship => ship.id == id) ?? throw new RequestRejectedException("没有这艘战舰。");

    /// <summary>Attributes of a ship, including the bonuses of its level, captain and traits.</summary>
    public static List<PB.Attribute> GetAttributes(Player player, PB.Spaceship ship) =>
        FightTables.FindShip(ship.defineId) is { } row ? ShipStats.Calculate(row, ShipBonuses.GetBonuses(player, ship)) : [];

    /// <summary>
    /// Moves devices to storage from ships whose class was removed from the table, because players can't see these ships.
    /// </summary>
    private static void UnloadRemovedShips(Player player) => player.GetData<BagInfo>()
        .spaceship.FindAll(static ship => FightTables.FindShip(ship.defineId) is null)
        .ForEach(ship => UnloadDevices(player, ship, static _ => true));

    private static S2CSpaceshipRename Rename(Player player, C2SSpaceshipRename request)
    {
        // The length is checked before trimming, so 11 letters with two spaces around them count
        // as 13 and are rejected.
        if (string.IsNullOrWhiteSpace(request.newName) || request.newName.Length > MaxNameLength)
        {
            throw new RequestRejectedException("名字不合适。");
        }

        var ship = Find(player, request.spaceshipId);
        ship.name = request.newName.Trim();
        return new S2CSpaceshipRename { spaceshipId = ship.id, newName = ship.name };
    }

    private static S2CDragDeviceInGrid MoveDevice(Player player, C2SDragDeviceInGrid request)
    {
        var ship = Find(player, request.spaceshipId);
        // Null if the ship has no slot at this row and column, which FitDevice rejects.
        var slot = ship.layerGrid.Find(slot => slot.row == request.row && slot.col == request.col);
        return new S2CDragDeviceInGrid
        {
            changedShip = ship, changedDevices = FitDevice(player, ship, slot, request.deviceId),
        };
    }

    /// <summary>
    /// Fits a device to a slot. Unloads the device that was there, and clears the slot where the new device was before.
    /// </summary>
    /// <returns>The devices that were moved.</returns>
    private static List<Device> FitDevice(Player player, PB.Spaceship ship, LayerGrid? slot, long deviceId)
    {
        var device = player.GetData<BagInfo>().device.Find(device => device.id == deviceId);
        // Checked before the first unloading, so that a request with a bad slot or device changes
        // nothing.
        if (slot is null || device is null)
        {
            throw new RequestRejectedException("装备无法安装在这里。");
        }

        // If the device is already in this slot, this unloads it and sets its spaceshipId to 0.
        // The next step is then skipped, and the device is put back below.
        var movedDevices = UnloadDevices(player, ship, other => other == slot);
        if (device.spaceshipId != 0)
        {
            // The device may come from another ship or from another slot of this one. The returned
            // list isn't needed, because the device itself is added below.
            UnloadDevices(player, Find(player, device.spaceshipId), other => other.deviceId == deviceId);
        }

        (slot.deviceId, device.spaceshipId, device.gridId) = (deviceId, ship.id, ship.layerGrid.IndexOf(slot) + 1);
        // The device is already in the list if it was refitted to its own slot, and would
        // otherwise be reported twice. Example: moving device A from slot 1 to slot 2, where B
        // was, returns B and A. A then has gridId 2, since gridId counts from 1 and 0 means not
        // fitted.
        movedDevices.Remove(device);
        movedDevices.Add(device);
        return movedDevices;
    }

    /// <summary>
    /// Empties the ship's occupied slots that match, and returns the devices that were in them.
    /// Empty slots are skipped before the predicate is asked, so a predicate that accepts
    /// everything is fine.
    /// </summary>
    private static List<Device> UnloadDevices(Player player, PB.Spaceship ship, Predicate<LayerGrid> matches)
    {
        var unloadedDevices = new List<Device>();
        foreach (var slot in ship.layerGrid.FindAll(slot => slot.deviceId != 0 && matches(slot)))
        {
            if (player.GetData<BagInfo>().device.Find(device => device.id == slot.deviceId) is { } device)
            {
                (device.spaceshipId, device.gridId) = (0, 0);
                unloadedDevices.Add(device);
            }

            // Done even if the bag has no device with this id, so that the slot doesn't stay
            // occupied by a missing device.
            slot.deviceId = 0;
        }

        return unloadedDevices;
    }

    /// <summary>
    /// Call this after the slots and devices have been changed, since it sends the ship together
    /// with the devices that moved.
    /// </summary>
    private static void PushChanges(Player player, PB.Spaceship ship, List<Device> devices)
    {
        player.PushAfterSave(ProtoIdDefine.SPACESHIP_UPDATE_SPACESHIPS, new S2CUpdateSpaceships { spaceship = { ship } });
        player.PushAfterSave(ProtoIdDefine.DEVICE_UPDATE_DEVICES, new S2CUpdateDevices { device = devices });
    }
}
