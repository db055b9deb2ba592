namespace FleetClient;

/// <summary>Breaks a ship's hull. A model that can't break stays as it is.</summary>
public sealed class SPDemolitionComp : DemolitionComp
{
    private SPDemolitionMC? spDemolitionMC;

    public SPDemolitionComp(Spaceship ownerSP)
    {
        spDemolitionMC = ownerSP.RootGO?.GetComponentInChildren<SPDemolitionMC>(includeInactive: true);
        if (spDemolitionMC is null)
        {
            Logger.LogErrorUnlimited($"SPDemolition : m_spDemolitionMC == null : name({ownerSP.RootGO?.Name})");
        }

        spDemolitionMC?.Init(ownerSP);
    }

    public void OnDemolition() => spDemolitionMC?.OnDemolition();

    public void Reset() => spDemolitionMC?.ResetCus();

    /// <summary>The pieces stay on the field until their time is over.</summary>
    public void Destroy() => spDemolitionMC = null;
}
