namespace vorpack;

/// <summary>A bundle that ships with the application.</summary>
public sealed class AssetLocation
{
    /// <summary>The bundle's file name.</summary>
    public string name = "";

    /// <summary>Where in its package file the engine opens it.</summary>
    public ulong offset;
}
