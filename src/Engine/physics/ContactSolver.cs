using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Keeps bodies from moving into each other, and takes those apart that overlap already. Works through the contacts of
/// a step several times; each pass brings them closer to what all of them want at once.
/// </summary>
internal sealed class ContactSolver
{
    private const int Passes = 8;

    /// <summary>The share of an overlap that goes in one step; more would make heaps of bodies tremble.</summary>
    private const float PushShare = 0.3f;

    /// <summary>Bodies at rest keep this much overlap, and with it their contact.</summary>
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

        /// <summary>From a to b.</summary>
        public Vector3 Normal;
        public float Weight;
        public float Impulse;
        public float PushWeight;
        public float PushSpeed;
        public float PushImpulse;

        /// <summary>
        /// Sees to it that the two don't fly further into each other, which may set them spinning. Over all passes it only
        /// ever pushes, never pulls.
        /// </summary>
        public void Stop()
        {
            var leaving = Vector3.Dot(B.Velocity.At(ArmB) - A.Velocity.At(ArmA), Normal);
            var impulse = Normal * Add(ref Impulse, -leaving * Weight);
            A.Strike(-impulse, ArmA);
            B.Strike(impulse, ArmB);
        }

        /// <summary>
        /// Takes them out of each other in a straight line: two that are steered into each other would else lie flat
        /// against each other, and neither could turn away.
        /// </summary>
        public void Part()
        {
            var leaving = Vector3.Dot(B.Push - A.Push, Normal);
            var impulse = Normal * Add(ref PushImpulse, (PushSpeed - leaving) * PushWeight);
            A.Push -= impulse * A.InverseMass;
            B.Push += impulse * B.InverseMass;
        }

        /// <summary>What really comes to the sum, as that never falls below 0.</summary>
        private static float Add(ref float sum, float impulse)
        {
            var before = sum;
            sum = MathF.Max(0f, before + impulse);
            return sum - before;
        }
    }
}
