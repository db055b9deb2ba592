using PB;

namespace FleetClient.LocalServer;

/// <summary>The player's ships, devices, captains and currencies. All rewards are added here.</summary>
internal sealed class Bag : IGameFeature
{
    public void RegisterHandlers(GameServer server) => server.AddLoginHandler(static (player, login) =>
    {
        login.bagInfo = player.GetData<BagInfo>();
        GiveMissingGun(login.bagInfo);
    });

    /// <summary>Adds rewards to the player's currencies, and sends the new amounts to the client.</summary>
    public static void GiveCurrency(Player player, List<AwardItem> awards)
    {
        var ownedCurrencies = player.GetData<BagInfo>().currency;
        var update = new S2CUpdateCurrencies();
        foreach (var award in awards)
        {
            var currency = ownedCurrencies.Find(item => item.defineId == award.id);
            if (currency is null)
            {
                ownedCurrencies.Add(currency = new Currency { defineId = award.id });
            }

            currency.num = (int)Math.Clamp((long)currency.num + award.num, 0, int.MaxValue);
            update.currency.Add(currency);
        }

        if (update.currency.Count > 0)
        {
            player.PushAfterSave(ProtoIdDefine.CURRENCY_UPDATE_CURRENCIES, update);
        }
    }

    /// <summary>
    /// Deducts a price, given as pairs of currency id and amount. If the player can't afford all of it, deducts nothing and
    /// throws a <see cref="RequestRejectedException"/>.
    /// </summary>
    public static void DeductPrice(Player player, int[][] price)
    {
        var ownedCurrencies = player.GetData<BagInfo>().currency;
        if (Array.Exists(price, cost => ownedCurrencies.Find(currency => currency.defineId == cost[0])?.num is not { } amount
            || amount < cost[1]))
        {
            throw new RequestRejectedException("货币不足。");
        }

        GiveCurrency(player, [.. price.Select(static cost => new AwardItem { id = cost[0], num = -cost[1] })]);
    }

    /// <summary>Adds a ship with new devices, unless the player already has a ship of this class.</summary>
    public static void GiveShip(Player player, ShipAward award)
    {
        var bag = player.GetData<BagInfo>();
        if (bag.spaceship.Exists(ship => ship.defineId == award.defineId))
        {
            return;
        }

        var lastDeviceId = bag.device.Max(static device => device.id);
        var level = Math.Max(1, award.level);
        var ship = new PB.Spaceship
        {
            id = bag.spaceship.Max(static ship => ship.id) + 1, defineId = award.defineId, num = 1, level = level,
            captainPos = { new CaptainPos { id = 1 } },
        };
        var devices = new List<Device>();
        for (var i = 0; i < award.devices.Length; i++)
        {
            var cell = new LayerGrid { row = (i / award.columns) + 1, col = (i % award.columns) + 1 };
            ship.layerGrid.Add(cell);
            if (award.devices[i] != 0)
            {
                cell.deviceId = ++lastDeviceId;
                devices.Add(new Device
                {
                    id = lastDeviceId, defineId = award.devices[i], num = 1, level = level, spaceshipId = ship.id,
                    gridId = i + 1,
                });
            }
        }

        bag.spaceship.Add(ship);
        bag.device.AddRange(devices);
        player.PushAfterSave(ProtoIdDefine.DEVICE_UPDATE_DEVICES, new S2CUpdateDevices { device = devices });
        player.PushAfterSave(ProtoIdDefine.SPACESHIP_UPDATE_SPACESHIPS, new S2CUpdateSpaceships { spaceship = { ship } });
    }

    /// <summary>
    /// Adds a device. It is fitted to the ship class that it is meant for if that ship has a free slot; otherwise it goes to
    /// storage.
    /// </summary>
    public static void GiveDevice(Player player, DeviceAward award)
    {
        var bag = player.GetData<BagInfo>();
        var device = new Device
        {
            id = bag.device.Max(static device => device.id) + 1, defineId = award.defineId, num = 1, level = 1,
        };
        bag.device.Add(device);
        var ship = bag.spaceship.Find(ship => ship.defineId == award.shipId);
        var index = ship?.layerGrid.FindIndex(static grid => grid.deviceId == 0) ?? -1;
        if (index >= 0)
        {
            ship!.layerGrid[index].deviceId = device.id;
            (device.spaceshipId, device.gridId) = (ship.id, index + 1);
        }

        player.PushAfterSave(ProtoIdDefine.DEVICE_UPDATE_DEVICES, new S2CUpdateDevices { device = { device } });
        if (index >= 0)
        {
            player.PushAfterSave(
                ProtoIdDefine.SPACESHIP_UPDATE_SPACESHIPS, new S2CUpdateSpaceships { spaceship = { ship! } });
        }
    }

    /// <summary>Adds a captain, unless he already works for the player.</summary>
    public static void GiveCaptain(Player player, int captainId)
    {
        var captains = player.GetData<BagInfo>().captain;
        if (!captains.Exists(captain => captain.id == captainId))
        {
            captains.Add(new Captain { id = captainId, num = 1, level = 1, star = 1 });
            player.PushAfterSave(ProtoIdDefine.CAPTAIN_UPDATE_CAPTAINS, new S2CUpdateCaptains { captain = { captains[^1] } });
        }
    }

    /// <summary>
    /// Fixes old accounts: the Halberd was once awarded without its railgun, and two ships without one never
    /// finish an arena fight.
    /// </summary>
    private static void GiveMissingGun(BagInfo bag)
    {
        const int Halberd = 2011, Railgun = 1002, OldSlotCount = 6;
        if (bag.spaceship.Find(static ship => ship.defineId == Halberd) is { layerGrid.Count: OldSlotCount } ship)
        {
            var gun = new Device
            {
                id = bag.device.Max(static device => device.id) + 1, defineId = Railgun, num = 1, level = 1,
                spaceshipId = ship.id, gridId = OldSlotCount + 1,
            };
            bag.device.Add(gun);
            ship.layerGrid.Add(new LayerGrid { row = 1, col = 4, deviceId = gun.id });
        }
    }

    /// <summary>Ship that a player can win.</summary>
    /// <param name="columns">Number of device slots in a row.</param>
    /// <param name="devices">Device in each slot, row by row; 0 for an empty slot.</param>
    /// <param name="level">Level of the ship and its devices. 0 is the same as 1.</param>
    public sealed record ShipAward(int defineId, int columns, int[] devices, int level = 0);

    /// <summary>Device that a player can win.</summary>
    /// <param name="shipId">Ship class that the device is meant for.</param>
    public sealed record DeviceAward(int defineId, int shipId);
}
