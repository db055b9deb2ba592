/*
 * Resolves ramming between ships one request at a time, damaging only the rammed ship.
 * C2SFightShipCollide filters the requests; HandleCollision combines positions, directions and
 * speeds from the request with mass, hull and collision factors read from the ships, and books the
 * damage on the shield or a hull part. Losses are applied before ShipsCollided is raised, and the
 * reused reply is released last.
 */
using PB;
using static FleetClient.CollisionRules;

namespace FleetClient;

/// <summary>Calculates collisions between ships.</summary>
public sealed class LSMFSCComp
{
    private readonly ReusedMessage<S2CFightShipCollide> replies = new(static () => new() { result = { new() } });

    /// <summary>Ignores collisions with ships that have retreated.</summary>
    public void C2SFightShipCollide(C2SFightShipCollide c2sFightShipCollide)
    {
        foreach (var request in c2sFightShipCollide.request)
        {
            if (EntityManager.Instance.Get(request.iShipId) is Spaceship rammingShip
                && EntityManager.Instance.Get(request.pShipId) is Spaceship rammedShip
                && !rammedShip.IsInState(SpaceshipStateIdEnum.RetreatSuccess)
                && request.pCollisionType is CollisionType.CT_ShipPart or CollisionType.CT_Shield)
            {
                HandleCollision(request, rammingShip, rammedShip);
            }
        }
    }

    private void HandleCollision(ShipCollideRequest request, Spaceship rammingShip, Spaceship rammedShip)
    {
        // The cap comes before the last factors: if a rammed ship with a maximum hull of 10000
        // reaches its cap of 2000, it takes 2000 * 0.25 = 500, or 100 from a ship of its own camp.
        // A damage of 0 still produces a reply.
        var damage = CalculateRamDamage(
            new CollidingShip(
                ToHorizontal(request.iPoint), ToHorizontal(request.iDirection), request.iSpeed,
                GetCollideFactor(rammingShip, request.iCollisionType, request.iShipPart), GetMaxHull(rammingShip)),
            new CollidingShip(
                ToHorizontal(request.pPoint), ToHorizontal(request.pDirection), request.pSpeed,
                GetCollideFactor(rammedShip, request.pCollisionType, request.pShipPart), GetMaxHull(rammedShip)),
            rammingShip.GetAttribute(AttributeTypeEnum.Mass), rammingShip.m_campId == rammedShip.m_campId);
        var reply = replies.Get();
        var result = reply.result[0];
        (result.iShipId, result.pShipId, result.pIsDead) = (request.iShipId, request.pShipId, false);
        CollisionDamage.Clear(result.pDamage);
        // Only a hull hit can report destruction; the shield branch keeps the false set above,
        // which replaces the value of the reply's last use.
        if (request.pCollisionType == CollisionType.CT_Shield)
        {
            CollisionDamage.DamageShield(rammedShip, damage, result.pDamage);
        }
        else
        {
            result.pIsDead = CollisionDamage.DamagePart(rammedShip, request.pShipPart, damage, result.pDamage);
        }

        CollisionDamage.ApplyLosses(request.pShipId, result.pDamage, request.iShipId);
        JudgeEvents.ShipsCollided.Raise(reply);
        replies.Release(reply);
    }

    /// <summary>
    /// The first arm ignores the part, so CT_Shield with SP_Forward gives the shield factor. A
    /// factor of 0 or less on either ship makes the damage 0.
    /// </summary>
    private static float GetCollideFactor(Spaceship ship, CollisionType collisionType, ShipPart part) =>
        ship.GetAttribute((collisionType, part) switch
        {
            (not CollisionType.CT_ShipPart, _) => AttributeTypeEnum.SP_CollisionFactorShield,
            (_, ShipPart.SP_Forward) => AttributeTypeEnum.SP_CollisionFactorHead,
            (_, ShipPart.SP_Back) => AttributeTypeEnum.SP_CollisionFactorTail,
            _ => AttributeTypeEnum.SP_CollisionFactorSide,
        });

    private static int GetMaxHull(Spaceship ship) => ship.GetMaxHp(SPHpTypeEnum.StructureHp);

    private static System.Numerics.Vector2 ToHorizontal(XYZPos pos) =>
        PositionHelper.IgnoreYAxis(PositionHelper.ToVector3(pos));
}
