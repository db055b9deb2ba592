namespace FleetClient.Bench;

/// <summary>One thing worth measuring. It adds its rows to the table; it never fails a build.</summary>
public interface IBenchmark
{
    void Run(ResultTable table);
}
