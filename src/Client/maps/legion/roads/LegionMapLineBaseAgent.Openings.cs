namespace FleetClient;

// Roads into areas that have just opened draw themselves.
public sealed partial class LegionMapLineBaseAgent
{
    /// <summary>Begins with all that the model has waiting. The others wait until their ends are there.</summary>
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

    /// <summary>In another war all of them open once more.</summary>
    public void ForgetOpenings() => openings.Clear();
}
