/*
 * Turns the contacts of one collision into a signed roll angle. Note takes a pair of colliders and
 * keeps which side of the own ship was touched and by whom. FindRollAngle reads that state, so it
 * has to be called after the contacts have been noted.
 */
namespace FleetClient;

// Roll of a ship after a collision.
public sealed partial class RigidbodyComp
{
    private const float RollPerPropulsion = 1.2f;
    private const float MostRoll = 75f;
    private const float RollLostPerClass = 3f;
    private const float RollLostWithoutBow = 5f;
    private const float LeastRoll = 20f;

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

            // Only the first contact on each side gets through. Repeats and other parts return
            // below and leave the noted ship as it was.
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

            // The cap applies before the deduction: a propulsion of 10000 gives 100 * 1.2 = 120,
            // capped to 75, and an EntityType of 2 lowers that to 69, or to 64 without a bow hit.
            var force = MathF.Min(MathF.Sqrt(MathF.Max(other.GetPropulsion(), 0f)) * RollPerPropulsion, MostRoll)
                - RollLostPerClass * (int)other.EntityType;
            var angle = MathF.Max(isByBow ? force : force - RollLostWithoutBow, LeastRoll);
            return isLeft ? -angle : angle;
        }
    }
}
