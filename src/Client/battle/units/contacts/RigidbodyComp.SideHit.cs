namespace FleetClient;

// How a collision tilts a ship.
public sealed partial class RigidbodyComp
{
    private const float RollPerPropulsion = 1.2f;
    private const float MostRoll = 75f;
    private const float RollLostPerClass = 3f;
    private const float RollLostWithoutBow = 5f;
    private const float LeastRoll = 20f;

    /// <summary>Where a ship was struck, and by whom. Struck on both sides, it stays level.</summary>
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

        /// <summary>Degrees; none when it isn't tilted.</summary>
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
