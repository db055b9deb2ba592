using PB;

namespace FleetClient;

/// <summary>A buff that acts on a fleet of a map. This one has no look of its own.</summary>
public class DBaseBuffEffect(DFleet fleet, FunctionBuff buff)
{
    protected DFleet m_ownerFleet { get; } = fleet;

    /// <summary>As the server told of it last.</summary>
    public FunctionBuff Buff { get; private set; } = buff;

    public void Refresh(FunctionBuff buff) => Buff = buff;

    public virtual void Destroy()
    {
    }
}
