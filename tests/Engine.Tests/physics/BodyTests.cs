/*
 * Checks rigid bodies, collision and trigger events, layers and explosions by running the engine
 * in single physics steps. CreateShip builds the usual subject, a body whose box collider sits on
 * a child object, so events have to find their way from the collider to the body's object.
 * Listener components write what they receive to static lists, which tests compare with the
 * expected order of calls. The constructor empties the call list before each test, because static
 * lists outlive the test instance.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class BodyTests : IDisposable
{
    /// <summary>
    /// Leaves a ship free to move in X and Z and to turn about Y, like a piece on a board.
    /// </summary>
    private const BodyConstraints PlanarConstraints = BodyConstraints.FreezePositionY
        | BodyConstraints.FreezeRotationX | BodyConstraints.FreezeRotationZ;

    private readonly TestHost host = TestHost.Create();

    public BodyTests() => Listener.Calls.Clear();

    public void Dispose() => host.Dispose();

    [Fact]
    public void CollidingShipsAreSeparatedWithinTheirPlane()
    {
        var lightShip = CreateShip("light", -30, mass: 1);
        var heavyShip = CreateShip("heavy", 30, mass: 3);
        for (var i = 0; i < 100; i++)
        {
            // The centres start 60 apart and close in by 1 a step, so the hulls touch after 40
            // steps at -10 and 10. The other 60 steps press them together, and the ship with a
            // third of the mass is pushed back beyond -20.
            lightShip.Transform.Translate(new Vector3(0.5f, 0, 0), inWorld: true);
            heavyShip.Transform.Translate(new Vector3(-0.5f, 0, 0), inWorld: true);
            Step();
        }

        // Both hulls are 20 long. They overlap by more than one physics step resolves.
        var distance = heavyShip.Position.X - lightShip.Position.X;
        Assert.InRange(distance, 16f, 20f);
        Assert.True(lightShip.Position.X < -20f, "The lighter ship gives way.");
        Assert.All(new[] { lightShip, heavyShip }, static ship =>
        {
            // Compared exactly, because frozen axes must not pick up even small errors from the
            // contacts.
            Assert.Equal(0f, ship.Position.Y);
            Assert.Equal((0f, 0f), (ship.Transform.Euler.X, ship.Transform.Euler.Z));
        });

        Step(60);
        // Once nothing pushes them, the remaining overlap is resolved to the hull length of 20.
        // Velocity stays exactly zero, so separating the hulls must not leave them drifting.
        Assert.InRange(heavyShip.Position.X - lightShip.Position.X, 19.9f, 20.1f);
        Assert.Equal(Vector3.Zero, lightShip.Velocity);
    }

    [Fact]
    public void AHitOffTheMiddleTurnsAShipAndAKinematicBodyStandsStill()
    {
        var ship = CreateShip("ship", 0);
        var wall = CreateShip("wall", 19);
        wall.IsKinematic = true;
        // The hulls overlap by 1 in X, but in Z only from 5 to 10. The contact therefore lies
        // ahead of the ship's centre and gives it a turn as well as a push.
        wall.Transform.Position += new Vector3(0, 0, 15);
        ship.Velocity = new Vector3(5, 0, 0);
        Step(30);
        Assert.Equal(new Vector3(19, 0, 15), wall.Position);
        Assert.True(ship.Position.X < -0.2f);

        // Hit at the front from the right, the ship turns left.
        Assert.InRange(ship.Transform.Euler.Y, 300f, 359.5f);
    }

    [Fact]
    public void TouchingShipsCanStillTurn()
    {
        var ship = CreateShip("ship", -10);
        var otherShip = CreateShip("other", 10);
        for (var i = 0; i < 60; i++)
        {
            ship.Transform.Translate(new Vector3(0.4f, 0, 0), inWorld: true);
            otherShip.Transform.Translate(new Vector3(-0.4f, 0, 0), inWorld: true);
            ship.Transform.Rotate(new Vector3(0, 0.5f, 0), inWorld: true);
            Step();
        }

        // 60 steps of half a degree make 30. The hulls are pressed together throughout, and the
        // contact may take away at most one degree of that.
        Assert.InRange(ship.Transform.Euler.Y, 29f, 31f);
    }

    [Fact]
    public void CollisionEventsNameBothColliders()
    {
        var ship = CreateShip("ship", 0);
        ship.Owner.AddComponent<Listener>();
        var otherShip = CreateShip("other", 19);
        otherShip.IsKinematic = true;
        Step();
        // The ship's right face is at 10 and the other's left face at 9, so contact points lie
        // between them. The normal points from the other collider towards the listener's own.
        Assert.NotEmpty(Listener.Contacts);
        Assert.All(Listener.Contacts, static contact =>
        {
            Assert.Equal(("ship hull", "other hull"), (contact.Own.Name, contact.Other.Name));
            Assert.InRange(contact.Point.X, 9f, 10f);
            Assert.Equal(-Vector3.UnitX, contact.Normal);
        });

        otherShip.Transform.Position += new Vector3(50, 0, 0);
        Step();
        // The listener sits on the body's object, so its own name is "ship", while the other side
        // is named by its collider.
        Assert.Equal(["ship hits other hull", "ship parts from other hull"], Listener.Calls);
    }

    [Fact]
    public void TriggersNotifyTheColliderAndItsBody()
    {
        var ship = CreateShip("ship", 0);
        ship.Owner.AddComponent<Listener>();
        ship.Transform.GetChild(0).Owner.AddComponent<Listener>();
        var trigger = new SceneObject("asteroid").AddComponent<SphereCollider>();
        trigger.IsTrigger = true;
        trigger.Owner.AddComponent<Listener>();
        Step(2);
        // The first step raises only the enter events, the second only the stay events. Within a
        // step the collider's object is told first, then its body's object, then the trigger.
        Assert.Equal(
            [
                "ship hull enters asteroid", "ship enters asteroid", "asteroid enters ship hull",
                "ship hull in asteroid", "ship in asteroid", "asteroid in ship hull",
            ],
            Listener.Calls);
        // The trigger lies in the middle of the hull, yet triggers report without pushing.
        Assert.Equal(Vector3.Zero, ship.Position);

        // Disabling a trigger raises the leave events, enabling it the enter events.
        Listener.Calls.Clear();
        trigger.Enabled = false;
        Step();
        trigger.Enabled = true;
        Step();
        Assert.Equal(
            [
                "ship hull leaves asteroid", "ship leaves asteroid", "asteroid leaves ship hull",
                "ship hull enters asteroid", "ship enters asteroid", "asteroid enters ship hull",
            ],
            Listener.Calls);
    }

    [Fact]
    public void LayerMatrixDecidesWhichCollidersTouch()
    {
        Physics.SetCollisionMask(8, ~(1 << 9));
        var ship = CreateShip("ship", 0);
        var sphere = new SceneObject("avoid", ship.Transform).AddComponent<SphereCollider>();
        sphere.IsTrigger = true;
        // Must come after the children are added, since the hull and the sphere need the layer
        // too.
        ship.Owner.SetLayerWithChildren(8);
        var otherShip = CreateShip("other", 5);
        otherShip.Owner.SetLayerWithChildren(9);
        otherShip.Owner.AddComponent<Listener>();
        Step();
        Assert.Empty(Listener.Calls);
        Assert.Equal(Vector3.Zero, ship.Position);

        // Layer 8 keeps the mask that excludes 9, yet the two now touch. Setting one layer's mask
        // thus decides the pair for both, and the later call wins.
        Physics.SetCollisionMask(9, Layers.All);
        Step();
        Assert.NotEmpty(Listener.Calls);
    }

    [Fact]
    public void FailingTriggerListenerDoesNotStopTheOthers()
    {
        var ship = CreateShip("ship", 0);
        ship.Owner.AddComponent<Listener>().ThrowsOnEnter = true;
        ship.Owner.AddComponent<Listener>();
        new SceneObject("field").AddComponent<BoxCollider>().IsTrigger = true;
        Step();
        // The first listener records its call before it throws, so two entries show that the
        // second was still called. The exception ends up in the log, where the host has to be told
        // to expect it.
        Assert.Equal(["ship enters field", "ship enters field"], Listener.Calls);
        host.ExpectError("ship (Listener): System.InvalidOperationException");
    }

    [Fact]
    public void AnExplosionDrivesDebrisOutwardsSpinningWithinItsLimit()
    {
        var debris = new SceneObject("debris").AddComponent<RigidBody>();
        debris.Transform.Position = new Vector3(10, 0, 0);
        debris.Owner.AddComponent<BoxCollider>().Size = new Vector3(2, 2, 8);
        debris.MaximumAngularVelocity = 0.5f;
        debris.AddExplosionForce(100f, new Vector3(0, 0, 4), 50f, mode: ForceMode.VelocityChange);
        // The nearest point of the box is (9, 0, 4), 9 units from the blast. A linear falloff over
        // the radius of 50 gives 100 * (1 - 9 / 50) = 82. That point is 4 off the centre in Z,
        // which causes the spin.
        Assert.InRange(debris.Velocity.X, 80f, 85f);
        Step();
        Assert.Equal(0.5f, debris.AngularVelocity.Length(), 1e-4f);
        Assert.True(debris.Position.X > 11f);

        debris.Velocity = Vector3.Zero;
        debris.AddExplosionForce(100f, new Vector3(100, 0, 0), 50f);
        // The blast is more than 80 units away, beyond its radius of 50, so it adds nothing.
        Assert.Equal(Vector3.Zero, debris.Velocity);

        debris.UseGravity = true;
        debris.Drag = 12f;
        Step(200);
        // Each step adds gravity first and then applies drag: v = (v - 9.81 * 0.02) * (1 - 12 *
        // 0.02). This settles at -9.81 * (1 / 12 - 0.02), about -0.62. With drag applied first it
        // would settle at about -0.82.
        Assert.Equal(-9.81f * (1f / 12f - 0.02f), debris.Velocity.Y, 1e-3f);
    }

    private static RigidBody CreateShip(string name, float x, float mass = 1f)
    {
        var ship = new SceneObject(name);
        ship.Transform.Position = new Vector3(x, 0, 0);
        var body = ship.AddComponent<RigidBody>();
        (body.Mass, body.Drag, body.AngularDrag, body.Constraints) = (mass, 12f, 12f, PlanarConstraints);
        new SceneObject($"{name} hull", ship.Transform).AddComponent<BoxCollider>().Size = new Vector3(20, 4, 20);
        return body;
    }

    /// <summary>
    /// A frame as long as the physics step runs the physics once, so count is the number of physics
    /// steps.
    /// </summary>
    private void Step(int count = 1) => host.RunFrames(count, Clock.PhysicsStep);

    /// <summary>
    /// Writes each event as "own object, action, other collider". The lists are shared by all
    /// instances, so calls to several listeners appear in the order in which they were made.
    /// </summary>
    private sealed class Listener : Component, ITriggerEvents, ICollisionEvents
    {
        public static List<string> Calls { get; } = [];

        public static List<ContactPoint> Contacts { get; } = [];

        public bool ThrowsOnEnter { get; set; }

        public void OnTriggerEntered(Collider other)
        {
            Record("enters", other);
            if (ThrowsOnEnter)
            {
                throw new InvalidOperationException();
            }
        }

        public void OnTriggerStays(Collider other) => Record("in", other);

        public void OnTriggerLeft(Collider other) => Record("leaves", other);

        public void OnCollisionEntered(Collision collision)
        {
            // Keeps the contacts of the latest collision only.
            Contacts.Clear();
            Contacts.AddRange(collision.Contacts);
            Record("hits", collision.Other);
        }

        public void OnCollisionLeft(Collision collision) => Record("parts from", collision.Other);

        private void Record(string action, Collider other) => Calls.Add($"{Name} {action} {other.Name}");
    }
}
