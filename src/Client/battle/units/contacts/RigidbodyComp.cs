/*
 * Sets up the rigid body on a ship's root object and turns physics events into game effects.
 * RigidbodyMC on the same object passes the events on to this class. The start of a collision
 * records contacts in shipContacts and may roll the ship; later events move or disable those
 * contacts, and Update lets them report damage. The collision handlers act only while the ship is
 * in its normal state.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Physics body of a ship. Handles and reports collisions. A rammed ship rolls. A ship that has rammed one of at least its
/// own size avoids all others from then on.
/// </summary>
public sealed class RigidbodyComp
{
    private const float BodyDrag = 12f;
    /// <summary>
    /// Size of the contact buffer, and so the upper limit on the contacts examined for one event.
    /// </summary>
    private const int MaxContacts = 20;
    private const float RollPerPropulsion = 1.2f;
    private const float MaxRoll = 75f;
    private const float RollReductionPerClass = 3f;
    private const float RollReductionWithoutBow = 5f;
    private const float MinRoll = 20f;

    private readonly Spaceship ownerSP;
    private readonly RigidbodyMC rigidbodyMC;
    private readonly RigidbodyRepeatDamageComp shipContacts;
    /// <summary>
    /// Reused by the enter and stay events to avoid an allocation each time. Only the entries up to
    /// the count returned by GetContacts belong to the current event.
    /// </summary>
    private readonly ContactPoint[] contactPoints = new ContactPoint[MaxContacts];

    public RigidbodyComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        var root = ownerSP.RootGO!;
        var rigidbody = root.GetComponent<RigidBody>() ?? root.AddComponent<RigidBody>();
        rigidbody.Mass = ownerSP.GetTotalMass();
        (rigidbody.Drag, rigidbody.AngularDrag, rigidbody.UseGravity) = (BodyDrag, BodyDrag, false);
        // Physics can move the ship only in the horizontal plane and turn it only about the
        // vertical axis. The roll after a hit is therefore applied separately, through
        // ApplyCollisionRollAngle.
        rigidbody.Constraints = BodyConstraints.FreezePositionY | BodyConstraints.FreezeRotationX
            | BodyConstraints.FreezeRotationZ;
        rigidbodyMC = root.GetComponent<RigidbodyMC>() ?? root.AddComponent<RigidbodyMC>();
        // Init keeps the first owner until Destroy is called, so a component found on the root
        // object must have been released by its earlier owner.
        rigidbodyMC.Init(ownerSP.EntityId, this);
        shipContacts = new RigidbodyRepeatDamageComp(ownerSP);
    }

    /// <summary>
    /// Updates the contacts with other ships, which cause repeated damage. Call every frame while the battle is running.
    /// </summary>
    public void Update() => shipContacts.Update();

    /// <summary>True while the ship touches another one.</summary>
    public bool IsCollisionSP() => shipContacts.HasContact();

    /// <summary>Clears all contacts.</summary>
    public void Clear() => shipContacts.Clear();

    /// <summary>
    /// Detaches the forwarder first, so that no further event can add a contact once they have been
    /// cleared. The engine components stay on the root object.
    /// </summary>
    public void Destroy()
    {
        rigidbodyMC.Destroy();
        Clear();
    }

    internal void OnTriggerEnter(CollisionMC other)
    {
        if (other.m_collisionType == CollisionTypeEnum.Aerolite)
        {
            ProcessorManager.Instance.C2SFightElementCollide(
                ownerSP.EntityId, other.m_entityId, CollisionType.CT_Element, ShipPart.SP_None);
        }
    }

    internal void OnCollisionEnter(Collision collision)
    {
        if (!ownerSP.IsInNormalState())
        {
            return;
        }

        // Lives for this event only, so hits on opposite sides in separate collisions don't cancel
        // each other out.
        var sideHit = new SideHit();
        foreach (ref readonly var contact in contactPoints.AsSpan(0, collision.GetContacts(contactPoints)))
        {
            if (CollisionMC.FindOn(contact.Own) is not { } ownCollider || CollisionMC.FindOn(contact.Other) is not { } other)
            {
                continue;
            }

            sideHit.RecordContact(ownCollider, other);
            shipContacts.Add(ownCollider, other, contact.Point);
            // EntityType is compared as a size, and an equal one counts. Leaving the loop means
            // that later contacts of this event are neither added nor considered for the roll,
            // which uses those recorded so far, including this one.
            if (EntityManager.Instance.Get(other.m_parentEI) is Spaceship ship && ship.EntityType >= ownerSP.EntityType)
            {
                ownerSP.AvoidAll();
                break;
            }
        }

        if (sideHit.GetRollAngle() is { } angle)
        {
            ownerSP.ApplyCollisionRollAngle(angle);
        }
    }

    internal void OnCollisionStay(Collision collision)
    {
        if (!ownerSP.IsInNormalState())
        {
            return;
        }

        // Only moves contacts that are already known. It neither creates one nor enables a
        // disabled one.
        foreach (ref readonly var contact in contactPoints.AsSpan(0, collision.GetContacts(contactPoints)))
        {
            if (CollisionMC.FindOn(contact.Other) is { } other)
            {
                shipContacts.Find(other)?.SetCollisionPos(contact.Point);
            }
        }
    }

    internal void OnCollisionExit(Collision collision)
    {
        // The contact is disabled, not removed, so that Add can revive it when the ships touch
        // again.
        if (ownerSP.IsInNormalState() && CollisionMC.FindOn(collision.Other) is { } other)
        {
            shipContacts.Find(other)?.IsEnable = false;
        }
    }

    /// <summary>Side on which a ship was hit, and by which ship. A ship hit on both sides doesn't roll.</summary>
    private struct SideHit
    {
        private bool isHitLeft;
        private bool isHitRight;
        private bool isHitByBow;
        private int otherShipId;

        public void RecordContact(CollisionMC ownCollider, CollisionMC other)
        {
            if (ownCollider.m_collisionType != CollisionTypeEnum.SPPart)
            {
                return;
            }

            // Each side counts once. A contact with a side already marked, or with a part that is
            // neither left nor right, returns without replacing the data of the other ship.
            if (!isHitLeft && ownCollider.m_spaceshipPartType == SpaceshipPartTypeEnum.Left)
            {
                isHitLeft = true;
            }
            else if (!isHitRight && ownCollider.m_spaceshipPartType == SpaceshipPartTypeEnum.Right)
            {
                isHitRight = true;
            }
            else
            {
                return;
            }

            otherShipId = other.m_parentEI;
            isHitByBow = other is
            {
                m_collisionType: CollisionTypeEnum.SPPart, m_spaceshipPartType: SpaceshipPartTypeEnum.Forward,
            };
        }

        /// <summary>Roll angle in degrees. Null if the ship doesn't roll.</summary>
        public readonly float? GetRollAngle()
        {
            // Equal flags cover both no side hit and both sides hit. The other ship must also
            // still be found under its id.
            if (isHitLeft == isHitRight || EntityManager.Instance.Get(otherShipId) is not Spaceship otherShip)
            {
                return null;
            }

            // The inner Max keeps negative propulsion out of the square root, which would give
            // NaN. Example: 2500 gives 50 * 1.2 = 60, and an EntityType of 4 takes off 12, leaving
            // 48.
            var rollDegrees = MathF.Min(MathF.Sqrt(MathF.Max(otherShip.GetPropulsion(), 0f)) * RollPerPropulsion, MaxRoll)
                - RollReductionPerClass * (int)otherShip.EntityType;
            // In the example, 48 remains for a hit by the bow and 43 for another part. A weak ship
            // with 100 propulsion starts at 12 and is raised to 20. Hits on the left give a
            // negative angle.
            var angle = MathF.Max(isHitByBow ? rollDegrees : rollDegrees - RollReductionWithoutBow, MinRoll);
            return isHitLeft ? -angle : angle;
        }
    }
}
