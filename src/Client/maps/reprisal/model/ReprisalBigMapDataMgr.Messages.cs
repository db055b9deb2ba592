using PB;

namespace FleetClient;

// Server messages. Events are raised after the data has changed.
public sealed partial class ReprisalBigMapDataMgr
{
    /// <summary>Replaces all data by the map that the server has sent.</summary>
    public void S2CEnterBigMap(S2CEnterBigMap message)
    {
        (lastGalaxyId, passBossIdList) = (message.lastGalaxyId, message.passBossNodes);
        nodeNetList.Clear();
        nodeNetDict.Clear();
        foreach (var node in message.nodes)
        {
            nodeNetList.Add(node);
            nodeNetDict[node.id] = node;
        }

        InitConfig();
        MapEvents.ReprisalMapKnown.Raise();
    }

    /// <summary>Updates galaxies that were reached or completed, or whose reward was collected.</summary>
    public void S2CUpdateBigMap(S2CUpdateBigMap message) => UpdateNodes(message.nodes);

    /// <summary>Marks bosses as beaten. Also marks their neighbours as reached, which the server doesn't send.</summary>
    public void S2CUpdateBossData(S2CUpdateBossData message)
    {
        if (message.passBossNodes.Count == 0)
        {
            return;
        }

        List<ReprisalNodeInfo> nodes = [];
        HashSet<int> layers = [];
        foreach (var boss in message.passBossNodes)
        {
            if (!passBossIdList.Contains(boss))
            {
                passBossIdList.Add(boss);
                BeatBoss(boss, nodes);
                if (GetConfig(boss) is { } row)
                {
                    layers.Add(row.galaxyLayer);
                }
            }
        }

        foreach (var layer in layers)
        {
            RevealNeighbours(layer, nodes);
        }

        UpdateNodes(nodes);
    }

    private void BeatBoss(int boss, List<ReprisalNodeInfo> nodes)
    {
        if (GetReprisalNodeInfoById(boss) is { } known)
        {
            nodes.Add(new ReprisalNodeInfo { id = boss, pass = true, getRewards = known.getRewards });
        }
        else
        {
            PassBigMapGalaxy(boss);
            MapEvents.ReprisalBossUpdated.Raise(boss);
        }
    }

    /// <summary>Adds nodes for the unreached neighbours of all bosses in a layer that the player has reached.</summary>
    private void RevealNeighbours(int layer, List<ReprisalNodeInfo> nodes)
    {
        foreach (var boss in GetBigMapLayerData(layer)?.BossGalaxyIdSet ?? [])
        {
            if (nodeNetDict.ContainsKey(boss))
            {
                foreach (var neighbour in GetConfig(boss)?.connectGalaxyList ?? [])
                {
                    if (!nodeNetDict.ContainsKey(neighbour))
                    {
                        nodes.Add(new ReprisalNodeInfo { id = neighbour });
                    }
                }
            }
        }
    }

    private void UpdateNodes(List<ReprisalNodeInfo> nodes)
    {
        foreach (var node in nodes)
        {
            var isPassed = node.pass;
            if (GetReprisalNodeInfoById(node.id) is { } known)
            {
                isPassed &= !known.pass;
                (known.pass, known.getRewards) = (node.pass, node.getRewards);
            }
            else
            {
                nodeNetList.Add(node);
                nodeNetDict[node.id] = node;
                waitOpenGalaxyIdSet.Add(node.id);
            }

            if (isPassed)
            {
                PassBigMapGalaxy(node.id);
                newPassGalaxyIdSet.Add(node.id);
            }

            MapEvents.ReprisalNodeUpdated.Raise(node.id);
        }

        MapEvents.ReprisalNodesUpdated.Raise();
    }

    /// <summary>Marks a boss as beaten. Beating the last boss of a layer unlocks the next layer.</summary>
    private void PassBigMapGalaxy(int galaxyId)
    {
        if (GetLayerOf(galaxyId) is not { } layer || layer.IsBossClean()
            || !layer.ClearBossGalaxyId(galaxyId) || !layer.IsBossClean())
        {
            return;
        }

        newPassGalaxyIdSet.UnionWith(layer.BossGalaxyIdSet);
        var next = mapLayerSortList.IndexOf(layer) + 1;
        if (next < mapLayerSortList.Count)
        {
            MapEvents.ReprisalLayerCleaned.Raise(mapLayerSortList[next].layer);
        }
    }
}
