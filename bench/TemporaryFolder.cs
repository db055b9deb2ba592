namespace FleetClient.Bench;

/// <summary>Temporary folder that is deleted on dispose.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("fleet-bench-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
