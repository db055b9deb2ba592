/*
 * Fills the fight under construction with missions, ships and floating objects. Ships of players,
 * allies, enemies and test setups all go through AddShip, which builds the ship with its parts,
 * devices, drones, muzzles and shield and appends it to fight.ship; the calling method then sets
 * position, heading and level. Everything that gets an entity id draws it from the shared counter
 * lastEntityId, so ids are unique within a fight and follow the order of creation. PlaceShipsInRow
 * works on the ships present when it is called, so it has to follow the methods that add them.
 */
using PB;

namespace FleetClient.LocalServer;

// Participants of a battle: ships with everything on board, and floating objects.
internal sealed partial class FightBuilder
{
    /// <summary>
    /// Target missions come before end missions, and the index is the count so far: two target
    /// rules and one end rule get 0, 1 and 2. Only the first number of a rule, its type, is used.
    /// </summary>
    private void AddMissions(FightTables.BattleRow battle)
    {
        foreach (var rule in battle.targetMissionParams.Concat(battle.endMissionParams))
        {
            fight.mission.Add(new Mission { index = fight.mission.Count, type = (MissionType)rule[0] });
        }
    }

    /// <summary>Adds a player's ships in a line at right angles to their heading.</summary>
    private void AddPlayerShips(
        Player player, List<PB.Spaceship> ships, FightTables.BattleRow battle, CampId camp = CampId.FriendPlayer)
    {
        var distance = ships.Count > 5 ? 90 : 100; // six ships would otherwise reach beyond the area where they may be placed
        var bag = player.GetData<BagInfo>();
        for (var i = 0; i < ships.Count; i++)
        {
            var ship = ships[i];
            var row = FightTables.FindShip(ship.defineId) ?? throw new RequestRejectedException($"没有战舰 {ship.defineId}。");
            // Grids whose deviceId matches nothing in the bag give null, which OfType drops. The
            // device's own id becomes the Uid, which makes AddShip use the player's bonuses
            // instead of those for NPCs.
            var devices = ship.layerGrid.Select(grid => bag.device.Find(device => device.id == grid.deviceId))
                .OfType<Device>().Select(static device => new FittedDevice(device.defineId, device.id, device.level));
            var fightShip = AddShip(row, devices, player.AccountId, camp, ShipBonuses.GetBonuses(player, ship));
            // Offsets are centred on the start point: three ships get 100, 0 and -100, six get 225
            // down to -225.
            fightShip.@base!.pos = ToXyzPos(battle.playerInitialPoint, ((ships.Count - 1) * distance / 2) - (i * distance));
            fightShip.@base.direction = ToXyzPos(battle.playerInitialDirection);
            (fightShip.uid, fightShip.name, fightShip.level) = (ship.id, ship.name, ship.level);
            fightShip.selfDiscipline = ship.selfDiscipline;
            fightShip.extra = new ShipExtra { layerGrid = ship.layerGrid, captainPos = ship.captainPos };
            // Find takes the first match, so a ship brings at most one captain, and none if its
            // captain isn't in the table.
            if (bag.captain.Find(captain => captain.spaceshipId == ship.id && ShipBonuses.IsInTable(captain)) is { } captain)
            {
                fightShip.captain.Add(new FightCaptain
                {
                    @base = CreateObject(fightShip.@base.entityId, captain.id, camp, []),
                    star = captain.star,
                    level = captain.level,
                    skillGroupId = captain.id,

                    // Battles count seats from 0, which is the commander's.
                    posId = ship.captainPos.FindIndex(seat => seat.id == captain.posId),
                    skin = Math.Max(captain.usedSkin, DefaultSkin),
                });
            }
        }
    }

    /// <summary>Adds a simulated ally from the arena. The player's client flies these ships automatically.</summary>
    private void AddAlly(Player player, FightTables.BattleRow battle)
    {
        var (role, planId) = Arena.FindAlly(player);
        // Replaces the id from the arena with one that differs from the player's. This must
        // precede the lines below, which use it for the ships' owner and the offline mark.
        role.roleId = player.AccountId + 1;
        fight.player.Add(new FightPlayer { @base = role, campId = (int)CampId.FriendPlayer });
        // The offline mark is what makes the client fly these ships.
        fight.master!.offlineId.Add(role.roleId);
        foreach (var enemy in FightTables.Enemies.Where(enemy => enemy.enemyPlanId == planId))
        {
            if (AddWithStandardDevices(enemy.spaceshipId, role.roleId, CampId.FriendPlayer) is { } ship)
            {
                ship.level = 1;
                // Only the heading is set here; PlaceShipsInRow sets the positions.
                ship.@base!.direction = ToXyzPos(battle.playerInitialDirection);
            }
        }
    }

    /// <summary>
    /// Places the ships of the player and the ally in one row inside the deployment area. Clients would place them 100 units
    /// apart, so that seven ships don't fit.
    /// </summary>
    private void PlaceShipsInRow(FightTables.BattleRow battle)
    {
        // Needs at least one ship, as the count is a divisor. Dividing by the count rather than by
        // the gaps keeps the row shorter than the area: if the length were 480, six ships would
        // stand 80 apart, from offset 200 to -200.
        var distance = Math.Min(100, EmbattleData.UnscaledLength / fight.ship.Count);
        var firstOffset = (fight.ship.Count - 1) * distance / 2;
        // Moves every ship in the fight, whatever its camp, so enemies must be added afterwards to
        // keep their own positions.
        for (var i = 0; i < fight.ship.Count; i++)
        {
            fight.ship[i].@base!.pos = ToXyzPos(battle.playerInitialPoint, firstOffset - (i * distance));
        }

        fight.reenter = true; // otherwise clients ignore these positions
    }

    /// <summary>
    /// Adds the ships of an enemy plan. The first group is visible from the start; the others appear later.
    /// </summary>
    private void AddEnemies(int planId, int level)
    {
        foreach (var enemy in FightTables.Enemies.Where(enemy => enemy.enemyPlanId == planId))
        {
            // A plan may name an unknown ship; it is left out and the others still appear.
            if (AddWithStandardDevices(enemy.spaceshipId, EnemyRoleId, CampId.EnemyRobot, level) is not { } ship)
            {
                continue;
            }

            ship.@base!.pos = ToXyzPos(enemy.spaceshipPosition);
            ship.@base.direction = ToXyzPos(enemy.spaceshipDirection);
            ship.@base.visible = enemy.groupId <= 1;
            // The level passed in has already determined attributes and devices; this only changes
            // the number that the ship carries.
            ship.level = FightTables.GetDisplayedLevel(enemy.spaceshipId, level);
            (ship.groupId, ship.groupOrder) = (enemy.groupId, enemy.spaceshipOrder);
            ship.isBoos = FightTables.IsBoss(enemy);
        }
    }

    /// <summary>Adds floating objects. Those that appear later are invisible at first.</summary>
    private void AddElements(FightTables.BattleRow battle)
    {
        foreach (var row in FightTables.ElementPlans.Where(row => battle.battleElement.Contains(row.elementPlanId)))
        {
            if (FightTables.FindElement(row.elementId) is not { } element)
            {
                continue;
            }

            var fightObject = CreateObject(EnemyRoleId, row.elementId, 0, ShipStats.Calculate(element, row));
            fightObject.pos = ToXyzPos(row.position);
            fightObject.direction = ToXyzPos(row.direction);
            fightObject.visible = row.generateTime == 0;
            fight.element.Add(new FightElement { @base = fightObject, generateTime = row.generateTime });
        }
    }

    /// <summary>
    /// Lines the ships up along Z at a fixed x: three ships stand at 60, 0 and -60. Their devices
    /// keep Uid 0, so PlaceShip leaves the cooldowns and energy costs as calculated.
    /// </summary>
    private void PlaceShipLine(IReadOnlyList<int> ships, (long Owner, CampId Camp) side, int x)
    {
        const int ShipDistance = 60;
        for (var i = 0; i < ships.Count; i++)
        {
            var devices = (FightTables.FindShip(ships[i])?.muzzleInfo ?? []).Select(static device => new FittedDevice(device));
            PlaceShip(
                ships[i], devices, side, (x, ((ships.Count - 1) * ShipDistance / 2) - (i * ShipDistance)), isImmobile: false);
        }
    }

    private void PlaceShip(
        int shipId, IEnumerable<FittedDevice> devices, (long Owner, CampId Camp) side, (int X, int Z) position,
        bool isImmobile)
    {
        // Throws for an unknown ship, whereas AddWithStandardDevices returns null; callers here
        // rely on the ship being in fight.ship afterwards.
        var row = FightTables.FindShip(shipId) ?? throw new ArgumentException($"Unknown ship {shipId}.", nameof(shipId));
        var ship = AddShip(row, devices, side.Owner, side.Camp);
        ship.level = 1;
        ship.@base!.pos = ToXyzPos([position.X, 0, position.Z]);
        // The player's side faces towards positive X and any other camp towards negative X.
        ship.@base.direction = ToXyzPos([side.Camp == CampId.FriendPlayer ? 1 : -1, 0, 0]);
        SetAttribute(ship.@base, AttributeTypeEnum.SP_Propulsion, isImmobile ? 0 : row.propulsion);
        // A Uid other than 0 marks the device being shown or tested. It is ready at once, costs no
        // energy and practically never runs out, so that it can be used over and over.
        foreach (var device in ship.device.Where(static device => device.extra!.uid != 0))
        {
            SetAttribute(device.@base!, AttributeTypeEnum.Device_PreCoolDown, 0);
            SetAttribute(device.@base!, AttributeTypeEnum.Device_CoolDown, 3000);
            SetAttribute(device.@base!, AttributeTypeEnum.Device_UseNum, 1_000_000);
            SetAttribute(device.@base!, AttributeTypeEnum.Device_EnergyCost, 0);
        }

        static void SetAttribute(FightObject fightObject, AttributeTypeEnum type, int value)
        {
            // Removing first leaves exactly one entry, whether the attribute was missing, present
            // or repeated.
            fightObject.attrs.RemoveAll(attribute => attribute.id == (int)type);
            fightObject.attrs.Add(new PB.Attribute { id = (int)type, value = value });
        }
    }

    /// <summary>
    /// Adds a ship with the standard devices of its class, which have the ship's level. Returns null for an unknown ship.
    /// </summary>
    private FightShip? AddWithStandardDevices(int shipId, long ownerId, CampId camp, int level = 1) =>
        FightTables.FindShip(shipId) is { } row ? AddShip(
            row, row.muzzleInfo.Select(device => new FittedDevice(device, Level: level)), ownerId, camp,
            ShipBonuses.GetNpcBonuses(row, level)) : null;

    /// <summary>
    /// Ids are handed out in the order of the steps below. Starting from 0, a ship with two plain
    /// devices and two muzzles takes 1, its parts 2 to 5, the devices 6 and 7, the muzzles 8 and 9,
    /// and the shield 10.
    /// </summary>
    private FightShip AddShip(
        FightTables.ShipRow row, IEnumerable<FittedDevice> devices, long ownerId, CampId camp,
        params IEnumerable<int[]> effects)
    {
        var ship = new FightShip { @base = CreateObject(ownerId, row.spaceShipId, camp, ShipStats.Calculate(row, effects)) };
        var shipId = ship.@base.entityId;
        foreach (var part in new[] { ShipPart.SP_Forward, ShipPart.SP_Back, ShipPart.SP_Left, ShipPart.SP_Right })
        {
            ship.part.Add(new FightShipPart { entityId = ++lastEntityId, part = part });
        }

        foreach (var (defineId, uid, level) in devices)
        {
            // Unknown devices are skipped and take no gridId, as that number counts the devices
            // added so far, starting at 1.
            if (FightTables.FindDevice(defineId) is { } device)
            {
                var bonuses = uid == 0 ? ShipBonuses.GetNpcBonuses(device, level) : ShipBonuses.GetBonuses(device, level);
                ship.device.Add(new FightDevice
                {
                    @base = CreateObject(
                        shipId, defineId, camp, ShipStats.Calculate(device, [.. bonuses, .. GetDamageBonus(ship, device)])),
                    extra = new DeviceExtra { uid = uid, level = level, gridId = ship.device.Count + 1 },
                });
                // Must directly follow the Add above, because AddDrones reads the bay's attributes
                // from the last device of the ship.
                AddDrones(ship, device, camp);
            }
        }

        for (var i = 0; i < row.muzzleNum; i++)
        {
            ship.muzzle.Add(new FightMuzzle { entityId = ++lastEntityId });
        }

        ship.shield = new FightShield { @base = CreateObject(shipId, 0, camp, []) };
        // Appending at the end matters: callers find the new ship as the last one, or by counting
        // from the number of ships before.
        fight.ship.Add(ship);
        return ship;
    }

    /// <summary>
    /// The ship's damage bonus, for devices that launch drones or satellites. These fight on their own, and the battle
    /// doesn't look up their owner's bonus.
    /// </summary>
    private static int[][] GetDamageBonus(FightShip ship, FightTables.DeviceRow device)
    {
        if (FightTables.Details(device).droneId == 0)
        {
            return [];
        }

        // A ship without this attribute counts as having a bonus of 0.
        var bonus = ship.@base!.attrs.Find(static attribute => attribute.id == (int)AttributeTypeEnum.SP_DamagePromoteRate)?.value
            ?? 0;
        // Each row is an attribute id with its value, like the other effects. A rate of 500 is
        // entered for both minimum and maximum damage; AddDrones then passes the bay's resulting
        // attributes on to the drone weapon.
        return [[(int)AttributeTypeEnum.Device_MinDamage, bonus], [(int)AttributeTypeEnum.Device_MaxDamage, bonus]];
    }

    /// <summary>Adds the drones of a bay, which launch automatically and repeatedly.</summary>
    private void AddDrones(FightShip ship, FightTables.DeviceRow bay, CampId camp)
    {
        // Devices without a drone weapon end here, so AddShip can call this for each device.
        if (FightTables.FindDroneWeapon(bay) is not { } weapon)
        {
            return;
        }

        // Calculated once, and CreateObject keeps the list itself: the weapons of all drones in
        // this bay share it, so changing it for one changes it for all.
        var stats = ShipStats.CalculateDroneWeapon(weapon, ship.device[^1].@base!.attrs);
        for (var i = 0; i < DronesPerBay; i++)
        {
            // Ownership forms a chain: the ship owns the drone, and the drone owns its weapon.
            // Each drone therefore takes two entity ids.
            var drone = CreateObject(ship.@base!.entityId, bay.deviceId, camp, ShipStats.CalculateDrone(bay));
            ship.drone.Add(new FightDrone
            {
                @base = drone, deviceId = bay.deviceId, autoAttack = 1,
                device = new FightDevice { @base = CreateObject(drone.entityId, weapon.deviceId, camp, stats) },
            });
        }
    }

    /// <summary>
    /// Stores the given attribute list without copying it, so later changes such as those in
    /// PlaceShip act on that list. Objects start out visible; AddEnemies and AddElements hide those
    /// that come later.
    /// </summary>
    private FightObject CreateObject(long ownerId, int defineId, CampId camp, List<PB.Attribute> stats) => new()
    {
        ownerId = ownerId,
        entityId = ++lastEntityId,
        defineId = defineId,
        campId = (int)camp,
        visible = true,
        attrs = stats,
    };

    /// <summary>Device on board of a ship.</summary>
    /// <param name="Uid">Id of the player's device; 0 for the standard equipment of a ship.</param>
    private readonly record struct FittedDevice(int DefineId, long Uid = 0, int Level = 1);
}
