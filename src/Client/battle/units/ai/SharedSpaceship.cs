namespace FleetClient;

/// <summary>Behaviour tree variable that contains a ship.</summary>
public sealed class SharedSpaceship
{
    public Spaceship? Value { get; set; }

    public static implicit operator SharedSpaceship(Spaceship ship) => new() { Value = ship };
}
