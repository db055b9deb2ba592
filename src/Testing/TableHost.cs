using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Testing;

/// <summary>Engine with only the tables of battles, without the rest of the client.</summary>
public sealed class TableHost : IDisposable
{
    public const long RoleId = 1;

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fleet-tables-");
    private readonly EngineHost engine;

    /// <param name="package">Application folder with the content, such as out/content/app.</param>
    public TableHost(string package)
    {
        engine = new EngineHost(BattleTables.CreateServices(Folders.CreateSubfolders(folder.FullName), package));
        EventManager.Instance.Init();
        BattleTables.Open(RoleId, condition => SpinWait.SpinUntil(() =>
        {
            RunFrame(0.001);
            return condition();
        }));
    }

    public void RunFrame(double seconds) => engine.RunFrames(1, seconds);

    public void Dispose()
    {
        BattleTables.Close();
        EventManager.Instance.Destroy();
        engine.Dispose();
        folder.Delete(recursive: true);
    }
}
