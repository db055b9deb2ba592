namespace FleetClient;

/// <summary>A road between two galaxies of a big map.</summary>
public interface IMapLineData
{
    /// <summary>Both ends, the smaller id first.</summary>
    (int, int) m_key { get; }

    /// <summary>Asks the model anew. True when that has changed something.</summary>
    bool CheckState();
}
