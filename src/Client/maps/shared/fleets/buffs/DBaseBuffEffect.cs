using PB;

namespace FleetClient;

/// <summary>A buff of a fleet on a map. This base class has no visible effect.</summary>
public class DBaseBuffEffect(DFleet fleet, FunctionBuff buff)
{
    protected DFleet m_ownerFleet { get; } = fleet;

    /// <summary>Data as last received from the server.</summary>
    public FunctionBuff Buff { get; private set; } = buff;

    public void Refresh(FunctionBuff buff) => Buff = buff;

    public virtual void Destroy()
    {
    }
}
