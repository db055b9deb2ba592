using PB;

namespace FleetClient;

// What the server tells. Listeners hear of a change once it has been made.
public sealed partial class ReprisalBigMapDataMgr
{
    /// <summary>The whole map anew, in place of all that was known.</summary>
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

    /// <summary>Galaxies have been reached or passed, or their reward was taken.</summary>
    public void S2CUpdateBigMap(S2CUpdateBigMap message) => UpdateNodes(message.nodes);

    /// <summary>Bosses have been beaten. Their neighbours are reached by that, which the server doesn't tell.</summary>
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

    /// <summary>Adds new nodes for what lies next to a layer's bosses that the player has reached.</summary>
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

    /// <summary>The last boss of a layer opens the next one.</summary>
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
