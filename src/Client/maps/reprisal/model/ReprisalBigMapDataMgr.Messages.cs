using PB;

namespace FleetClient;

// Server messages. Events are raised after the data has changed.
public sealed partial class ReprisalBigMapDataMgr
{
    /// <summary>Replaces all data by the map that the server has sent.</summary>
    public void S2CEnterBigMap(S2CEnterBigMap message)
    {
        (lastGalaxyId, passBossIdList) = (message.lastGalaxyId, message.passBossNodes);
        reachedNodes.Clear();
        reachedNodesById.Clear();
        foreach (var node in message.nodes)
        {
            reachedNodes.Add(node);
            reachedNodesById[node.id] = node;
        }

        InitConfig();
        MapEvents.ReprisalMapReceived.Raise();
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
        foreach (var bossId in message.passBossNodes)
        {
            if (!passBossIdList.Contains(bossId))
            {
                passBossIdList.Add(bossId);
                MarkBossBeaten(bossId, nodes);
                if (GetGalaxyConfig(bossId) is { } row)
                {
                    layers.Add(row.galaxyLayer);
                }
            }
        }

        foreach (var layer in layers)
        {
            AddUnreachedNeighbours(layer, nodes);
        }

        UpdateNodes(nodes);
    }

    private void MarkBossBeaten(int bossId, List<ReprisalNodeInfo> nodes)
    {
        if (GetReprisalNodeInfoById(bossId) is { } existingNode)
        {
            nodes.Add(new ReprisalNodeInfo { id = bossId, pass = true, getRewards = existingNode.getRewards });
        }
        else
        {
            PassBigMapGalaxy(bossId);
            MapEvents.ReprisalBossUpdated.Raise(bossId);
        }
    }

    /// <summary>Adds nodes for the unreached neighbours of all bosses in a layer that the player has reached.</summary>
    private void AddUnreachedNeighbours(int layer, List<ReprisalNodeInfo> nodes)
    {
        foreach (var bossId in GetBigMapLayerData(layer)?.BossGalaxyIdSet ?? [])
        {
            if (reachedNodesById.ContainsKey(bossId))
            {
                foreach (var neighbourId in GetGalaxyConfig(bossId)?.connectGalaxyList ?? [])
                {
                    if (!reachedNodesById.ContainsKey(neighbourId))
                    {
                        nodes.Add(new ReprisalNodeInfo { id = neighbourId });
                    }
                }
            }
        }
    }

    private void UpdateNodes(List<ReprisalNodeInfo> nodes)
    {
        foreach (var node in nodes)
        {
            var isNewlyPassed = node.pass;
            if (GetReprisalNodeInfoById(node.id) is { } existingNode)
            {
                isNewlyPassed &= !existingNode.pass;
                (existingNode.pass, existingNode.getRewards) = (node.pass, node.getRewards);
            }
            else
            {
                reachedNodes.Add(node);
                reachedNodesById[node.id] = node;
                waitOpenGalaxyIdSet.Add(node.id);
            }

            if (isNewlyPassed)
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
        var nextIndex = mapLayerSortList.IndexOf(layer) + 1;
        if (nextIndex < mapLayerSortList.Count)
        {
            MapEvents.ReprisalLayerUnlocked.Raise(mapLayerSortList[nextIndex].layer);
        }
    }
}
