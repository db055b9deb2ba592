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
                contact.Part(ref contact.A.Velocity, ref contact.B.Velocity, 0f, ref contact.Impulse);
                contact.Part(ref contact.A.Push, ref contact.B.Push, contact.PushSpeed, ref contact.PushImpulse);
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
        public float PushSpeed;
        public float Impulse;
        public float PushImpulse;

        /// <summary>
        /// Sees to it that b leaves a at least this fast. Over all passes it only ever pushes, never pulls.
        /// </summary>
        public readonly void Part(ref Twist a, ref Twist b, float speed, ref float sum)
        {
            var leaving = Vector3.Dot(b.At(ArmB) - a.At(ArmA), Normal);
            var before = sum;
            sum = MathF.Max(0f, before + (speed - leaving) * Weight);
            var impulse = Normal * (sum - before);
            A.Apply(ref a, -impulse, ArmA);
            B.Apply(ref b, impulse, ArmB);
        }
    }
}
