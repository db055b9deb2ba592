namespace FleetClient;

public static class AIDefine
{
    /// <summary>Name of the behaviour tree variable that contains the ship.</summary>
    public const string OwnerSpaceship = "OwnerSpaceship";
}
