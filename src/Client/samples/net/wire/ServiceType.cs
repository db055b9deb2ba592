namespace Orv;

/// <summary>Type of the peers. Packets between servers can be longer and contain an actor id.</summary>
public enum ServiceType
{
    /// <summary>Between client and gate server.</summary>
    Outer = 0,

    /// <summary>Between two servers.</summary>
    Inner = 1,
}
