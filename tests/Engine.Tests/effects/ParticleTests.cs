/*
 * Checks particle systems, their shape sampling and value ranges, and trails, by comparing counts
 * and positions with hand-calculated ones. Most tests set up a component, step time with
 * host.RunFrames(count, seconds) and then read ParticleCount, Bounds or PointCount. Many expected
 * values rest on the defaults of a new system, such as ten particles a second and a speed of 5, so
 * changing a default changes the numbers here. The mesh and value range tests call their classes
 * directly and run no frames.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class ParticleTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Covers the same second and the same 40 units with one, seven or 240 frames. The counts must
    /// agree, so emission has to be spread over the time and path within a frame, and bursts inside
    /// a long frame must not be lost.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(240)]
    public void ParticleEmissionIsIndependentOfTheFrameRate(int frames)
    {
        var system = CreateParticleSystem();
        system.Main.Duration = 2f;
        system.Emission.RateOverTime = 10f;
        system.Emission.RateOverDistance = 0.5f;
        system.Emission.Bursts =
        [
            new ParticleBurst { Time = 0f, Count = 5f },
            new ParticleBurst { Time = 0.9f, Count = 2f, Cycles = 3, Interval = 0.25f },
        ];
        // A tiny first frame lets the system start, with its burst at time 0, before the emitter
        // first moves.
        host.RunFrames(1, 1e-6);
        for (var i = 0; i < frames; i++)
        {
            // Distance and time go slightly beyond 40 units and 1 s, so that rounding can't leave
            // a count just short of a whole particle.
            system.Transform.Position += new Vector3(40.02f / frames, 0, 0);
            host.RunFrames(1, 1.0001 / frames);
        }

        // By time 10, by distance 40 * 0.5 = 20, the first burst 5, and 2 from the repeated burst,
        // which has fired only at 0.9 s so far.
        Assert.Equal(10 + 20 + 5 + 2, system.ParticleCount);

        // Two more of the repeated bursts, then the next cycle starts with the first burst.
        host.RunFrames(frames, 1.0 / frames);
        // The emitter stands still now: 10 by time, 2 + 2 from the bursts at 1.15 s and 1.4 s, and
        // 5 from the first burst of the cycle that starts at 2 s.
        Assert.Equal(37 + 10 + 4 + 5, system.ParticleCount);
    }

    /// <summary>Floats can't represent 1.2 exactly, so some cycle boundaries are rounded into the previous cycle.</summary>
    [Fact]
    public void ParticleLoopOfAnyDurationGoesOn()
    {
        var system = CreateParticleSystem();
        (system.Main.Duration, system.Main.Lifetime) = (1.2f, 0.5f);
        system.Emission.RateOverTime = 20f;
        // Runs 300 s, or 250 cycles of 1.2 s. About 20 * 0.5 = 10 particles are alive at any time;
        // a loop stuck at a boundary would let the count fall to 0.
        host.RunFrames(6000, 0.05);

        Assert.InRange(system.ParticleCount, 8, 12);
    }

    [Fact]
    public void ParticleSystemRestartsWhenReactivated()
    {
        var system = CreateParticleSystem();
        (system.Main.Loops, system.Main.Duration, system.Main.Lifetime) = (false, 1f, 0.5f);
        system.Main.StartDelay = 0.25f;
        // The group has no particle system itself, so Play, Stop and Clear must reach the sparks
        // through it.
        var group = new SceneObject("group", system.Transform);
        var childSystem = new SceneObject("sparks", group.Transform).AddComponent<ParticleSystem>();
        childSystem.Main.PlaysOnEnable = false;
        childSystem.Stop();
        host.RunFrames(2, 0.1);
        Assert.Equal((true, 0), (system.IsPlaying, system.ParticleCount));
        host.RunFrames(5, 0.1);
        // 0.7 s less the delay of 0.25 s leaves 0.45 s of emission, or 4.5 particles, of which 4
        // are complete. The oldest is younger than 0.5 s, so none has died.
        Assert.Equal(4, system.ParticleCount);

        // Switching it off and on removes old particles. The move while it was off emits none.
        system.Owner.Active = false;
        Assert.Equal((false, 0), (system.IsPlaying, system.ParticleCount));
        system.Emission.RateOverDistance = 10f;
        system.Owner.Active = true;
        system.Transform.Position = new Vector3(500, 0, 0);
        host.RunFrames(3, 0.1);
        // The start delay applies again: 0.3 s leave only 0.05 s of emission, half a particle. If
        // the jump of 500 units counted as distance, it would emit thousands.
        Assert.Equal(0, system.ParticleCount);

        // Emission ends first; the system plays on until its last particle is gone.
        host.RunFrames(10, 0.1);
        // 1.3 s after the restart, emission is over (0.25 + 1 = 1.25 s) but the last particles
        // still live. By 1.8 s they are gone too.
        Assert.Equal((true, false), (system.IsPlaying, system.IsEmitting));
        host.RunFrames(5, 0.1);
        Assert.Equal((false, 0), (system.IsPlaying, system.ParticleCount));

        system.Play();
        host.RunFrames(4, 0.1);
        Assert.True(childSystem.IsPlaying && childSystem.ParticleCount > 0);
        system.Stop();
        // Stop ends playing at once and leaves living particles in place, unlike the natural end
        // above, where IsPlaying stays true until the last one dies. Clear is what removes them.
        Assert.Equal((false, false), (system.IsPlaying, childSystem.IsPlaying));
        Assert.NotEqual(0, childSystem.ParticleCount);
        system.Clear();
        Assert.Equal((0, 0), (system.ParticleCount, childSystem.ParticleCount));
    }

    [Fact]
    public void ParticlesStayInTheWorldOrFollowTheirEmitter()
    {
        var localSystem = CreateParticleSystem();
        var worldSystem = CreateParticleSystem();
        worldSystem.Main.InWorldSpace = true;
        worldSystem.InheritedVelocity.Enabled = true;
        worldSystem.InheritedVelocity.Fraction = 0.5f;
        foreach (var system in new[] { localSystem, worldSystem })
        {
            // With a single particle, the center of the bounds is that particle's position.
            system.Main.MaxParticles = 1;
            system.Transform.LocalScale = new Vector3(2f);
            system.Transform.Euler = new Vector3(0, 90, 0);
            system.Shape.Enabled = false;
        }

        host.RunFrames(1, 0.01);
        for (var i = 0; i < 10; i++)
        {
            localSystem.Transform.Position += Vector3.UnitY;
            worldSystem.Transform.Position += Vector3.UnitY;
            host.RunFrames(1, 0.1);
        }

        // Forward is along x here. Ten particles are emitted per second, so the first one after 0.1 s.
        AssertNear(new Vector3(2f * 5f * 0.91f, 10f, 0), localSystem.Bounds.Center);
        // At 0.1 s the emitter was nine tenths through its first step, so the birth height is 0.9,
        // not a whole step. Half of its 10 units a second is inherited: 0.9 + 0.5 * 10 * 0.91 =
        // 5.45.
        AssertNear(new Vector3(2f * 5f * 0.91f, 0.9f + 0.5f * 10f * 0.91f, 0), worldSystem.Bounds.Center);

        // Turning the emitter moves only particles in local space.
        localSystem.Transform.Euler = new Vector3(0, 180, 0);
        worldSystem.Transform.Euler = new Vector3(0, 180, 0);
        host.RunFrames(1, 0.001);
        Assert.InRange(localSystem.Bounds.Center.Z, -9.2f, -9f);
        Assert.InRange(worldSystem.Bounds.Center.X, 9f, 9.2f);
    }

    [Fact]
    public void FallingParticlesBounceOffSolidColliders()
    {
        var ground = new SceneObject("ground").AddComponent<BoxCollider>();
        ground.Size = new Vector3(100, 1, 100);
        var triggerCollider = new SceneObject("trigger").AddComponent<BoxCollider>();
        (triggerCollider.Size, triggerCollider.Center, triggerCollider.IsTrigger) =
            (new Vector3(100, 1, 100), new Vector3(0, 3, 0), true);
        var system = CreateParticleSystem();
        system.Transform.Position = new Vector3(0, 5, 0);
        system.Emission.RateOverTime = 0f;
        system.Emission.Bursts = [new ParticleBurst { Count = 50f }];
        system.Shape.Kind = ParticleShapeKind.Hemisphere;
        (system.Main.Gravity, system.Main.Speed, system.Main.InWorldSpace) = (1f, new ValueRange(0f, 2f), true);
        system.Collision.Enabled = true;
        system.Collision.Bounce = new ValueRange(0.2f, 0.4f);
        for (var i = 0; i < 240; i++)
        {
            host.RunFrames(1);
            foreach (var particle in system.Particles)
            {
                // The ground's top is at y = 0.5, so this bound keeps the particles' centers about
                // half a unit above it, with a little tolerance.
                Assert.True(particle.Position.Y > 0.98f, $"It is at {particle.Position.Y}.");
            }
        }

        // The trigger's box reaches from 2.5 to 3.5. Particles resting on it would stay above this
        // limit, so they have fallen through.
        Assert.True(system.Bounds.Max.Y < 4f);
        ground.Enabled = false;
        host.RunFrames(55);
        Assert.True(system.Bounds.Max.Y < 0f);
    }

    [Fact]
    public void AMeshEmitsFromItsTrianglesInProportionToTheirSize()
    {
        var mesh = new Mesh();
        mesh.Set(
            [CreateVertex(0, 0), CreateVertex(0, 3), CreateVertex(3, 0), CreateVertex(10, 0), CreateVertex(10, 1),
                CreateVertex(11, 0)],
            [0, 1, 2, 3, 4, 5]);
        // One index range per triangle makes each a part of its own, which MaterialIndex can
        // select.
        mesh.SetSubmeshes(new IndexRange(0, 3), new IndexRange(3, 3));
        var shape = new ParticleShape { Kind = ParticleShapeKind.Mesh, Mesh = mesh, NormalOffset = 2f };
        shape.Scale = new Vector3(2, 1, 1);
        var sampler = new ShapeSampler();
        var random = new RandomSource(3);
        var samples = Enumerable.Range(0, 1000).Select(_ => sampler.Sample(shape, random)).ToArray();
        Assert.All(samples, static sample => Assert.Equal((2f, Vector3.UnitY), (sample.Place.Y, sample.Way)));
        // The areas are 4.5 and 0.5, so about 900 of 1000 samples fall on the first triangle. With
        // x scaled by 2 it covers 0 to 6 and the second 20 to 22, so 15 separates them.
        Assert.InRange(samples.Count(static sample => sample.Place.X < 15f), 850, 950);

        shape.MaterialIndex = 1;
        Assert.InRange(sampler.Sample(shape, random).Place.X, 20f, 22f);

        // The mesh has no part with this index, so all parts are used.
        shape.MaterialIndex = 2;
        Assert.Contains(Enumerable.Range(0, 50), _ => sampler.Sample(shape, random).Place.X < 15f);

        static Vertex CreateVertex(float x, float z) => new(new Vector3(x, 0, z), Vector3.UnitY, default);
    }

    [Fact]
    public void ValueRangeSupportsNumbersAndCurvesAndIsCopied()
    {
        var range = new ValueRange(1f, 2f);
        var main = new ParticleMain { Size = range };
        (range.Low, range.High) = (5f, 7f);
        // The range was changed after the assignment, yet main.Size still gives the middle of 1
        // and 2.
        Assert.Equal(1.5f, main.Size.Evaluate(0.3f, 0.5f));
        Assert.Equal(6f, range.Evaluate(0f, 0.5f));

        // The last argument scales both curves: at time 0.5 the low one gives 0.5 * 2 = 1, the
        // high one 3 * 2 = 6, and a pick of 0.5 the middle, 3.5.
        var curves = new ValueRange(Curve.Linear(0, 0, 1, 1), Curve.Constant(3f), 2f);
        Assert.Equal((1f, 6f, 3.5f), (curves.Evaluate(0.5f, 0f), curves.Evaluate(0.5f, 1f), curves.Evaluate(0.5f, 0.5f)));
    }

    [Fact]
    public void TrailFollowsItsObjectAndFades()
    {
        var trail = new SceneObject("trail").AddComponent<TrailRenderer>();
        trail.Time = 0.5f;
        // Switching the object off and on before the jump to x = 100 must keep the trail from
        // stretching back to the origin.
        trail.Owner.Active = false;
        trail.Owner.Active = true;
        trail.Transform.Position = new Vector3(100, 0, 0);
        for (var i = 0; i < 10; i++)
        {
            host.RunFrames(1, 0.1);
            trail.Transform.Position += Vector3.UnitX;
        }

        Assert.InRange(trail.PointCount, 6, 7);
        // The last frame saw the object at 109, as the final move comes after it. Half a second at
        // one unit per 0.1 s puts the tail 5 units behind, and the bounds add the width.
        Assert.Equal(109f - 5f - trail.StartWidth, trail.Bounds.Min.X, 1e-3f);

        trail.Colors = new Gradient([(0f, Color.Red), (0.5f, Color.Green), (1f, Color.Blue)], []);
        // Setting the end color replaces only the last stop: red and green stay, while alpha now
        // falls from 1 to 0 and is 0.5 in the middle.
        trail.EndColor = Color.White with { A = 0f };
        Assert.Equal((Color.Red, Color.Green with { A = 0.5f }), (trail.StartColor, trail.Colors.Evaluate(0.5f)));
        Assert.Equal(Color.White with { A = 0f }, trail.EndColor);

        trail.IsEmitting = false;
        host.RunFrames(6, 0.1);
        Assert.Equal(0, trail.PointCount);
    }

    private static ParticleSystem CreateParticleSystem() => new SceneObject("effect").AddComponent<ParticleSystem>();

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-2f, $"{actual} is not {expected}.");
}
