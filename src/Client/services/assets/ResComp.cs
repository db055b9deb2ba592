namespace FleetClient;

/// <summary>The base of what holds assets and lets go of them at its end; this one holds none.</summary>
public class ResComp
{
    public virtual void Destroy()
    {
    }
}
