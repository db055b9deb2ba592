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
    private const int MostContacts = 20;
    private const float RollPerPropulsion = 1.2f;
    private const float MostRoll = 75f;
    private const float RollLostPerClass = 3f;
    private const float RollLostWithoutBow = 5f;
    private const float LeastRoll = 20f;

    private readonly Spaceship ownerSP;
    private readonly RigidbodyMC rigidbodyMC;
    private readonly RigidbodyRepeatDamageComp rigidbodyRepeatDamageComp;
    private readonly ContactPoint[] contactPoints = new ContactPoint[MostContacts];

    public RigidbodyComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        var root = ownerSP.RootGO!;
        var rigidbody = root.GetComponent<RigidBody>() ?? root.AddComponent<RigidBody>();
        rigidbody.Mass = ownerSP.GetTotalMass();
        (rigidbody.Drag, rigidbody.AngularDrag, rigidbody.UseGravity) = (BodyDrag, BodyDrag, false);
        rigidbody.Constraints = BodyConstraints.FreezePositionY | BodyConstraints.FreezeRotationX
            | BodyConstraints.FreezeRotationZ;
        rigidbodyMC = root.GetComponent<RigidbodyMC>() ?? root.AddComponent<RigidbodyMC>();
        rigidbodyMC.Init(ownerSP.EntityId, this);
        rigidbodyRepeatDamageComp = new RigidbodyRepeatDamageComp(ownerSP);
    }

    /// <summary>
    /// Updates the contacts with other ships, which cause repeated damage. Call every frame while the battle is running.
    /// </summary>
    public void Update() => rigidbodyRepeatDamageComp.Update();

    /// <summary>True while the ship touches another one.</summary>
    public bool IsCollisionSP() => rigidbodyRepeatDamageComp.HasContact();

    /// <summary>Clears all contacts.</summary>
    public void Clear() => rigidbodyRepeatDamageComp.Clear();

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

        var hit = new SideHit();
        foreach (ref readonly var contact in contactPoints.AsSpan(0, collision.GetContacts(contactPoints)))
        {
            if (CollisionMC.Of(contact.Own) is not { } own || CollisionMC.Of(contact.Other) is not { } other)
            {
                continue;
            }

            hit.Note(own, other);
            rigidbodyRepeatDamageComp.Add(own, other, contact.Point);
            if (EntityManager.Instance.Get(other.m_parentEI) is Spaceship ship && ship.EntityType >= ownerSP.EntityType)
            {
                ownerSP.AvoidAll();
                break;
            }
        }

        if (hit.FindRollAngle() is { } angle)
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

        foreach (ref readonly var contact in contactPoints.AsSpan(0, collision.GetContacts(contactPoints)))
        {
            if (CollisionMC.Of(contact.Other) is { } other)
            {
                rigidbodyRepeatDamageComp.Find(other)?.SetCollisionPos(contact.Point);
            }
        }
    }

    internal void OnCollisionExit(Collision collision)
    {
        if (ownerSP.IsInNormalState() && CollisionMC.Of(collision.Other) is { } other)
        {
            rigidbodyRepeatDamageComp.Find(other)?.IsEnable = false;
        }
    }

    /// <summary>Side on which a ship was hit, and by which ship. A ship hit on both sides doesn't roll.</summary>
    private struct SideHit
    {
        private bool isLeft;
        private bool isRight;
        private bool isByBow;
        private int otherSPEI;

        public void Note(CollisionMC own, CollisionMC other)
        {
            if (own.m_collisionType != CollisionTypeEnum.SPPart)
            {
                return;
            }

            if (!isLeft && own.m_spaceshipPartType == SpaceshipPartTypeEnum.Left)
            {
                isLeft = true;
            }
            else if (!isRight && own.m_spaceshipPartType == SpaceshipPartTypeEnum.Right)
            {
                isRight = true;
            }
            else
            {
                return;
            }

            otherSPEI = other.m_parentEI;
            isByBow = other is
            {
                m_collisionType: CollisionTypeEnum.SPPart, m_spaceshipPartType: SpaceshipPartTypeEnum.Forward,
            };
        }

        /// <summary>Roll angle in degrees. Null if the ship doesn't roll.</summary>
        public readonly float? FindRollAngle()
        {
            if (isLeft == isRight || EntityManager.Instance.Get(otherSPEI) is not Spaceship other)
            {
                return null;
            }

            var force = MathF.Min(MathF.Sqrt(MathF.Max(other.GetPropulsion(), 0f)) * RollPerPropulsion, MostRoll)
                - RollLostPerClass * (int)other.EntityType;
            var angle = MathF.Max(isByBow ? force : force - RollLostWithoutBow, LeastRoll);
            return isLeft ? -angle : angle;
        }
    }
}
