using PB;

namespace FleetClient.LocalServer;

// Participants of a battle: ships with everything on board, and floating objects.
internal sealed partial class FightBuilder
{
    private void AddMissions(FightTables.BattleRow battle)
    {
        foreach (var rule in battle.targetMissionParams.Concat(battle.endMissionParams))
        {
            fight.mission.Add(new Mission { index = fight.mission.Count, type = (MissionType)rule[0] });
        }
    }

    /// <summary>Adds a player's ships in a line at right angles to their heading.</summary>
    private void AddOwn(
        Player player, List<PB.Spaceship> ships, FightTables.BattleRow battle, CampId camp = CampId.FriendPlayer)
    {
        var distance = ships.Count > 5 ? 90 : 100; // six ships would otherwise reach beyond the area where they may be placed
        var bag = player.Own<BagInfo>();
        for (var i = 0; i < ships.Count; i++)
        {
            var ship = ships[i];
            var row = FightTables.Ship(ship.defineId) ?? throw new RequestRejectedException($"没有战舰 {ship.defineId}。");
            var devices = ship.layerGrid.Select(grid => bag.device.Find(device => device.id == grid.deviceId))
                .OfType<Device>().Select(static device => new Fitted(device.defineId, device.id, device.level));
            var added = Add(row, devices, player.AccountId, camp, Strength.Of(player, ship));
            added.@base!.pos = Vector(battle.playerInitialPoint, ((ships.Count - 1) * distance / 2) - (i * distance));
            added.@base.direction = Vector(battle.playerInitialDirection);
            (added.uid, added.name, added.level) = (ship.id, ship.name, ship.level);
            added.selfDiscipline = ship.selfDiscipline;
            added.extra = new ShipExtra { layerGrid = ship.layerGrid, captainPos = ship.captainPos };
            if (bag.captain.Find(captain => captain.spaceshipId == ship.id && Strength.Knows(captain)) is { } captain)
            {
                added.captain.Add(new FightCaptain
                {
                    @base = NewObject(added.@base.entityId, captain.id, camp, []),
                    star = captain.star,
                    level = captain.level,
                    skillGroupId = captain.id,

                    // Battles count seats from 0, which is the commander's.
                    posId = ship.captainPos.FindIndex(seat => seat.id == captain.posId),
                    skin = Math.Max(captain.usedSkin, UsualSkin),
                });
            }
        }
    }

    /// <summary>Adds a simulated ally from the arena. The player's client flies these ships automatically.</summary>
    private void AddComrade(Player player, FightTables.BattleRow battle)
    {
        var (role, plan) = Arena.FindComrade(player);
        role.roleId = player.AccountId + 1;
        fight.player.Add(new FightPlayer { @base = role, campId = (int)CampId.FriendPlayer });
        fight.master!.offlineId.Add(role.roleId);
        foreach (var enemy in FightTables.Enemies.Where(enemy => enemy.enemyPlanId == plan))
        {
            if (AddWithOwnDevices(enemy.spaceshipId, role.roleId, CampId.FriendPlayer) is { } ship)
            {
                ship.level = 1;
                ship.@base!.direction = Vector(battle.playerInitialDirection);
            }
        }
    }

    /// <summary>
    /// Places the ships of the player and the ally in one row inside the deployment area. Clients would place them 100 units
    /// apart, so that seven ships don't fit.
    /// </summary>
    private void DrawUp(FightTables.BattleRow battle)
    {
        var distance = Math.Min(100, EmbattleData.UnscaledLength / fight.ship.Count);
        var first = (fight.ship.Count - 1) * distance / 2;
        for (var i = 0; i < fight.ship.Count; i++)
        {
            fight.ship[i].@base!.pos = Vector(battle.playerInitialPoint, first - (i * distance));
        }

        fight.reenter = true; // otherwise clients ignore these positions
    }

    /// <summary>
    /// Adds the ships of an enemy plan. The first group is visible from the start; the others appear later.
    /// </summary>
    private void AddEnemies(int plan, int level)
    {
        foreach (var enemy in FightTables.Enemies.Where(enemy => enemy.enemyPlanId == plan))
        {
            if (AddWithOwnDevices(enemy.spaceshipId, Enemy, CampId.EnemyRobot, level) is not { } ship)
            {
                continue;
            }

            ship.@base!.pos = Vector(enemy.spaceshipPosition);
            ship.@base.direction = Vector(enemy.spaceshipDirection);
            ship.@base.visible = enemy.groupId <= 1;
            (ship.level, ship.groupId, ship.groupOrder) = (level, enemy.groupId, enemy.spaceshipOrder);
            ship.isBoos = FightTables.IsBoss(enemy);
        }
    }

    /// <summary>Adds floating objects. Those that appear later are invisible at first.</summary>
    private void AddElements(FightTables.BattleRow battle)
    {
        foreach (var row in FightTables.ElementPlans.Where(row => battle.battleElement.Contains(row.elementPlanId)))
        {
            if (FightTables.Element(row.elementId) is not { } element)
            {
                continue;
            }

            var thing = NewObject(Enemy, row.elementId, 0, ShipStats.Of(element, row));
            thing.pos = Vector(row.position);
            thing.direction = Vector(row.direction);
            thing.visible = row.generateTime == 0;
            fight.element.Add(new FightElement { @base = thing, generateTime = row.generateTime });
        }
    }

    private void PlaceLine(IReadOnlyList<int> ships, (long Owner, CampId Camp) side, int x)
    {
        const int Distance = 60;
        for (var i = 0; i < ships.Count; i++)
        {
            var devices = (FightTables.Ship(ships[i])?.muzzleInfo ?? []).Select(static device => new Fitted(device));
            Place(ships[i], devices, side, (x, ((ships.Count - 1) * Distance / 2) - (i * Distance)), isStill: false);
        }
    }

    private void Place(
        int shipId, IEnumerable<Fitted> devices, (long Owner, CampId Camp) side, (int X, int Z) place,
        bool isStill)
    {
        var row = FightTables.Ship(shipId) ?? throw new ArgumentException($"Unknown ship {shipId}.", nameof(shipId));
        var ship = Add(row, devices, side.Owner, side.Camp);
        ship.level = 1;
        ship.@base!.pos = Vector([place.X, 0, place.Z]);
        ship.@base.direction = Vector([side.Camp == CampId.FriendPlayer ? 1 : -1, 0, 0]);
        Set(ship.@base, AttributeTypeEnum.SP_Propulsion, isStill ? 0 : row.propulsion);
        foreach (var device in ship.device.Where(static device => device.extra!.uid != 0))
        {
            Set(device.@base!, AttributeTypeEnum.Device_PreCoolDown, 0);
            Set(device.@base!, AttributeTypeEnum.Device_CoolDown, 3000);
            Set(device.@base!, AttributeTypeEnum.Device_UseNum, 1_000_000);
            Set(device.@base!, AttributeTypeEnum.Device_EnergyCost, 0);
        }

        static void Set(FightObject thing, AttributeTypeEnum type, int value)
        {
            thing.attrs.RemoveAll(one => one.id == (int)type);
            thing.attrs.Add(new PB.Attribute { id = (int)type, value = value });
        }
    }

    /// <summary>
    /// Adds a ship with the standard devices of its class, which have the ship's level. Returns null for an unknown ship.
    /// </summary>
    private FightShip? AddWithOwnDevices(int shipId, long owner, CampId camp, int level = 1) =>
        FightTables.Ship(shipId) is { } row ? Add(
            row, row.muzzleInfo.Select(device => new Fitted(device, Level: level)), owner, camp,
            Strength.Of(row, level)) : null;

    private FightShip Add(
        FightTables.ShipRow row, IEnumerable<Fitted> devices, long owner, CampId camp,
        params IEnumerable<int[]> effects)
    {
        var ship = new FightShip { @base = NewObject(owner, row.spaceShipId, camp, ShipStats.Of(row, effects)) };
        var id = ship.@base.entityId;
        foreach (var part in new[] { ShipPart.SP_Forward, ShipPart.SP_Back, ShipPart.SP_Left, ShipPart.SP_Right })
        {
            ship.part.Add(new FightShipPart { entityId = ++lastEntity, part = part });
        }

        foreach (var (defineId, uid, level) in devices)
        {
            if (FightTables.Device(defineId) is { } device)
            {
                ship.device.Add(new FightDevice
                {
                    @base = NewObject(
                        id, defineId, camp, ShipStats.Of(device, [.. Strength.Of(device, level), .. ShareOf(ship, device)])),
                    extra = new DeviceExtra { uid = uid, level = level, gridId = ship.device.Count + 1 },
                });
                AddDrones(ship, device, camp);
            }
        }

        for (var i = 0; i < row.muzzleNum; i++)
        {
            ship.muzzle.Add(new FightMuzzle { entityId = ++lastEntity });
        }

        ship.shield = new FightShield { @base = NewObject(id, 0, camp, []) };
        fight.ship.Add(ship);
        return ship;
    }

    /// <summary>
    /// The ship's damage bonus, for devices that launch drones or satellites. These fight on their own, and the battle
    /// doesn't look up their owner's bonus.
    /// </summary>
    private static int[][] ShareOf(FightShip ship, FightTables.DeviceRow device)
    {
        if (FightTables.Details(device).droneId == 0)
        {
            return [];
        }

        var share = ship.@base!.attrs.Find(static one => one.id == (int)AttributeTypeEnum.SP_DamagePromoteRate)?.value ?? 0;
        return [[(int)AttributeTypeEnum.Device_MinDamage, share], [(int)AttributeTypeEnum.Device_MaxDamage, share]];
    }

    /// <summary>Adds the drones of a bay, which launch automatically and repeatedly.</summary>
    private void AddDrones(FightShip ship, FightTables.DeviceRow bay, CampId camp)
    {
        if (FightTables.DroneWeapon(bay) is not { } weapon)
        {
            return;
        }

        var stats = ShipStats.OfDroneWeapon(weapon, ship.device[^1].@base!.attrs);
        for (var i = 0; i < DronesInABay; i++)
        {
            var drone = NewObject(ship.@base!.entityId, bay.deviceId, camp, ShipStats.OfDrone(bay));
            ship.drone.Add(new FightDrone
            {
                @base = drone, deviceId = bay.deviceId, autoAttack = 1,
                device = new FightDevice { @base = NewObject(drone.entityId, weapon.deviceId, camp, stats) },
            });
        }
    }

    private FightObject NewObject(long owner, int defineId, CampId camp, List<PB.Attribute> stats) => new()
    {
        ownerId = owner,
        entityId = ++lastEntity,
        defineId = defineId,
        campId = (int)camp,
        visible = true,
        attrs = stats,
    };

    /// <summary>Device on board of a ship.</summary>
    /// <param name="Uid">Id of the player's device; 0 for the standard equipment of a ship.</param>
    private readonly record struct Fitted(int DefineId, long Uid = 0, int Level = 1);
}
