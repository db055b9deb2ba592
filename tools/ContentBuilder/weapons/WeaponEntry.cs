using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>A weapon in a weapon list (.weapons). Lengths are in world units, angles in degrees, times in seconds.</summary>
internal sealed record WeaponEntry
{
    /// <summary>Value of skillRenderId in the weapon's row of the table Device.</summary>
    public int Skill { get; init; }

    public ESkillType Kind { get; init; } = ESkillType.Bullet;

    /// <summary>Range of projectiles, length of beams, or diameter of force fields and pulses.</summary>
    public float Range { get; init; }

    /// <summary>Speed of projectiles, or at which a pulse expands.</summary>
    public float Speed { get; init; }

    /// <summary>Lifetime of a projectile or beam. 0 lets a projectile live until it reaches its range.</summary>
    public float Life { get; init; }

    /// <summary>Projectiles per round, and the time between them.</summary>
    public int Shots { get; init; } = 1;

    public float Rhythm { get; init; }

    /// <summary>
    /// Number of rounds, and the time between them. For beams <see cref="Rest"/> is the time between two hits.
    /// </summary>
    public int Rounds { get; init; } = 1;

    public float Rest { get; init; }

    /// <summary>Greatest angle to either side at which projectiles of a round are fired.</summary>
    public float Spread { get; init; }

    /// <summary>Turn rate of homing projectiles, in degrees per second. 0 flies straight.</summary>
    public float Turn { get; init; }

    /// <summary>True if projectiles swerve in flight.</summary>
    public bool Weaves { get; init; }

    /// <summary>Radius of the projectile's collider.</summary>
    public float Size { get; init; } = 2;

    /// <summary>Width, height and length of a box collider. Null for a sphere.</summary>
    public float[]? Box { get; init; }

    /// <summary>Diameter of the explosion.</summary>
    public int Burst { get; init; }

    /// <summary>
    /// Penetration level. 0 stops at the first hit. From 2 on, projectiles pass through shields, and beams through more types
    /// of targets with each level.
    /// </summary>
    public int Pierces { get; init; }

    /// <summary>True if projectiles can be shot down.</summary>
    public bool Fragile { get; init; }

    public bool Trail { get; init; }

    /// <summary>Times of the attacks after the weapon is used.</summary>
    public float[] Attacks { get; init; } = [0];

    /// <summary>Name of the weapon in this list that fires where the projectiles end. Empty for none.</summary>
    public string Then { get; init; } = "";

    /// <summary>Sound of each shot.</summary>
    public string Sound { get; init; } = "";

    public string HitSound { get; init; } = "";
}
