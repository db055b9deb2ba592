namespace FleetEngine;

/// <summary>The folders an application may use.</summary>
/// <param name="Package">What was shipped with the program; only read.</param>
/// <param name="Persistent">What must last: preferences, downloaded content.</param>
/// <param name="Cache">What may be deleted at any time.</param>
public sealed record Folders(string Package, string Persistent, string Cache)
{
    /// <summary>The places that the operating system keeps for a product of this name.</summary>
    public static Folders ForProduct(string product, string package)
    {
        var data = Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
            product);
        return new Folders(package, data, Path.Combine(data, "cache")).Create();
    }

    /// <summary>All three below one folder, for tests and tools.</summary>
    public static Folders Below(string folder) => new Folders(
        Path.Combine(folder, "package"), Path.Combine(folder, "data"), Path.Combine(folder, "cache")).Create();

    private Folders Create()
    {
        Directory.CreateDirectory(Persistent);
        Directory.CreateDirectory(Cache);
        return this;
    }
}
