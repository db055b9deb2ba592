namespace FleetClient.Game;

/// <summary>Command line options for developers. Removed from release builds by <c>-p:Shipping=true</c>.</summary>
internal static class DeveloperModes
{
    public const string Usage = """
        for developers:
          --skills           opens the skill test: three ships on a grid, and all that they fire to change
          --sample tcp|ws    opens the sample game over the framework's own network
          --develop          adds keys and views to any of the above; not with --server
        """;

    public static bool AreAvailable =>
#if DEVELOPER
        true;
#else
        false;
#endif
}
