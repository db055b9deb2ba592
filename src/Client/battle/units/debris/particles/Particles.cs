/*
 * Takes particle systems from DemolitionPool, attaches them to a debris or dust component and
 * writes the settings objects to the engine's modules. A system is created first and handed over
 * stopped, so that the Set methods can fill its modules before it plays. The class keeps no state:
 * results go into the modules passed in, and the settings objects are only read. The Set methods
 * for inherited velocity and rotation do nothing if their settings aren't above 0.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Creates particle systems for destroyed objects and applies their settings.</summary>
public static class Particles
{
    /// <summary>
    /// SetEmission expects a finished particle count, so an emitter must have resolved this type to
    /// a number, its amountFinal, before calling it.
    /// </summary>
    public enum BurstType
    {
        None = 0,
        TotalAmount = 1,
        PerOneUnitSize = 2,
        FragmentAmount = 3,
    }

    /// <summary>Gets a stopped particle system from the pool and attaches it to an object.</summary>
    public static ParticleSystem CreateParticleSystem(Transform parent)
    {
        var system = DemolitionPool.Instance.GetParticleSystem();
        system.Transform.SetParentAndReset(parent);
        system.Owner.Active = true;
        // Stopping comes after activation, so that a system which starts playing when it becomes
        // active is still halted before its modules are set.
        system.Stop();
        return system;
    }

    /// <summary>Creates the particle system of debris. It destroys itself after the last particle.</summary>
    public static ParticleSystem CreateParticleSystemDebris(DemolitionDebris debris)
    {
        var system = CreateParticleSystem(debris.Transform);
        system.Name = debris.Name + "_debris";
        (debris.pSystem, debris.hostTm) = (system, system.Transform);
        // The delay is fixed now, from the duration the system has at this moment. With a lifeMax
        // of 13 and a duration of 4 it is 17 seconds, enough for a particle emitted at the very
        // end.
        EngineObject.Destroy(system.Owner, debris.emission.lifeMax + system.Main.Duration);
        return system;
    }

    /// <summary>
    /// Unlike the debris method, this one schedules no destruction; the system stays reachable
    /// through dust.particle.
    /// </summary>
    public static ParticleSystem CreateParticleSystemDust(DemolitionDust dust)
    {
        var system = CreateParticleSystem(dust.Transform);
        system.Name = dust.Name + "_dust";
        (dust.particle, dust.hostTm) = (system, system.Transform);
        return system;
    }

    /// <summary>Index of the submesh that emits particles: always that of the broken surfaces.</summary>
    public static int GetEmissionMatIndex(Renderer? renderer, Material? material) => 1;

    /// <summary>
    /// Sets up a single run without looping. Particles live in world space, so those already
    /// emitted don't follow the moving object. The many float arguments are told apart only by
    /// position, and a swapped pair still compiles.
    /// </summary>
    public static void SetMain(
        ParticleMain main, float lifeMin, float lifeMax, float sizeMin, float sizeMax, float gravityMin,
        float gravityMax, float speedMin, float speedMax, float maxStartRotation, int maxParticles, float duration)
    {
        (main.Duration, main.Loops, main.InWorldSpace, main.MaxParticles) = (duration, false, true, maxParticles);
        main.Lifetime = new ValueRange(lifeMin, lifeMax);
        main.Speed = new ValueRange(speedMin, speedMax);
        main.Size = new ValueRange(sizeMin, sizeMax);
        // The range is symmetric, so particles start turned either way: 90 gives -90 to 90.
        main.Rotation = new ValueRange(-maxStartRotation, maxStartRotation);
        main.Gravity = new ValueRange(gravityMin, gravityMax);
    }

    /// <summary>Emits a burst at the start, and more particles while the object moves.</summary>
    public static void SetEmission(FleetEngine.ParticleEmission emission, float distanceRate, int burstAmount)
    {
        (emission.Enabled, emission.RateOverTime, emission.RateOverDistance) = (true, 0f, distanceRate);
        // An amount below 1 gives no burst at all, which leaves only the particles emitted by
        // movement.
        emission.Bursts = burstAmount < 1 ? [] : [new ParticleBurst { Count = burstAmount, Interval = 999f }];
    }

    public static void SetShapeMesh(ParticleShape shape, Mesh mesh, int submeshIndex, Vector3 shapeScale)
    {
        (shape.Kind, shape.Mesh, shape.Scale, shape.NormalOffset) = (ParticleShapeKind.Mesh, mesh, shapeScale, 0f);
        // Only indices from 1 up are passed on, such as the 1 from GetEmissionMatIndex; 0 and
        // negative ones become -1.
        shape.MaterialIndex = submeshIndex > 0 ? submeshIndex : -1;
    }

    /// <summary>
    /// Fallback of DemolitionEmitter.SetEmissionSource for an emitter without a mesh: particles
    /// leave from a small hemisphere.
    /// </summary>
    public static void SetShapeObject(ParticleShape shape) =>
        (shape.Kind, shape.Radius, shape.Thickness) = (ParticleShapeKind.Hemisphere, 0.2f, 0f);

    public static void SetVelocity(ParticleInheritedVelocity velocity, ParticleDynamicDebris settings)
    {
        // One positive limit is enough, so a range from 0 to 1.5 still lets particles inherit
        // velocity.
        if (settings.velocityMin > 0f || settings.velocityMax > 0f)
        {
            (velocity.Enabled, velocity.Fraction) = (true, new ValueRange(settings.velocityMin, settings.velocityMax));
        }
    }

    /// <summary>
    /// Each axis gets its own curve, so particles keep their proportions: a full size of (1, 2, 1)
    /// peaks at 2 in Y and at 1 in X and Z.
    /// </summary>
    public static void SetSizeOverLifeTime(ParticleSizeOverLife sizeOverLife, Vector3 fullSize)
    {
        (sizeOverLife.Enabled, sizeOverLife.Size) = (true, GetCurveSizeOverLifeTime(fullSize.X));
        (sizeOverLife.SizeY, sizeOverLife.SizeZ) = (GetCurveSizeOverLifeTime(fullSize.Y), GetCurveSizeOverLifeTime(fullSize.Z));
    }

    /// <summary>Size of a particle over its lifetime: full size almost at once, shrinking only at the end.</summary>
    public static ValueRange GetCurveSizeOverLifeTime(float fullSize) =>
        new(new Curve(new CurveKey(0f, 0f), new CurveKey(0.01f, fullSize), new CurveKey(0.95f, fullSize), new CurveKey(1f, 0f)));

    public static void SetRotationBySpeed(ParticleRotationBySpeed rotation, float rotationSpeed)
    {
        // The speed range below runs backwards, from 1 to 0, so the start of the curve, where
        // rotation is fastest, belongs to the faster particles.
        if (rotationSpeed > 0f)
        {
            (rotation.Enabled, rotation.SpeedRange) = (true, new Vector2(1f, 0f));
            rotation.Speed = GetCurveRotationBySpeed(rotationSpeed);
        }
    }

    /// <summary>Rotation speed that increases with the particle's speed.</summary>
    public static ValueRange GetCurveRotationBySpeed(float rotationSpeed)
    {
        // A rotationSpeed of 0.5 gives 20. The two curves start at -20 and 20 and both reach 0 at
        // half the range, so particles can turn either way and slow ones don't turn.
        var maxSpeed = 40f * rotationSpeed;
        return new ValueRange(Curve.Linear(0f, -maxSpeed, 0.5f, 0f), Curve.Linear(0f, maxSpeed, 0.5f, 0f));
    }

    public static void SetRotationOverLifeTime(ParticleRotationOverLife rotation, ParticleDynamicDust settings)
    {
        if (settings.rotation > 0f)
        {
            (rotation.Enabled, rotation.Speed) = (true, GetCurveRotationByLife(settings.rotation));
        }
    }

    /// <summary>Rotation in a random direction that slows down towards the end.</summary>
    public static ValueRange GetCurveRotationByLife(float rotationSpeed)
    {
        // A rotationSpeed of 0.5 gives 2, which falls to 0.2 at the end of life. The mirrored
        // curves allow both directions.
        var maxSpeed = 4f * rotationSpeed;
        return new ValueRange(
            Curve.Linear(0f, -maxSpeed, 1f, -0.1f * maxSpeed), Curve.Linear(0f, maxSpeed, 1f, 0.1f * maxSpeed));
    }

    /// <summary>Fades in quickly and out slowly.</summary>
    public static void SetColorOverLife(ParticleColorOverLife colors, float opacity) =>
        (colors.Enabled, colors.Colors) = (true, new FleetEngine.Gradient(
            [], [(0f, 0f), (0.1f, opacity), (0.2f, opacity), (1f, 0f)]));

    public static void SetNoise(FleetEngine.ParticleNoise noise, ParticleNoise settings)
    {
        noise.Enabled = settings.enabled;
        if (!settings.enabled)
        {
            // The remaining values of a disabled module have no effect, so they are left as they
            // are.
            return;
        }

        var strength = new ValueRange(settings.strengthMin, settings.strengthMax);
        (noise.Strength, noise.StrengthZ) = (strength, strength);
        // Vertical turbulence is only 30% of the horizontal: strengths of 0.3 to 0.6 become 0.09
        // to 0.18.
        noise.StrengthY = new ValueRange(0.3f * settings.strengthMin, 0.3f * settings.strengthMax);
        (noise.Frequency, noise.ScrollSpeed) = (settings.frequency, settings.scrollSpeed);
        (noise.IsDamped, noise.Quality) = (settings.damping, (ParticleNoiseQuality)settings.quality);
    }

    public static void SetCollisionDebris(ParticleCollision collision, ParticleCollisionDebris settings)
    {
        // Applies what debris and dust have in common; only debris then gets dampening and bounce
        // from its settings.
        SetCollision(collision, settings.collidesWith, settings.quality, settings.radiusScale);
        collision.Dampen = new ValueRange(settings.dampenMin, settings.dampenMax);
        collision.Bounce = new ValueRange(settings.bounceMin, settings.bounceMax);
    }

    /// <summary>Dust slides along static objects and passes through moving ones.</summary>
    public static void SetCollisionDust(ParticleCollision collision, ParticleCollisionDust settings)
    {
        SetCollision(collision, settings.collidesWith, settings.quality, settings.radiusScale);
        (collision.Dampen, collision.Bounce, collision.CollidesWithBodies) = (0f, 0f, false);
    }

    /// <summary>
    /// Empties the renderer's mesh list, so meshes for the particles must be assigned after this
    /// call.
    /// </summary>
    public static void SetRenderer(ParticleRenderer renderer, ParticleRendering rendering, Material? material)
    {
        (renderer.SharedMaterial, renderer.Meshes) = (material, []);
        renderer.Shadows = rendering.castShadows ? ShadowMode.On : ShadowMode.Off;
        (renderer.ReceivesShadows, renderer.UsesLightProbes) = (rendering.receiveShadows, rendering.lightProbes);
    }

    /// <summary>
    /// Subtracting 1 converts the setting to a layer mask: 0 (everything) becomes all bits, 1 (nothing) becomes none.
    /// </summary>
    private static void SetCollision(
        ParticleCollision collision, ParticleCollisionWithType collidesWith, int quality, float radiusScale)
    {
        (collision.Enabled, collision.CollidesWith) = (true, (int)collidesWith - 1);
        (collision.Quality, collision.RadiusScale) = ((ParticleCollisionQuality)quality, radiusScale);
    }
}
