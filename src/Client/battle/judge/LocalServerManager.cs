using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Local judge: calculates offline battles, as the game server does for online ones. Use it only through
/// <see cref="ProcessorManager"/>. It replies with <see cref="JudgeEvents"/> before the request returns. Its update ends
/// buffs, adds reinforcements and checks for victory.
/// </summary>
public sealed partial class LocalServerManager : BaseManager<LocalServerManager>
{
    private readonly LSMDamageComp damageCalculator = new();
    private readonly LSMBuffManager buffManager = new();
    private readonly LSMFSCComp shipCollisions = new();
    private readonly LSMFECComp elementCollisions = new();
    private readonly LSMEntityManager entityManager = new();
    private readonly LSMFightStartComp fightStartComp = new();
    private NpcSPEquip? npcSPEquip;
    private BattleMissionCombineLS? missions;
    private LSMElementManager? elementManager;

    /// <summary>
    /// Finds the device of a projectile that has already ended here. Set only when judging for other clients, whose
    /// projectiles may hit slightly later. Null otherwise.
    /// </summary>
    public Func<int, BaseDevice?>? FindEndedShotDevice { get; set; }

    /// <param name="parentTran">Unused, as this manager has no scene object.</param>
    public void Init(Transform? parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        JudgeLog.Clear();
        var battleData = BattleRDataManager.Instance;
        if (battleData.m_battleRData is { m_battleNetType: not BattleNetTypeEnum.OnLine } battle)
        {
            npcSPEquip = new NpcSPEquip(battle);
            missions = new BattleMissionCombineLS(battle);
            elementManager = new LSMElementManager();
            InitEntity(battleData.GetS2CFightEnter()!);
        }

        m_isInit = true;
    }

    /// <summary>Updates missions, reinforcements and units. Does nothing in replays, as their results are recorded.</summary>
    public override void Update()
    {
        if (m_isInit && elementManager is not null && !BattleRDataManager.Instance.IsLOGMode)
        {
            fightStartComp.Update();
            if (missions is not { IsWon: true })
            {
                npcSPEquip?.Update();
            }

            missions?.Update();
            entityManager.Update();
            elementManager.Update();
        }
    }

    /// <summary>Resets all units to their initial state.</summary>
    public void Reset() => entityManager.Reset();

    public void AddEntity(LSMBaseEntity lsmBaseEntity) => entityManager.Add(lsmBaseEntity);

    public LSMBaseEntity? GetEntity(int entityId) => entityManager.Get(entityId);

    /// <summary>Finds a ship. Null if the id belongs to no ship.</summary>
    public LSMSpaceship? GetShip(int entityId) => entityManager.Get(entityId) as LSMSpaceship;

    /// <summary>Finds the device that fired a projectile. Null if the projectile doesn't exist.</summary>
    private BaseDevice? FindWeapon(int shotId) =>
        SkillEntityManager.Instance.GetByEntityId(shotId)?.m_baseDevice ?? FindEndedShotDevice?.Invoke(shotId);

    public void AddBuff(int shipId, int buffId, int sourceShipId) => buffManager.AddBuff(shipId, buffId, sourceShipId);

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        fightStartComp.Destroy();
        npcSPEquip?.Destroy();
        missions?.Destroy();
        entityManager.Destroy();
        (npcSPEquip, missions, elementManager) = (null, null, null);
        m_isInit = false;
    }

    private void InitEntity(S2CFightEnter s2cFightEnter)
    {
        foreach (var ship in s2cFightEnter.ship)
        {
            if (ship.@base is not { } fightObject)
            {
                continue;
            }

            var campId = BattleUtil.CalCampId(fightObject.campId);
            var roleType = BattleUtil.CalRoleType(fightObject.ownerId, fightObject.campId);
            AddEntity(new LSMSpaceship(fightObject.ownerId, campId, roleType, ship, fightObject.entityId));
            ship.drone.ForEach(drone => AddEntity(new LSMDrone(fightObject.ownerId, campId, roleType, drone)));
        }
    }
}
