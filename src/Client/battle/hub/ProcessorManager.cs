using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// Asks the judge of the battle, which is the game server or the local one, and passes on its answers. The local one
/// answers before a request returns, so whoever asks within a walk bears changes to what it walks over. Requests for
/// units that this client doesn't command go nowhere, and all do once the battle is over.
/// </summary>
public sealed partial class ProcessorManager : BaseManager<ProcessorManager>
{
    public void Init(FleetEngine.Transform? parentTran)
    {
    }

    /// <summary>Whether this client may speak for a unit; below 0 for none.</summary>
    public bool CanSend(int entityId) => false;

    public void C2SFightResLoaded()
    {
    }

    public void C2SFightPrepared()
    {
    }

    public void C2SFightReady()
    {
    }

    /// <summary>Where the player has drawn up a ship.</summary>
    public void C2SFightEmbattle(int entityId, Vector3 pos, Vector3 dir)
    {
    }

    public void C2SFightOperate(OperateType operateType, int entityId, int targetEI, Vector3 pos, int muzzleEI)
    {
    }

    /// <param name="entityId">The ship, or -1 for all.</param>
    /// <param name="operateType">Retreat or ForceRetreat.</param>
    public void C2SRetreat(int entityId, OperateType operateType)
    {
    }

    public void C2SSkillHitTarget(
        int attackerEI, int targetEI, int skillEI, CollisionType collisionType, ShipPart partType, Vector3 hitPos,
        int childFightBulletNum)
    {
    }

    /// <summary>The same with a place of the scene, which the request gives as its kind needs it.</summary>
    public void C2SSkillHitTargetCalHitPos(
        int attackerEI, int targetEI, int skillEI, CollisionType collisionType, ShipPart partType, Vector3 hitPos,
        int childFightBulletNum)
    {
    }

    /// <param name="fightTimeScale">Ten-thousandths.</param>
    public void C2SFightTimeScale(int fightTimeScale)
    {
    }

    public void C2SFightShipCollide(
        int attackerSPEI, CollisionType aspCollisionType, ShipPart aspShipPart, int targetSPEI,
        CollisionType tspCollisionType, ShipPart tspShipPart, Vector3 hitPos)
    {
    }

    public void C2SFightElementCollide(int attackerEI, int targetEI, CollisionType collisionType, ShipPart shipPart)
    {
    }

    /// <summary>Whether a ship uses its tactical devices by itself.</summary>
    public void C2SSelfDiscipline(int spEI, bool isAuto)
    {
    }

    public void C2SDroneReturn(int droneEI)
    {
    }

    public void C2SDroneFly(int droneEI)
    {
    }

    public void C2SFightLockTarget(int ownerSPEI, int targetSPEI, bool isForce)
    {
    }

    /// <summary>Reports the result. The battle ends with the answer.</summary>
    public void C2SFightOver()
    {
    }
}
