namespace FleetClient;

/// <summary>A ship as a variable of a tree.</summary>
public sealed class SharedSpaceship
{
    public Spaceship? Value { get; set; }

    public static implicit operator SharedSpaceship(Spaceship ship) => new() { Value = ship };
}
