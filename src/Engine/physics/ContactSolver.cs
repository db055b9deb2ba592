using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Prevents bodies from moving into each other and separates those that overlap. Solves all contacts of a step iteratively.
/// </summary>
internal sealed class ContactSolver
{
    private const int Passes = 8;

    /// <summary>Fraction of the penetration corrected per step. Higher values make stacked bodies jitter.</summary>
    private const float PushShare = 0.3f;

    /// <summary>Penetration that isn't corrected, so that resting bodies stay in contact.</summary>
    private const float KeptDepth = 0.01f;

    private readonly List<Contact> contacts = [];

    public void Add(BodyMotion a, BodyMotion b, Overlap overlap, Vector3 normal)
    {
        Vector3 armA = overlap.Point - a.Center, armB = overlap.Point - b.Center;
        var ease = a.Ease(normal, armA) + b.Ease(normal, armB);
        var straightEase = a.Ease(normal, Vector3.Zero) + b.Ease(normal, Vector3.Zero);
        if (ease > 0f)
        {
            contacts.Add(new Contact
            {
                A = a,
                B = b,
                ArmA = armA,
                ArmB = armB,
                Normal = normal,
                Weight = 1f / ease,
                PushWeight = straightEase > 0f ? 1f / straightEase : 0f,
                PushSpeed = MathF.Max(0f, overlap.Depth - KeptDepth) * (PushShare / Clock.PhysicsStep),
            });
        }
    }

    public void Solve()
    {
        for (var pass = 0; pass < Passes; pass++)
        {
            foreach (ref var contact in CollectionsMarshal.AsSpan(contacts))
            {
                contact.Stop();
                contact.Part();
            }
        }

        contacts.Clear();
    }

    private struct Contact
    {
        public BodyMotion A, B;
        public Vector3 ArmA, ArmB;

        /// <summary>Direction in which the bodies push each other, from a to b.</summary>
        public Vector3 Normal;
        public float Weight;
        public float Impulse;
        public float PushWeight;
        public float PushSpeed;
        public float PushImpulse;

        /// <summary>
        /// Stops the bodies from moving closer together, which may also make them rotate. The accumulated impulse only
        /// pushes, never pulls.
        /// </summary>
        public void Stop()
        {
            var leaving = Vector3.Dot(B.Velocity.At(ArmB) - A.Velocity.At(ArmA), Normal);
            var impulse = Normal * Add(ref Impulse, -leaving * Weight);
            A.Strike(-impulse, ArmA);
            B.Strike(impulse, ArmB);
        }

        /// <summary>
        /// Separates the bodies without rotating them. With rotation, two ships steered into each other would align side by
        /// side and could no longer turn away.
        /// </summary>
        public void Part()
        {
            var leaving = Vector3.Dot(B.Push - A.Push, Normal);
            var impulse = Normal * Add(ref PushImpulse, (PushSpeed - leaving) * PushWeight);
            A.Push -= impulse * A.InverseMass;
            B.Push += impulse * B.InverseMass;
        }

        /// <summary>Adds to the accumulated impulse, which can't become negative, and returns the actual change.</summary>
        private static float Add(ref float sum, float impulse)
        {
            var before = sum;
            sum = MathF.Max(0f, before + impulse);
            return sum - before;
        }
    }
}
