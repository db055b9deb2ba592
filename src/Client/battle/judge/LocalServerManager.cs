using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Judges battles that the client runs by itself, as the game server judges the others. It is asked through
/// <see cref="ProcessorManager"/> alone and answers by <see cref="JudgeEvents"/>, before the request returns. Each frame
/// it does what the server does unasked: it ends buffs, brings in enemies, and decides who has won.
/// </summary>
public sealed partial class LocalServerManager : BaseManager<LocalServerManager>
{
    private readonly LSMDamageComp damageComp = new();
    private readonly LSMBuffManager buffManager = new();
    private readonly LSMFSCComp shipCollisions = new();
    private readonly LSMFECComp elementCollisions = new();
    private readonly LSMEntityManager entityManager = new();
    private readonly LSMFightStartComp fightStartComp = new();
    private NpcSPEquip? npcSPEquip;
    private BattleMissionCombineLS? missions;
    private LSMElementManager? elementManager;

    /// <summary>
    /// Knows what has fired a shot that has ended here already. Only whoever judges for other clients needs it: their own
    /// shots may hit a little later.
    /// </summary>
    public Func<int, BaseDevice?>? FindEndedShot { get; set; }

    /// <param name="parentTran">Unused: there is nothing to see of it.</param>
    public void Init(Transform? parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        JudgeLog.Clear();
        var records = BattleRDataManager.Instance;
        if (records.m_battleRData is { m_battleNetType: not BattleNetTypeEnum.OnLine } battle)
        {
            npcSPEquip = new NpcSPEquip(battle);
            missions = new BattleMissionCombineLS(battle);
            elementManager = new LSMElementManager();
            InitEntity(records.GetS2CFightEnter()!);
        }

        m_isInit = true;
    }

    /// <summary>A recorded battle has been judged already.</summary>
    public override void Update()
    {
        if (m_isInit && elementManager is not null && !BattleRDataManager.Instance.IsLOGMode)
        {
            fightStartComp.Update();
            npcSPEquip?.Update();
            missions?.Update();
            entityManager.Update();
            elementManager.Update();
        }
    }

    /// <summary>Gives everything back what it had at the beginning.</summary>
    public void Reset() => entityManager.Reset();

    public void AddEntity(LSMBaseEntity lsmBaseEntity) => entityManager.Add(lsmBaseEntity);

    public LSMBaseEntity? GetEntity(int entityEI) => entityManager.Get(entityEI);

    /// <summary>The ship of this number; none when it is something else's, or nobody's.</summary>
    public LSMSpaceship? GetShip(int entityEI) => entityManager.Get(entityEI) as LSMSpaceship;

    /// <summary>What has fired a shot; none for one that isn't there.</summary>
    private BaseDevice? FindWeapon(int shotId) =>
        SkillEntityManager.Instance.GetByEntityId(shotId)?.m_baseDevice ?? FindEndedShot?.Invoke(shotId);

    public void AddBuff(int spEI, int buffId, int releaseEI) => buffManager.AddBuff(spEI, buffId, releaseEI);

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
            if (ship.@base is not { } thing)
            {
                continue;
            }

            var campId = BattleUtil.CalCampId(thing.campId);
            var roleType = BattleUtil.CalRoleType(thing.ownerId, thing.campId);
            AddEntity(new LSMSpaceship(thing.ownerId, campId, roleType, ship, thing.entityId));
            ship.drone.ForEach(drone => AddEntity(new LSMDrone(thing.ownerId, campId, roleType, drone)));
        }
    }
}
