using System.Text;

namespace FleetEngine.Tests;

/// <summary>Builds an asset package for one test.</summary>
internal sealed class PackageFiles
{
    private readonly BundleWriter files = new();

    public void Add(string path, string text) => files.Add(path, Encoding.UTF8.GetBytes(text));

    public void Add(string path, byte[] content) => files.Add(path, content);

    /// <summary>Starts an engine with these files as its package.</summary>
    /// <param name="preparedAssets">Assets that are loaded before the engine starts.</param>
    public TestHost StartEngine(params string[] preparedAssets) => TestHost.Create(folders =>
    {
        Directory.CreateDirectory(folders.Package);
        File.WriteAllBytes(Path.Combine(folders.Package, ApplicationAssets.PackageFile), files.ToArray());
        ApplicationAssets.Prepare(folders.Package, preparedAssets);
        return new EngineServices { Folders = folders };
    });
}
