namespace FleetEngine;

/// <summary>Folders of an application.</summary>
/// <param name="Package">Read-only content that was installed with the program.</param>
/// <param name="Persistent">Data to keep, such as preferences and downloaded content.</param>
/// <param name="Cache">Temporary data that may be deleted at any time.</param>
public sealed record Folders(string Package, string Persistent, string Cache)
{
    /// <summary>Creates the standard user folders for a product of this name.</summary>
    public static Folders CreateForProduct(string product, string package)
    {
        var data = Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
            product);
        return new Folders(package, data, Path.Combine(data, "cache")).Create();
    }

    /// <summary>
    /// Finds the program's content: "content/app" beside the program or, in a source tree, the output folder of the content
    /// builder.
    /// </summary>
    public static string FindPackage()
    {
        var folderBesideProgram = Path.Combine(AppContext.BaseDirectory, "content", "app");
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var buildOutput = Path.Combine(folder.FullName, "out", "content", "app");
            if (!Directory.Exists(folderBesideProgram) && Directory.Exists(buildOutput))
            {
                return buildOutput;
            }
        }

        return folderBesideProgram;
    }

    /// <summary>Creates all three folders below one folder, for tests and tools.</summary>
    public static Folders CreateSubfolders(string folder) => new Folders(
        Path.Combine(folder, "package"), Path.Combine(folder, "data"), Path.Combine(folder, "cache")).Create();

    private Folders Create()
    {
        Directory.CreateDirectory(Persistent);
        Directory.CreateDirectory(Cache);
        return this;
    }
}
