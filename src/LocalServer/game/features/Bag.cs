using PB;

namespace FleetClient.LocalServer;

/// <summary>What players own of ships, devices, captains and money. Rewards go through here.</summary>
internal sealed class Bag : IGameFeature
{
    public void Join(GameServer server) => server.AtLogin(static (player, login) =>
    {
        login.bagInfo = player.Own<BagInfo>();
        GiveMissingGun(login.bagInfo);
    });

    /// <summary>Adds rewards to what the player has, and tells the client the new amounts.</summary>
    public static void Give(Player player, List<AwardItem> awards)
    {
        var owned = player.Own<BagInfo>().currency;
        var changed = new S2CUpdateCurrencies();
        foreach (var award in awards)
        {
            var currency = owned.Find(known => known.defineId == award.id);
            if (currency is null)
            {
                owned.Add(currency = new Currency { defineId = award.id });
            }

            currency.num = (int)Math.Clamp((long)currency.num + award.num, 0, int.MaxValue);
            changed.currency.Add(currency);
        }

        if (changed.currency.Count > 0)
        {
            player.PushOwn(ProtoIdDefine.CURRENCY_UPDATE_CURRENCIES, changed);
        }
    }

    /// <summary>Takes a price of pairs of a currency and an amount: all of it, or nothing and a refusal.</summary>
    public static void Take(Player player, int[][] price)
    {
        var owned = player.Own<BagInfo>().currency;
        if (Array.Exists(price, part => owned.Find(known => known.defineId == part[0])?.num is not { } num || num < part[1]))
        {
            throw new Refusal("货币不足。");
        }

        Give(player, [.. price.Select(static part => new AwardItem { id = part[0], num = -part[1] })]);
    }

    /// <summary>Adds a ship with new devices on board, unless the player has one of its class.</summary>
    public static void Give(Player player, ShipAward award)
    {
        var bag = player.Own<BagInfo>();
        if (bag.spaceship.Exists(ship => ship.defineId == award.defineId))
        {
            return;
        }

        var lastDevice = bag.device.Max(static device => device.id);
        var ship = new PB.Spaceship
        {
            id = bag.spaceship.Max(static ship => ship.id) + 1, defineId = award.defineId, num = 1, level = 1,
            captainPos = { new CaptainPos { id = 1 } },
        };
        var devices = new List<Device>();
        for (var i = 0; i < award.devices.Length; i++)
        {
            var place = new LayerGrid { row = (i / award.columns) + 1, col = (i % award.columns) + 1 };
            ship.layerGrid.Add(place);
            if (award.devices[i] != 0)
            {
                place.deviceId = ++lastDevice;
                devices.Add(new Device
                {
                    id = lastDevice, defineId = award.devices[i], num = 1, level = 1, spaceshipId = ship.id, gridId = i + 1,
                });
            }
        }

        bag.spaceship.Add(ship);
        bag.device.AddRange(devices);
        player.PushOwn(ProtoIdDefine.DEVICE_UPDATE_DEVICES, new S2CUpdateDevices { device = devices });
        player.PushOwn(ProtoIdDefine.SPACESHIP_UPDATE_SPACESHIPS, new S2CUpdateSpaceships { spaceship = { ship } });
    }

    /// <summary>
    /// Adds a device, unless the player has one of its kind. It comes on board of the ship that it was made for, if there
    /// is a free place, else into the store room.
    /// </summary>
    public static void Give(Player player, DeviceAward award)
    {
        var bag = player.Own<BagInfo>();
        if (bag.device.Exists(device => device.defineId == award.defineId))
        {
            return;
        }

        var device = new Device
        {
            id = bag.device.Max(static device => device.id) + 1, defineId = award.defineId, num = 1, level = 1,
        };
        bag.device.Add(device);
        var ship = bag.spaceship.Find(ship => ship.defineId == award.shipId);
        var place = ship?.layerGrid.FindIndex(static grid => grid.deviceId == 0) ?? -1;
        if (place >= 0)
        {
            ship!.layerGrid[place].deviceId = device.id;
            (device.spaceshipId, device.gridId) = (ship.id, place + 1);
        }

        player.PushOwn(ProtoIdDefine.DEVICE_UPDATE_DEVICES, new S2CUpdateDevices { device = { device } });
        if (place >= 0)
        {
            player.PushOwn(
                ProtoIdDefine.SPACESHIP_UPDATE_SPACESHIPS, new S2CUpdateSpaceships { spaceship = { ship! } });
        }
    }

    /// <summary>The first Halberd once came without one, and two such ships never end their fight in the arena.</summary>
    private static void GiveMissingGun(BagInfo bag)
    {
        const int Halberd = 2011, Railgun = 1002, PlacesThen = 6;
        if (bag.spaceship.Find(static ship => ship.defineId == Halberd) is { layerGrid.Count: PlacesThen } ship)
        {
            var gun = new Device
            {
                id = bag.device.Max(static device => device.id) + 1, defineId = Railgun, num = 1, level = 1,
                spaceshipId = ship.id, gridId = PlacesThen + 1,
            };
            bag.device.Add(gun);
            ship.layerGrid.Add(new LayerGrid { row = 1, col = 4, deviceId = gun.id });
        }
    }

    /// <summary>A ship that a mission brings.</summary>
    /// <param name="columns">How many places for devices are in a row.</param>
    /// <param name="devices">What stands in each place, row by row; 0 for nothing.</param>
    public sealed record ShipAward(int defineId, int columns, int[] devices);

    /// <summary>A device that a mission brings.</summary>
    /// <param name="shipId">The class of ships that it is for.</param>
    public sealed record DeviceAward(int defineId, int shipId);
}
