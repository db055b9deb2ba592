namespace Orv;

/// <summary>One row of a config table.</summary>
public interface IConfig
{
    /// <summary>The row's number. Only some tables are keyed by it.</summary>
    int Id { get; set; }
}
