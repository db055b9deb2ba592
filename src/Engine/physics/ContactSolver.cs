using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Prevents bodies from moving into each other and separates those that overlap. Solves all contacts of a step iteratively.
/// </summary>
internal sealed class ContactSolver
{
    private const int Iterations = 8;

    /// <summary>Fraction of the penetration corrected per step. Higher values make stacked bodies jitter.</summary>
    private const float CorrectionFraction = 0.3f;

    /// <summary>Penetration that isn't corrected, so that resting bodies stay in contact.</summary>
    private const float AllowedPenetration = 0.01f;

    private readonly List<Contact> contacts = [];

    public void AddContact(BodyMotion a, BodyMotion b, PenetrationPoint point, Vector3 normal)
    {
        Vector3 leverArmA = point.Point - a.Center, leverArmB = point.Point - b.Center;
        var inverseMass = a.GetInverseMass(normal, leverArmA) + b.GetInverseMass(normal, leverArmB);
        var linearInverseMass = a.GetInverseMass(normal, Vector3.Zero) + b.GetInverseMass(normal, Vector3.Zero);
        if (inverseMass > 0f)
        {
            contacts.Add(new Contact
            {
                A = a,
                B = b,
                LeverArmA = leverArmA,
                LeverArmB = leverArmB,
                Normal = normal,
                EffectiveMass = 1f / inverseMass,
                CorrectionMass = linearInverseMass > 0f ? 1f / linearInverseMass : 0f,
                CorrectionSpeed = MathF.Max(0f, point.Depth - AllowedPenetration) * (CorrectionFraction / Clock.PhysicsStep),
            });
        }
    }

    public void SolveContacts()
    {
        for (var iteration = 0; iteration < Iterations; iteration++)
        {
            foreach (ref var contact in CollectionsMarshal.AsSpan(contacts))
            {
                contact.StopApproach();
                contact.Separate();
            }
        }

        contacts.Clear();
    }

    private struct Contact
    {
        public BodyMotion A, B;
        public Vector3 LeverArmA, LeverArmB;

        /// <summary>Direction in which the bodies push each other, from a to b.</summary>
        public Vector3 Normal;
        public float EffectiveMass;
        public float Impulse;
        public float CorrectionMass;
        public float CorrectionSpeed;
        public float CorrectionImpulse;

        /// <summary>
        /// Stops the bodies from moving closer together, which may also make them rotate. The accumulated impulse only
        /// pushes, never pulls.
        /// </summary>
        public void StopApproach()
        {
            var separationSpeed =
                Vector3.Dot(B.Velocity.GetPointVelocity(LeverArmB) - A.Velocity.GetPointVelocity(LeverArmA), Normal);
            var impulse = Normal * AddImpulse(ref Impulse, -separationSpeed * EffectiveMass);
            A.ApplyImpulse(-impulse, LeverArmA);
            B.ApplyImpulse(impulse, LeverArmB);
        }

        /// <summary>
        /// Separates the bodies without rotating them. With rotation, two ships steered into each other would align side by
        /// side and could no longer turn away.
        /// </summary>
        public void Separate()
        {
            var separationSpeed = Vector3.Dot(B.SeparationVelocity - A.SeparationVelocity, Normal);
            var impulse = Normal * AddImpulse(ref CorrectionImpulse, (CorrectionSpeed - separationSpeed) * CorrectionMass);
            A.SeparationVelocity -= impulse * A.InverseMass;
            B.SeparationVelocity += impulse * B.InverseMass;
        }

        /// <summary>Adds to the accumulated impulse, which can't become negative, and returns the actual change.</summary>
        private static float AddImpulse(ref float sum, float impulse)
        {
            var previousSum = sum;
            sum = MathF.Max(0f, previousSum + impulse);
            return sum - previousSum;
        }
    }
}
