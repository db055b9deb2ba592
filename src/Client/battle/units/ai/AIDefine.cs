namespace FleetClient;

public static class AIDefine
{
    /// <summary>The variable of a tree that holds the ship for which it decides.</summary>
    public const string OwnerSpaceship = "OwnerSpaceship";
}
