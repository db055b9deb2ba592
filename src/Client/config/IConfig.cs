namespace Orv;

/// <summary>Row of a config table.</summary>
public interface IConfig
{
    /// <summary>Row id. Not the key in every table.</summary>
    int Id { get; set; }
}
