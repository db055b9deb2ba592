using System.Text;

namespace FleetEngine.Tests;

/// <summary>Assets for one test, carried by the application it runs in.</summary>
internal sealed class PackageFiles
{
    private readonly BundleWriter files = new();

    public void Add(string path, string text) => files.Add(path, Encoding.UTF8.GetBytes(text));

    public void Add(string path, byte[] content) => files.Add(path, content);

    /// <summary>An engine whose package holds them.</summary>
    /// <param name="ahead">Names of those that are read before it is there.</param>
    public TestHost Start(params string[] ahead) => TestHost.Create(folders =>
    {
        Directory.CreateDirectory(folders.Package);
        File.WriteAllBytes(Path.Combine(folders.Package, CarriedAssets.PackageFile), files.ToArray());
        CarriedAssets.Prepare(folders.Package, ahead);
        return new EngineServices { Folders = folders };
    });
}
