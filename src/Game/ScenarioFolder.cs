using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Where a trial's application is installed. It stays until all content has come, so that an update which was broken
/// off goes on with the next start.
/// </summary>
internal sealed class ScenarioFolder(Folders folders, StartScenario scenario) : IDisposable
{
    public string Path { get; } = System.IO.Path.Combine(folders.Cache, "trials", scenario.Name);

    public void Dispose()
    {
        if (Main.Instance is not null)
        {
            Directory.Delete(Path, recursive: true);
        }
    }
}
