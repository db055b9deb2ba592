using Orv.Config;

namespace FleetClient;

// Roads to galaxies that have just been reached draw themselves.
public sealed partial class ReprisaMapLineAgent
{
    private bool isInitNet;

    /// <summary>The scripts may ask before the server has told of the map.</summary>
    private bool isNeedPerformAfterNet;

    /// <summary>Begins with all that the model has waiting. A road that isn't drawn yet follows when it is.</summary>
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
