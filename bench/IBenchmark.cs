namespace FleetClient.Bench;

/// <summary>A benchmark. Adds its results to the table; poor results never fail a build.</summary>
public interface IBenchmark
{
    void Run(ResultTable table);
}
