namespace FleetClient;

public sealed partial class LegionMapLineBaseAgent
{
    /// <summary>Starts all pending road animations. Those whose road has no object yet begin when it is created.</summary>
    public void PlayOpenPerform()
    {
        if (!Model.IsNeedOpenPerform())
        {
            return;
        }

        List<int> starts = [], ends = [];
        Model.TryGetNewOpenPassData(starts, ends);
        foreach (var start in starts)
        {
            foreach (var end in ends)
            {
                if (m_mapLineDataDict.ContainsKey(RoadOpenings.KeyOf(start, end)))
                {
                    openings.Add(start, end);
                }
            }
        }
    }

    /// <summary>Lets all roads open again with an animation. Call when another war starts.</summary>
    public void ForgetOpenings() => openings.Clear();
}
