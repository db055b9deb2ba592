using FleetEngine;

namespace FleetClient;

// Roads into areas that have just opened draw themselves.
public sealed partial class LegionMapLineBaseAgent
{
    private const float OPEN_PERFORM_DURATION_TIMES = 1.5f;

    private readonly List<LineOpenAnimData> m_openAnimList = [];

    /// <summary>Each road does so once while the map is open.</summary>
    private readonly HashSet<(int, int)> m_hadPerformDict = [];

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
                var key = LegionMapLineData.KeyOf(start, end);
                if (m_mapLineDataDict.ContainsKey(key) && m_hadPerformDict.Add(key))
                {
                    m_openAnimList.Add(new LineOpenAnimData(start, end));
                }
            }
        }
    }

    private void TickLineAnim()
    {
        for (var i = m_openAnimList.Count - 1; i >= 0; i--)
        {
            var opening = m_openAnimList[i];
            if (m_mapLineObjDict.GetValueOrDefault(opening.key) is { } line)
            {
                opening.timeTicks += Clock.Delta;
                line.UpdateAnimValue(opening.startGalaxyId, opening.timeTicks / OPEN_PERFORM_DURATION_TIMES);
                if (opening.timeTicks >= OPEN_PERFORM_DURATION_TIMES)
                {
                    m_openAnimList.RemoveAt(i);
                    Model.OnOpenPerformFinished(opening.startGalaxyId, opening.endGalaxyId);
                }
            }
        }
    }
}
