using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Installation folder of a start scenario. Deleted only when all content was loaded, so that an interrupted update
/// continues at the next start.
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
