/*
 * Plays a duel between two ships in battle time and logs it as text. The constructor builds the
 * firing range, subscribes to the judge's static events and schedules the weapons. Run then
 * advances frames and requests a cast for each weapon that is due. The judge's answers come back
 * through the events: Fire turns an allowed cast into hit requests, and the Write overloads print
 * the resulting damage. Battle clock, entities and judge are shared singletons, so Dispose must
 * follow to detach the handlers.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Testing;

/// <summary>
/// Simulates two ships that fire all weapons at each other until one is destroyed. Every shot hits a random side of the
/// target; the local judge calculates the damage. Writes a line for each hit.
/// </summary>
public sealed class DuelSimulation : IDisposable
{
    /// <summary>Length of a frame in seconds.</summary>
    private const double Frame = 0.1;

    private const double MaxDuelSeconds = 1800;

    /// <summary>
    /// Indexed by the distance of a hull side's attribute from SP_StructureHpHead, so the order
    /// must follow that enum: a distance of 2 gives "port".
    /// </summary>
    private static readonly string[] sideNames = ["bow", "stern", "port", "starboard"];

    private readonly FiringRange firingRange;
    private readonly TextWriter output;
    private readonly Action<double> runFrame;
    /// <summary>
    /// Battle time in milliseconds at which each weapon may fire next. Keys are added only during
    /// construction; Run just replaces values.
    /// </summary>
    private readonly Dictionary<BaseDevice, long> nextUseTimes = [];

    /// <param name="shipIds">Table row ids of the two ships.</param>
    /// <param name="runFrame">Runs an engine frame with the given length in seconds.</param>
    /// <exception cref="InvalidOperationException">A ship doesn't exist.</exception>
    public DuelSimulation((int Left, int Right) shipIds, int seed, long roleId, TextWriter output, Action<double> runFrame)
    {
        (this.output, this.runFrame) = (output, runFrame);
        firingRange = new FiringRange(FightBuilder.BuildDuel(shipIds.Left, shipIds.Right, roleId), seed);
        if (firingRange.Ships.Count != 2)
        {
            // The caller gets no instance to dispose when the constructor throws, so the range is
            // released here. The events are subscribed only after this check, which leaves no
            // handlers behind.
            firingRange.Dispose();
            throw new InvalidOperationException($"Unknown ship: {shipIds.Left} or {shipIds.Right}.");
        }

        JudgeEvents.OperationsHandled.Listen(Fire);
        JudgeEvents.TargetHit.Listen(Write);
        JudgeEvents.DamagedByBuff.Listen(Write);
        foreach (var ship in firingRange.Ships)
        {
            ActivateWeapons(ship);
        }
    }

    /// <summary>Returns the winner, or null if neither ship was destroyed.</summary>
    public string? Run()
    {
        // The limit counts battle time, not real time, so it depends on how far the frames advance
        // the battle clock.
        while (firingRange.Ships.All(IsAlive) && BattleTimeManager.Instance.CurrentTimeF < MaxDuelSeconds)
        {
            runFrame(Frame);
            FiringRange.Update();
            foreach (var (device, nextUseTime) in nextUseTimes)
            {
                // Life is checked again for each weapon, because an earlier one in the same pass
                // may have decided the duel.
                if (nextUseTime <= BattleTimeManager.Instance.CurrentTime && firingRange.Ships.All(IsAlive))
                {
                    // Replacing the value of an existing key keeps the enumeration valid; adding a
                    // weapon inside this loop would break it.
                    nextUseTimes[device] = BattleTimeManager.Instance.CurrentTime + ToMilliseconds(device.GetCoolDown());
                    FireWeapon(device);
                }
            }
        }

        // Null covers two cases: both ships still live at the time limit, or both are destroyed.
        var winner = firingRange.Ships.All(IsAlive) ? null : firingRange.Ships.FirstOrDefault(IsAlive);
        output.WriteLine(winner is null ? $"{Time} nobody wins"
            : $"{Time} {Name(winner)} wins with {winner.GetCurHp(SPHpTypeEnum.StructureHp)} of "
                + $"{winner.GetMaxHp(SPHpTypeEnum.StructureHp)}");
        return winner is null ? null : Name(winner);
    }

    /// <summary>
    /// The events are static and would otherwise keep this instance reachable and writing to the
    /// output after the duel.
    /// </summary>
    public void Dispose()
    {
        JudgeEvents.OperationsHandled.Listen(Fire, isAdd: false);
        JudgeEvents.TargetHit.Listen(Write, isAdd: false);
        JudgeEvents.DamagedByBuff.Listen(Write, isAdd: false);
        firingRange.Dispose();
    }

    private static string Time => $"{BattleTimeManager.Instance.CurrentTimeF,6:0.0} s ";

    private static bool IsAlive(Spaceship ship) => ship.GetCurHp(SPHpTypeEnum.StructureHp) > 0;

    private static int ToMilliseconds(float seconds) => BattleMathf.SecondToMillisecond(seconds);

    private static string Name(Spaceship ship) => $"{ship.SpaceshipRData.m_shipName} ({ship.EntityId})";

    /// <summary>
    /// A shield is named after its owner by a recursive call; an id that is unknown or of another
    /// kind is printed as a number.
    /// </summary>
    private static string GetEntityName(int entityId) => EntityManager.Instance.Get(entityId) switch
    {
        Spaceship ship => Name(ship),
        ShieldComp { m_parentEI: var ownerId } => $"{GetEntityName(ownerId)}'s shield",
        _ => $"{entityId}",
    };

    /// <summary>
    /// The order of the cases matters: hull and shield totals are matched exactly, armour takes
    /// everything from SP_ArmorHpHead up, and what remains is taken for a hull side.
    /// </summary>
    private static string Describe(SkillHitItem item) => (AttributeTypeEnum)item.id switch
    {
        AttributeTypeEnum.SP_StructureHp => $"hull -{item.damage} = {item.value}",
        AttributeTypeEnum.SP_ShieldHp => $"shield -{item.damage} = {item.value}",
        >= AttributeTypeEnum.SP_ArmorHpHead => $"armour -{item.damage}",
        var part => $"{sideNames[part - AttributeTypeEnum.SP_StructureHpHead]} -{item.damage}",
    };

    /// <summary>Activates the weapons that fire automatically.</summary>
    private void ActivateWeapons(Spaceship ship)
    {
        foreach (var record in ship.SpaceshipRData.m_deviceRDatas.Where(static device =>
            device is { m_mainType: DeviceMainTypeEnum.Weapon, m_deviceType: DeviceTypeEnum.Normal }))
        {
            // A device that is already registered is reused. A new one must be registered, since
            // Fire finds it again by its entity id.
            if (EntityManager.Instance.Get(record.m_entityId) is not BaseDevice device)
            {
                device = new NormalDevice(record.m_entityId, ship, record);
                EntityManager.Instance.Add(device);
            }

            // Counted from battle time zero rather than from now: a delay of 1.5 s makes the
            // weapon due at 1500.
            nextUseTimes[device] = ToMilliseconds(device.GetPreCoolDown());
        }
    }

    private void FireWeapon(BaseDevice device)
    {
        // Relies on the constructor's check for exactly two ships, so the one that doesn't own the
        // device is the opponent.
        var target = firingRange.Ships.First(ship => ship.EntityId != device.m_parentEI);
        LocalServerManager.Instance.C2SFightOperate(new C2SFightOperate
        {
            operate =
            {
                new FightOperate { type = OperateType.CastSkill, mId = device.EntityId, tId = target.EntityId },
            },
        });
    }

    /// <summary>Applies the hits of an attack. All its projectiles arrive at once.</summary>
    private void Fire(S2CFightOperate reply)
    {
        foreach (var result in reply.results)
        {
            if (EntityManager.Instance.Get(result.mId) is not BaseDevice device
                || EntityManager.Instance.Get(device.m_parentEI) is not Spaceship ship)
            {
                continue;
            }

            var render = device.m_deviceRData.m_deviceSkillRenderRData;
            // Registered before the hits are requested, because Write gets the weapon's name
            // through the projectile's entity.
            SkillEntityManager.Instance.Add(result.bullets, ship, device.EntityId, EntityType.Orv_Bullet, render);
            // Chosen once per cast, so all its projectiles strike the same side.
            var side = (ShipPart)BattleMathf.RandomRange((int)ShipPart.SP_Forward, (int)ShipPart.SP_Right);
            foreach (var bullet in result.bullets)
            {
                var bulletId = bullet.@base!.entityId;
                LocalServerManager.Instance.C2SFightHitTarget(new C2SFightHitTarget
                {
                    request =
                    {
                        new HitTargetRequest
                        {
                            // The skill id carries the projectile's id, not the device's; Write
                            // looks it up again.
                            atkShipId = ship.EntityId, targetId = result.tId, skillId = bulletId, hitPart = side,
                            collisionType = CollisionType.CT_ShipPart, hitPos = PositionHelper.ToXYZPos(default),
                        },
                    },
                });
                SkillEntityManager.Instance.Remove(bulletId, ship.EntityId, SkillTypeEnum.None);
            }
        }
    }

    private void Write(S2CFightHitTarget reply)
    {
        foreach (var hit in reply.result)
        {
            var weapon = SkillEntityManager.Instance.GetByEntityId(hit.skillId)?.m_baseDevice?.m_deviceRData.m_name;
            // The switch binds tighter than the plus, so it selects only the text after the colon.
            // Items without damage are dropped, which can leave that text empty.
            output.WriteLine(
                $"{Time} {GetEntityName(hit.atkShipId)} > {GetEntityName(hit.targetId)}, {weapon}: " + hit.damageMsgType switch
            {
                DamageMsgType.DMT_StateText => "missed",
                var type => string.Join(", ", hit.hitItem.Where(static item => item.damage > 0).Select(Describe))
                    + (type == DamageMsgType.DMT_Critical ? ", critical" : ""),
            });
        }
    }

    private void Write(S2CBuffDamage reply)
    {
        foreach (var damage in reply.buffDamage)
        {
            output.WriteLine($"{Time} {GetEntityName(damage.targetId)} burns: hull -{damage.damage} = {damage.attrValue}");
        }
    }
}
