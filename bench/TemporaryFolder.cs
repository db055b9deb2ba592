namespace FleetClient.Bench;

/// <summary>A folder that goes with the benchmark.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("fleet-bench-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
