using System.Numerics;

namespace FleetEngine;

/// <summary>Physics simulation. Runs once per fixed step, after the components' own callbacks.</summary>
internal sealed partial class PhysicsWorld
{
    private readonly List<RigidBody> bodies = [];
    private readonly ContactSolver solver = new();
    private readonly Touches touches = new();
    private readonly List<Pair> pairs = [];

    public void Add(RigidBody body)
    {
        bodies.Add(body);
        Transform.TreeVersion++;
    }

    public void Remove(RigidBody body)
    {
        bodies.Remove(body);
        Transform.TreeVersion++;
    }

    public void Step()
    {
        if (bodies.Count == 0 && touches.IsEmpty)
        {
            return;
        }

        Settle();
        foreach (var body in bodies)
        {
            body.BeginStep(Gravity);
        }

        foreach (var collider in Colliders)
        {
            if (collider is SolidCollider part)
            {
                part.Body?.Include(part);
            }
        }

        foreach (var body in bodies)
        {
            var query = new PairQuery(this, body);
            tree.Overlap(body.Bounds, ref query);
        }

        MeetPairs();
        solver.Solve();
        foreach (var body in bodies)
        {
            body.EndStep();
        }

        touches.Report();
    }

    /// <summary>Computes a body's centre of mass and moment of inertia.</summary>
    public void Weigh(RigidBody body)
    {
        Settle();
        body.BeginWeighing();
        foreach (var collider in Colliders)
        {
            if (collider is SolidCollider part && part.Body == body)
            {
                body.Include(part);
            }
        }
    }

    /// <summary>Closest point on the colliders of a body; the body's position if it has none.</summary>
    public Vector3 ClosestPoint(RigidBody body, Vector3 point)
    {
        Settle();
        var (best, nearest) = (float.MaxValue, body.Position);
        foreach (var collider in Colliders)
        {
            if (collider.Body == body)
            {
                var candidate = collider.FindClosest(point);
                var distance = Vector3.DistanceSquared(candidate, point);
                if (distance < best)
                {
                    (best, nearest) = (distance, candidate);
                }
            }
        }

        return nearest;
    }

    /// <summary>
    /// Tests all pairs of colliders that may touch. They are sorted by age, because the order in which the tree finds
    /// pairs depends on colliders that were already removed. The simulation must be deterministic.
    /// </summary>
    private void MeetPairs()
    {
        pairs.Sort(static (a, b) => (a.Own.InstanceId, a.Other.InstanceId).CompareTo(
            (b.Own.InstanceId, b.Other.InstanceId)));
        foreach (var (own, other) in pairs)
        {
            Meet(own, own.Body!, other);
        }

        pairs.Clear();
    }

    /// <summary>Tests two colliders whose bounds overlap, and records their contact or trigger event.</summary>
    private void Meet(SolidCollider own, RigidBody body, SolidCollider other)
    {
        var isTrigger = own.IsTrigger || other.IsTrigger;
        var (motion, otherMotion) = (body.SolverMotion, other.Body?.SolverMotion ?? BodyMotion.Fixed);
        if (!isTrigger && motion == otherMotion)
        {
            return;
        }

        var search = new AxisSearch(
            own.Solid, other.Solid, isTrigger ? Vector3.One : Vector3.Max(motion.FreeWays, otherMotion.FreeWays));
        if (!search.Touches())
        {
            return;
        }

        if (isTrigger)
        {
            NoteTrigger(own, other);
            NoteTrigger(other, own);
            return;
        }

        Span<Overlap> overlaps = stackalloc Overlap[ContactFinder.MostOverlaps];
        var normal = search.Normal;
        var count = ContactFinder.Find(own.Solid, other.Solid, normal, search.Depth, overlaps);
        var ownRecord = touches.Note(body.Owner, other, isTrigger: false);
        var otherRecord = touches.Note(other.Body?.Owner ?? other.Owner, own, isTrigger: false);
        foreach (var overlap in overlaps[..count])
        {
            ownRecord.Add(new ContactPoint(own, other, overlap.Point, -normal));
            otherRecord.Add(new ContactPoint(other, own, overlap.Point, normal));
            if (normal != Vector3.Zero)
            {
                solver.Add(motion, otherMotion, overlap, normal);
            }
        }
    }

    private void NoteTrigger(Collider own, Collider other)
    {
        touches.Note(own.Owner, other, isTrigger: true);
        if (own.Body is { } body && body.Owner != own.Owner)
        {
            touches.Note(body.Owner, other, isTrigger: true);
        }
    }

    private readonly record struct Pair(SolidCollider Own, SolidCollider Other);

    /// <summary>
    /// Broad phase: finds colliders that may touch a body. For two bodies, the pair is added only once, by the one with the
    /// older collider.
    /// </summary>
    private readonly struct PairQuery(PhysicsWorld world, RigidBody body) : IBoxVisitor
    {
        public void Visit(int item)
        {
            if (world.colliders[item] is not SolidCollider other || other.Body == body)
            {
                return;
            }

            foreach (var own in body.Parts)
            {
                if ((other.Body is null || own.InstanceId < other.InstanceId)
                    && own.WorldBounds.Overlaps(other.WorldBounds)
                    && world.Layers.Meet(own.Owner.Layer, other.Owner.Layer)
                    && EngineObject.Exists(own)
                    && EngineObject.Exists(other))
                {
                    world.pairs.Add(new Pair(own, other));
                }
            }
        }
    }
}
