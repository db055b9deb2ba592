using PB;
using static FleetClient.CollisionRules;

namespace FleetClient;

/// <summary>Calculates collisions between ships.</summary>
public sealed class LSMFSCComp
{
    private readonly ReusedMessage<S2CFightShipCollide> answers = new(static () => new() { result = { new() } });

    /// <summary>Ignores collisions with ships that have retreated.</summary>
    public void C2SFightShipCollide(C2SFightShipCollide c2sFightShipCollide)
    {
        foreach (var request in c2sFightShipCollide.request)
        {
            if (EntityManager.Instance.Get(request.iShipId) is Spaceship active
                && EntityManager.Instance.Get(request.pShipId) is Spaceship passive
                && !passive.IsInState(SpaceshipStateIdEnum.RetreatSuccess)
                && request.pCollisionType is CollisionType.CT_ShipPart or CollisionType.CT_Shield)
            {
                Judge(request, active, passive);
            }
        }
    }

    private void Judge(ShipCollideRequest request, Spaceship active, Spaceship passive)
    {
        var damage = Ram(
            new Rammer(
                Flat(request.iPoint), Flat(request.iDirection), request.iSpeed,
                GetCollideFactor(active, request.iCollisionType, request.iShipPart), MaxHull(active)),
            new Rammer(
                Flat(request.pPoint), Flat(request.pDirection), request.pSpeed,
                GetCollideFactor(passive, request.pCollisionType, request.pShipPart), MaxHull(passive)),
            active.GetAttribute(AttributeTypeEnum.Mass), active.m_campId == passive.m_campId);
        var answer = answers.Take();
        var result = answer.result[0];
        (result.iShipId, result.pShipId, result.pIsDead) = (request.iShipId, request.pShipId, false);
        CollisionLosses.Clear(result.pDamage);
        if (request.pCollisionType == CollisionType.CT_Shield)
        {
            CollisionLosses.TakeFromShield(passive, damage, result.pDamage);
        }
        else
        {
            result.pIsDead = CollisionLosses.TakeFromPart(passive, request.pShipPart, damage, result.pDamage);
        }

        CollisionLosses.Remember(request.pShipId, result.pDamage, request.iShipId);
        JudgeEvents.ShipsCollided.Raise(answer);
        answers.GiveBack(answer);
    }

    private static float GetCollideFactor(Spaceship ship, CollisionType collisionType, ShipPart part) =>
        ship.GetAttribute((collisionType, part) switch
        {
            (not CollisionType.CT_ShipPart, _) => AttributeTypeEnum.SP_CollisionFactorShield,
            (_, ShipPart.SP_Forward) => AttributeTypeEnum.SP_CollisionFactorHead,
            (_, ShipPart.SP_Back) => AttributeTypeEnum.SP_CollisionFactorTail,
            _ => AttributeTypeEnum.SP_CollisionFactorSide,
        });

    private static int MaxHull(Spaceship ship) => ship.GetMaxHp(SPHpTypeEnum.StructureHp);

    private static System.Numerics.Vector2 Flat(XYZPos pos) =>
        PositionHelper.IgnoreYAxis(PositionHelper.ToVector3(pos));
}
