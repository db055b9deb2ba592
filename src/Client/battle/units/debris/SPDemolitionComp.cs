namespace FleetClient;

/// <summary>Destroys a ship's hull visually. Does nothing if the model has no fragments.</summary>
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

    /// <summary>Releases the model. Its fragments remain on the battlefield until their time is over.</summary>
    public void Destroy() => spDemolitionMC = null;
}
