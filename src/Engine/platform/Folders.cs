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

    /// <summary>
    /// Where this program's content lies: in "content/app" beside it or, in the tree that it is developed in, where the
    /// content builder puts it.
    /// </summary>
    public static string FindPackage()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content", "app");
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place is not null; place = place.Parent)
        {
            var built = Path.Combine(place.FullName, "out", "content", "app");
            if (!Directory.Exists(beside) && Directory.Exists(built))
            {
                return built;
            }
        }

        return beside;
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
