namespace FleetClient;

/// <summary>Base class for owners of assets: override Destroy to release them.</summary>
public class ResComp
{
    public virtual void Destroy()
    {
    }
}
