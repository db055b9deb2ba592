using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>A weapon in one line. Lengths are world units, angles degrees, times seconds.</summary>
internal sealed record WeaponEntry
{
    /// <summary>The skillRenderId of its device.</summary>
    public int Skill { get; init; }

    public ESkillType Kind { get; init; } = ESkillType.Bullet;

    /// <summary>How far its shots reach, how long a beam, or how wide a force field or a pulse is.</summary>
    public float Range { get; init; }

    /// <summary>How fast its shots fly, or a pulse spreads.</summary>
    public float Speed { get; init; }

    /// <summary>How long a shot or beam lasts; 0 for as long as its way takes.</summary>
    public float Life { get; init; }

    /// <summary>Shots in a round, and the time from one to the next.</summary>
    public int Shots { get; init; } = 1;

    public float Rhythm { get; init; }

    /// <summary>Rounds, and the rest between them. For beams the rest is the time between two hits.</summary>
    public int Rounds { get; init; } = 1;

    public float Rest { get; init; }

    /// <summary>How far to either side the shots of a round fan out.</summary>
    public float Spread { get; init; }

    /// <summary>How fast a shot turns after its target; 0 flies straight.</summary>
    public float Turn { get; init; }

    /// <summary>Whether it weaves on its way.</summary>
    public bool Weaves { get; init; }

    /// <summary>The radius of a shot.</summary>
    public float Size { get; init; } = 2;

    /// <summary>How far across, high and long it is when it is a wall and no ball; absent for a ball.</summary>
    public float[]? Box { get; init; }

    /// <summary>How wide it bursts.</summary>
    public int Burst { get; init; }

    /// <summary>From 2 on it goes through shields, and beams through more and more.</summary>
    public int Pierces { get; init; }

    /// <summary>Whether its shots can be shot down.</summary>
    public bool Fragile { get; init; }

    /// <summary>Whether its shots draw a trail.</summary>
    public bool Trail { get; init; }

    /// <summary>When it attacks, after it was fired.</summary>
    public float[] Attacks { get; init; } = [0];

    /// <summary>The line in this list that begins where its shots end.</summary>
    public string Then { get; init; } = "";

    /// <summary>What is heard at each shot.</summary>
    public string Sound { get; init; } = "";

    public string HitSound { get; init; } = "";
}
