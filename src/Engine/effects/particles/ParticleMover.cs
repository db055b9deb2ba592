/*
 * Advances the particles of one system by a frame, in place, and measures the box around them.
 * ParticleSystem first calls UpdateParticles, stores the returned count, lets the emitter append
 * new particles and then calls ComputeBounds, so that the box includes them. Positions and
 * velocities are in world space or in the emitter's space, depending on Main.InWorldSpace, while
 * collisions are solved in world space and converted back.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Moves and ages the particles of a system.</summary>
internal sealed class ParticleMover(ParticleSystem system)
{
    /// <summary>
    /// Staggers the collision tests together with the particle index.
    /// </summary>
    private int frame;
    /// <summary>
    /// Accumulated instead of computed from the time, so that a changed scroll speed does not make
    /// the noise jump.
    /// </summary>
    private float noiseOffset;

    /// <summary>Updates all particles, removes dead ones and returns the number left.</summary>
    public int UpdateParticles(Span<Particle> particles, float seconds)
    {
        frame++;
        noiseOffset += system.Noise.ScrollSpeed.Evaluate(0f, 0.5f) * seconds;
        var gravity = system.Main.Gravity == default ? Vector3.Zero : ToParticleSpace(Physics.Gravity);
        var collides = system.Collision.Enabled;
        var count = 0;
        // Survivors move down over the gaps of dead particles, which keeps them sorted by age.
        // count never exceeds i, so no unread particle is overwritten: if the second of three
        // dies, the third moves to index 1.
        for (var i = 0; i < particles.Length; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                continue;
            }

            var life = particle.Life;
            if (gravity != Vector3.Zero)
            {
                particle.Velocity += gravity
                    * (system.Main.Gravity.Evaluate(life, particle.GetRandom(RandomPurpose.Gravity)) * seconds);
            }

            RotateParticle(ref particle, life, seconds);
            // Noise only shifts the position. It is not stored in Velocity, so it neither builds
            // up nor affects rotation by speed.
            var movement = (particle.Velocity + GetNoiseVelocity(particle, life)) * seconds;
            // After a bounce, the position is already at the contact point, so the movement must
            // not be added.
            if (!collides || !Bounce(ref particle, movement, i))
            {
                particle.Position += movement;
            }

            particles[count++] = particle;
        }

        return count;
    }

    /// <summary>Bounding box of all particles in world space, including their size.</summary>
    public Bounds ComputeBounds(ReadOnlySpan<Particle> particles)
    {
        if (particles.IsEmpty)
        {
            return new Bounds(system.Transform.Position, default);
        }

        Vector3 min = particles[0].Position, max = min;
        var size = 0f;
        foreach (ref readonly var particle in particles)
        {
            min = Vector3.Min(min, particle.Position);
            max = Vector3.Max(max, particle.Position);
            size = MathF.Max(size, particle.Size.LengthSquared());
        }

        var box = Bounds.FromCorners(min, max);
        // Adds the largest diagonal on each axis, whatever the rotation: a size of (3, 4, 0) adds
        // 5.
        box.Extents += new Vector3(MathF.Sqrt(size));
        return system.Main.InWorldSpace ? box : box.Transformed(system.Transform.LocalToWorld);
    }

    private void RotateParticle(ref Particle particle, float life, float seconds)
    {
        if (system.RotationOverLife is { Enabled: true } byLife)
        {
            particle.Rotation += byLife.Speed.Evaluate(life, particle.GetRandom(RandomPurpose.Spin)) * seconds;
        }

        if (system.RotationBySpeed is { Enabled: true } bySpeed)
        {
            // Turns the speed into a position on the curve: for a range from 0 to 10, a speed of 5
            // reads its middle.
            var fraction = Maths.InverseLerp(bySpeed.SpeedRange.X, bySpeed.SpeedRange.Y, particle.Velocity.Length());
            particle.Rotation += bySpeed.Speed.Evaluate(fraction, particle.GetRandom(RandomPurpose.SpinBySpeed)) * seconds;
        }
    }

    private Vector3 GetNoiseVelocity(in Particle particle, float life)
    {
        var noise = system.Noise;
        if (!noise.Enabled)
        {
            return Vector3.Zero;
        }

        var random = particle.GetRandom(RandomPurpose.Noise);
        var strength = noise.Strength.Evaluate(life, random);
        var strengths = new Vector3(
            strength, noise.StrengthY?.Evaluate(life, random) ?? strength, noise.StrengthZ?.Evaluate(life, random) ?? strength);
        var position = particle.Position * noise.Frequency + new Vector3(noiseOffset);
        var velocity = NoiseField.Sample(position, (int)noise.Quality + 1) * strengths;
        // Damping divides by the frequency: 4 leaves a quarter of the velocity, 0.5 doubles it.
        // The minimum avoids a division by zero.
        return noise.IsDamped ? velocity / MathF.Max(noise.Frequency, 0.01f) : velocity;
    }

    /// <summary>Reflects a particle from a collider in its way. False if there is none.</summary>
    private bool Bounce(ref Particle particle, Vector3 movement, int index)
    {
        var settings = system.Collision;
        // A particle is tested only once in this many frames, so its ray covers the movement of as
        // many. With 4, index 1 has its turn in frames 3, 7 and 11.
        var framesAhead = 1 << (int)settings.Quality;
        var length = movement.Length();
        if ((frame + index) % framesAhead != 0 || length < 1e-6f)
        {
            return false;
        }

        var inWorldSpace = system.Main.InWorldSpace;
        var transform = system.Transform;
        var radius = particle.Size.X * 0.5f * settings.RadiusScale * (inWorldSpace ? 1f : system.Scale);
        var (worldPosition, worldMovement) = inWorldSpace
            ? (particle.Position, movement)
            : (transform.TransformPoint(particle.Position), transform.TransformVector(movement));
        if (!TryFindContact(
            new Ray(worldPosition, worldMovement), worldMovement.Length() * framesAhead, radius, out var point,
            out var worldNormal))
        {
            return false;
        }

        var normal = inWorldSpace ? worldNormal : transform.InverseTransformDirection(worldNormal);
        particle.Position = inWorldSpace ? point : transform.InverseTransformPoint(point);
        // Zero if the particle already moves away from the surface, so that it is not pulled back.
        var normalSpeed = MathF.Min(0f, Vector3.Dot(particle.Velocity, normal));
        // A bounce of 0 removes the speed towards the surface, 1 mirrors it. With 0.5, a normal
        // speed of -4 becomes 2.
        particle.Velocity -= normal * (
            normalSpeed * (1f + settings.Bounce.Evaluate(0f, particle.GetRandom(RandomPurpose.Bounce))));
        particle.Velocity *= 1f - settings.Dampen.Evaluate(0f, particle.GetRandom(RandomPurpose.Dampen));
        return true;
    }

    /// <summary>Finds the point where a sphere moving along a ray first touches a collider.</summary>
    private bool TryFindContact(Ray ray, float length, float radius, out Vector3 point, out Vector3 normal)
    {
        // At a flat angle, the sphere touches a wall long before its centre reaches it, so the ray must be longer.
        const float FlattestAngle = 0.125f;
        var settings = system.Collision;
        var filter = new ColliderFilter(settings.CollidesWith, includeTriggers: false, settings.CollidesWithBodies);
        var isHit = EngineHost.Current.Physics.TryRaycast(ray, length + radius / FlattestAngle, filter, out var hit);
        normal = hit.Normal;
        // Cosine of the angle between the ray and the reversed normal: 1 for a head-on hit.
        var steepness = MathF.Max(-Vector3.Dot(ray.Direction, normal), FlattestAngle);
        // The sphere touches the surface before its centre arrives: with radius 1, steepness 0.5
        // and a hit at 10, the centre stops at 8.
        var distance = hit.Distance - radius / steepness;
        // A negative distance means that the sphere already overlaps the surface. It is then
        // pushed out along the normal: a distance of -1 at steepness 0.5 moves it by 0.5.
        point = distance >= 0f ? ray.GetPoint(distance) : ray.Origin - normal * (distance * steepness);
        // The lengthened ray also finds surfaces that the sphere does not reach yet. The out
        // values are meaningful only if this is true.
        return isHit && distance <= length;
    }

    /// <summary>Converts a world vector to the space of the particles.</summary>
    private Vector3 ToParticleSpace(Vector3 direction) => system.Main.InWorldSpace
        ? direction
        : system.Transform.InverseTransformDirection(direction) / MathF.Max(system.Scale, 1e-6f);
}
