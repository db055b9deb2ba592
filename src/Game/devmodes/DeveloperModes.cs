namespace FleetClient.Game;

/// <summary>Command line options for developers. Removed from release builds by <c>-p:Shipping=true</c>.</summary>
internal static class DeveloperModes
{
    public const string Usage = """
        for developers:
          --skills           opens the skill test: three ships on a grid, with an editor for their weapons and skills
          --sample tcp|ws    opens the sample game with this network protocol
          --develop          adds shortcuts and debug views to the game and the options above, except --server
        """;

    public static bool AreAvailable =>
#if DEVELOPER
        true;
#else
        false;
#endif
}
