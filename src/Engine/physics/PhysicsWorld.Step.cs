/*
 * Runs a simulation step in a fixed order: update changed colliders, begin the step for the bodies
 * and hand them their solid colliders, collect candidate pairs through the tree, test them, solve
 * the contacts, end the step for the bodies and raise the events. The tree search only queues
 * pairs; they are tested later in sorted order, which keeps the result independent of the tree's
 * layout. Callbacks come last, so listeners run when the solver and the bodies have finished the
 * step. Mass updates and closest points of a body are computed here too.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Physics simulation. Runs once per fixed step, after the components' own callbacks.</summary>
internal sealed partial class PhysicsWorld
{
    private readonly List<RigidBody> bodies = [];
    private readonly ContactSolver solver = new();
    private readonly ContactTracker contacts = new();
    private readonly List<Pair> candidatePairs = [];

    public void AddBody(RigidBody body)
    {
        bodies.Add(body);
        Transform.TreeVersion++;
    }

    public void RemoveBody(RigidBody body)
    {
        bodies.Remove(body);
        Transform.TreeVersion++;
    }

    public void SimulateStep()
    {
        // Even without bodies, a step is needed while contacts are left, so that their leave
        // callbacks are still called.
        if (bodies.Count == 0 && contacts.IsEmpty)
        {
            return;
        }

        UpdateChangedColliders();
        foreach (var body in bodies)
        {
            body.BeginStep(Gravity);
        }

        // Must come after BeginStep and before the tree search, which reads the bounds and parts
        // of the bodies. Solid colliders without a body are left out and can only be the other
        // side of a pair.
        foreach (var collider in Colliders)
        {
            if (collider is SolidCollider solidCollider)
            {
                solidCollider.Body?.AddCollider(solidCollider);
            }
        }

        foreach (var body in bodies)
        {
            var query = new PairQuery(this, body);
            tree.FindOverlaps(body.Bounds, ref query);
        }

        TestPairs();
        solver.SolveContacts();
        foreach (var body in bodies)
        {
            body.EndStep();
        }

        contacts.RaiseEvents();
    }

    /// <summary>Computes a body's centre of mass and moment of inertia.</summary>
    public void UpdateMass(RigidBody body)
    {
        UpdateChangedColliders();
        // Hands over the colliders as a step does, but after BeginMassUpdate instead of BeginStep.
        // The loop goes through the whole world, so the cost depends on the number of all
        // colliders, not on those of the body.
        body.BeginMassUpdate();
        foreach (var collider in Colliders)
        {
            if (collider is SolidCollider solidCollider && solidCollider.Body == body)
            {
                body.AddCollider(solidCollider);
            }
        }
    }

    /// <summary>Closest point on the colliders of a body; the body's position if it has none.</summary>
    public Vector3 ClosestPoint(RigidBody body, Vector3 point)
    {
        UpdateChangedColliders();
        var (minDistance, closestPoint) = (float.MaxValue, body.Position);
        foreach (var collider in Colliders)
        {
            // Unlike in UpdateMass, colliders that aren't solid colliders count here too.
            if (collider.Body == body)
            {
                var candidate = collider.FindClosest(point);
                var distance = Vector3.DistanceSquared(candidate, point);
                if (distance < minDistance)
                {
                    (minDistance, closestPoint) = (distance, candidate);
                }
            }
        }

        return closestPoint;
    }

    /// <summary>
    /// Tests all pairs of colliders that may touch. They are sorted by age, because the order in which the tree finds
    /// pairs depends on colliders that were already removed. The simulation must be deterministic.
    /// </summary>
    private void TestPairs()
    {
        // Compares the first collider's id and, only if those are equal, the other's: (3, 9) comes
        // before (5, 2), and (5, 2) before (5, 4).
        candidatePairs.Sort(static (a, b) => (a.Collider.InstanceId, a.Other.InstanceId).CompareTo(
            (b.Collider.InstanceId, b.Other.InstanceId)));
        foreach (var (collider, other) in candidatePairs)
        {
            // The first collider of a pair was taken from a body's parts, so it has a body.
            TestPair(collider, collider.Body!, other);
        }

        candidatePairs.Clear();
    }

    /// <summary>Tests two colliders whose bounds overlap, and records their contact or trigger event.</summary>
    private void TestPair(SolidCollider collider, RigidBody body, SolidCollider other)
    {
        var isTrigger = collider.IsTrigger || other.IsTrigger;
        var (motion, otherMotion) = (body.SolverMotion, other.Body?.SolverMotion ?? BodyMotion.Immovable);
        // Solid colliders with the same motion, for example if both are immovable, get neither a
        // contact nor callbacks. Triggers are still tested.
        if (!isTrigger && motion == otherMotion)
        {
            return;
        }

        // The maximum of each component keeps a direction if at least one side is free in it: (1,
        // 0, 1) and (0, 0, 1) give (1, 0, 1). Triggers push nothing, so they are tested with all
        // directions.
        var axisTest = new SeparatingAxisTest(
            collider.Solid, other.Solid, isTrigger ? Vector3.One
                : Vector3.Max(motion.FreeDirections, otherMotion.FreeDirections));
        if (!axisTest.TryFindOverlap())
        {
            return;
        }

        if (isTrigger)
        {
            RecordTrigger(collider, other);
            RecordTrigger(other, collider);
            return;
        }

        Span<PenetrationPoint> points = stackalloc PenetrationPoint[ContactFinder.MaxContactPoints];
        var normal = axisTest.Normal;
        var count = ContactFinder.FindContactPoints(collider.Solid, other.Solid, normal, axisTest.Depth, points);
        // Both sides get a record of their own, each received by the body's object or, without a
        // body, by the collider's.
        var contact = contacts.RecordContact(body.Owner, other, isTrigger: false);
        var otherContact = contacts.RecordContact(other.Body?.Owner ?? other.Owner, collider, isTrigger: false);
        foreach (var point in points[..count])
        {
            // The solver needs the normal from the first collider to the other, whereas a contact
            // point's normal points to its own collider. It is therefore reversed for the first
            // side only.
            contact.Add(new ContactPoint(collider, other, point.Point, -normal));
            otherContact.Add(new ContactPoint(other, collider, point.Point, normal));
            // A zero normal gives no direction to push in, so such a contact is reported but not
            // solved.
            if (normal != Vector3.Zero)
            {
                solver.AddContact(motion, otherMotion, point, normal);
            }
        }
    }

    private void RecordTrigger(Collider collider, Collider other)
    {
        contacts.RecordContact(collider.Owner, other, isTrigger: true);
        // A collider may sit on a different object than its body, and then both objects get the
        // event. If it is the same object, one record is enough.
        if (collider.Body is { } body && body.Owner != collider.Owner)
        {
            contacts.RecordContact(body.Owner, other, isTrigger: true);
        }
    }

    private readonly record struct Pair(SolidCollider Collider, SolidCollider Other);

    /// <summary>
    /// Broad phase: finds colliders that may touch a body. For two bodies, the pair is added only once, by the one with the
    /// older collider.
    /// </summary>
    private readonly struct PairQuery(PhysicsWorld world, RigidBody body) : IBoxVisitor
    {
        public void Visit(int colliderIndex)
        {
            if (world.colliders[colliderIndex] is not SolidCollider other || other.Body == body)
            {
                return;
            }

            // The tree was searched with the bounds of the whole body, so each part still has to
            // be compared with the other collider.
            foreach (var collider in body.Parts)
            {
                // If both have bodies, the query of each body can find the pair, and the ids
                // decide: of 4 and 7, only the body with 4 adds it. A collider without a body
                // makes no query, so the pair is added whatever the ids are.
                if ((other.Body is null || collider.InstanceId < other.InstanceId)
                    && collider.WorldBounds.Overlaps(other.WorldBounds)
                    && world.Layers.CanCollide(collider.Owner.Layer, other.Owner.Layer)
                    && EngineObject.Exists(collider)
                    && EngineObject.Exists(other))
                {
                    world.candidatePairs.Add(new Pair(collider, other));
                }
            }
        }
    }
}
