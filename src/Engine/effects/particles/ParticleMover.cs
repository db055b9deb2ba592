using System.Numerics;

namespace FleetEngine;

/// <summary>Moves and ages the particles of a system.</summary>
internal sealed class ParticleMover(ParticleSystem system)
{
    private int frame;
    private float scrolled;

    /// <summary>Updates all particles, removes dead ones and returns the number left.</summary>
    public int Move(Span<Particle> particles, float seconds)
    {
        frame++;
        scrolled += system.Noise.ScrollSpeed.At(0f, 0.5f) * seconds;
        var gravity = system.Main.Gravity == default ? Vector3.Zero : ToSystem(Physics.Gravity);
        var collides = system.Collision.Enabled;
        var kept = 0;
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
                    * (system.Main.Gravity.At(life, particle.Draw(ParticleDraw.Gravity)) * seconds);
            }

            Turn(ref particle, life, seconds);
            var way = (particle.Velocity + Stir(particle, life)) * seconds;
            if (!collides || !Bounce(ref particle, way, i))
            {
                particle.Position += way;
            }

            particles[kept++] = particle;
        }

        return kept;
    }

    /// <summary>Bounding box of all particles in world space, including their size.</summary>
    public Bounds Measure(ReadOnlySpan<Particle> particles)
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
        box.Extents += new Vector3(MathF.Sqrt(size));
        return system.Main.InWorldSpace ? box : box.Transformed(system.Transform.LocalToWorld);
    }

    private void Turn(ref Particle particle, float life, float seconds)
    {
        if (system.RotationOverLife is { Enabled: true } byLife)
        {
            particle.Rotation += byLife.Speed.At(life, particle.Draw(ParticleDraw.Spin)) * seconds;
        }

        if (system.RotationBySpeed is { Enabled: true } bySpeed)
        {
            var place = Maths.InverseLerp(bySpeed.SpeedRange.X, bySpeed.SpeedRange.Y, particle.Velocity.Length());
            particle.Rotation += bySpeed.Speed.At(place, particle.Draw(ParticleDraw.SpinBySpeed)) * seconds;
        }
    }

    private Vector3 Stir(in Particle particle, float life)
    {
        var noise = system.Noise;
        if (!noise.Enabled)
        {
            return Vector3.Zero;
        }

        var draw = particle.Draw(ParticleDraw.Noise);
        var strength = noise.Strength.At(life, draw);
        var strengths = new Vector3(
            strength, noise.StrengthY?.At(life, draw) ?? strength, noise.StrengthZ?.At(life, draw) ?? strength);
        var place = particle.Position * noise.Frequency + new Vector3(scrolled);
        var way = NoiseField.At(place, (int)noise.Quality + 1) * strengths;
        return noise.IsDamped ? way / MathF.Max(noise.Frequency, 0.01f) : way;
    }

    /// <summary>Reflects a particle from a collider in its way. False if there is none.</summary>
    private bool Bounce(ref Particle particle, Vector3 way, int index)
    {
        var settings = system.Collision;
        var framesAhead = 1 << (int)settings.Quality;
        var length = way.Length();
        if ((frame + index) % framesAhead != 0 || length < 1e-6f)
        {
            return false;
        }

        var inWorld = system.Main.InWorldSpace;
        var place = system.Transform;
        var radius = particle.Size.X * 0.5f * settings.RadiusScale * (inWorld ? 1f : system.Scale);
        var (from, ahead) = inWorld
            ? (particle.Position, way)
            : (place.TransformPoint(particle.Position), place.TransformVector(way));
        if (!TouchesWithin(new Ray(from, ahead), ahead.Length() * framesAhead, radius, out var point, out var outwards))
        {
            return false;
        }

        var normal = inWorld ? outwards : place.InverseTransformDirection(outwards);
        particle.Position = inWorld ? point : place.InverseTransformPoint(point);
        var towards = MathF.Min(0f, Vector3.Dot(particle.Velocity, normal));
        particle.Velocity -= normal * (towards * (1f + settings.Bounce.At(0f, particle.Draw(ParticleDraw.Bounce))));
        particle.Velocity *= 1f - settings.Dampen.At(0f, particle.Draw(ParticleDraw.Dampen));
        return true;
    }

    /// <summary>Finds the point where a sphere moving along a ray first touches a collider.</summary>
    private bool TouchesWithin(Ray ray, float length, float radius, out Vector3 point, out Vector3 normal)
    {
        // At a flat angle, the sphere touches a wall long before its centre reaches it, so the ray must be longer.
        const float FlattestAngle = 0.125f;
        var settings = system.Collision;
        var filter = new ColliderFilter(settings.CollidesWith, triggers: false, settings.WithBodies);
        var isHit = EngineHost.Current.Physics.TryCast(ray, length + radius / FlattestAngle, filter, out var hit);
        normal = hit.Normal;
        var steepness = MathF.Max(-Vector3.Dot(ray.Direction, normal), FlattestAngle);
        var way = hit.Distance - radius / steepness;
        point = way >= 0f ? ray.GetPoint(way) : ray.Origin - normal * (way * steepness);
        return isHit && way <= length;
    }

    /// <summary>Converts a world vector to the space of the particles.</summary>
    private Vector3 ToSystem(Vector3 way) => system.Main.InWorldSpace
        ? way
        : system.Transform.InverseTransformDirection(way) / MathF.Max(system.Scale, 1e-6f);
}
