namespace Orv;

/// <summary>Row of a config table. Implemented by all row classes.</summary>
public interface IConfig
{
    /// <summary>Number of the row. Some tables use another column as their key.</summary>
    int Id { get; set; }
}
