namespace Orv;

/// <summary>Who talks over a service. Packets between servers are longer and name the actor they are for.</summary>
public enum ServiceType
{
    /// <summary>A client and the gate.</summary>
    Outer = 0,

    /// <summary>Two servers.</summary>
    Inner = 1,
}
