using Orv.Config;

namespace FleetClient;

public sealed partial class ReprisaMapLineAgent
{
    private bool isInitNet;

    /// <summary>True if the scripts asked for the road animations before the server had sent the map.</summary>
    private bool isNeedPerformAfterNet;

    /// <summary>Starts all pending road animations. Those whose road has no object yet begin when it is created.</summary>
    public void PlayOpenPerform()
    {
        isNeedPerformAfterNet = !isInitNet;
        if (!isInitNet || !Model.IsNeedOpenPerform())
        {
            return;
        }

        List<int> passed = [], waiting = [];
        Model.TryGetNewOpenPassData(passed, waiting);
        foreach (var galaxy in passed)
        {
            foreach (var neighbour in ReprisalGalaxyCategory.Instance?.Get(galaxy)?.connectGalaxyList ?? [])
            {
                if (waiting.Contains(neighbour) && Model.IsGalaxyUnlock(neighbour))
                {
                    openings.Add(galaxy, neighbour);
                }
            }
        }
    }
}
