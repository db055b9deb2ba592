using FleetEngine;

namespace FleetClient;

// Unlock animations, played one area at a time: the camera moves there, the area brightens, its galaxies appear, then a
// message.
public abstract partial class LegionMapBlockBaseAgent
{
    private const float UNLOCK_BLOCK_PERFORM_TIMES = 1f;
    private const float UNLOCK_BLOCK_START_GALAXY_HUD_TIME = 0.5f;
    private const float UNLOCK_BLOCK_START_POP_TIME = 0.9f;

    private readonly Dictionary<int, LegionMapBlockUnlockData> m_mapUnlockBlockDataDict = [];
    private readonly Queue<int> m_unlockBlockIdsQueue = new();

    /// <summary>Area whose unlock animation is playing.</summary>
    private LegionMapBlock? m_unlockBlock;

    /// <summary>True if the scripts were told that unlock animations are playing.</summary>
    private bool m_isUnlocking;

    /// <summary>Number of animation steps done. The first one starts when the camera has stopped.</summary>
    private int m_unlockStep;
    private float m_tickUnlock;

    /// <summary>Queues the unlock animation of an area. If the area is already queued, its data is replaced.</summary>
    public void UnlockBlock(LegionMapBlockUnlockData unlockData)
    {
        if (!m_mapUnlockBlockDataDict.ContainsKey(unlockData.m_areaId))
        {
            m_unlockBlockIdsQueue.Enqueue(unlockData.m_areaId);
            SetUnlocking(true);
        }

        m_mapUnlockBlockDataDict[unlockData.m_areaId] = unlockData;
    }

    private void TickUnlockBlock()
    {
        if (m_unlockBlock is not { } block)
        {
            StartUnlockBlock();
        }
        else if (m_unlockStep > 0)
        {
            m_tickUnlock += Clock.Delta;
            Play(block);
        }
        else if (Clock.Frame % 5 == 0 && !DungeonCameraMgr.Instance.IsMoving())
        {
            (m_unlockStep, m_tickUnlock) = (1, 0f);
            block.StartUnlock();
        }
    }

    /// <summary>Runs all steps that are due; after a slow frame this can be more than one.</summary>
    private void Play(LegionMapBlock block)
    {
        var areaId = block.m_blockData.m_areaId;
        if (m_tickUnlock < UNLOCK_BLOCK_START_GALAXY_HUD_TIME)
        {
            block.Update();
            return;
        }

        if (m_unlockStep == 1)
        {
            m_unlockStep = 2;
            EndUnlockBlock(areaId);
        }

        if (m_unlockStep == 2 && m_tickUnlock >= UNLOCK_BLOCK_START_POP_TIME)
        {
            m_unlockStep = 3;
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Notify, [PopTipsUnlcokBlock(areaId)]);
        }

        if (m_tickUnlock >= UNLOCK_BLOCK_PERFORM_TIMES)
        {
            (m_unlockBlock, m_unlockStep) = (null, 0);
        }
    }

    private void StartUnlockBlock()
    {
        if (!m_unlockBlockIdsQueue.TryDequeue(out var areaId))
        {
            SetUnlocking(false);
        }
        else if (GetObject(areaId) is { } block)
        {
            (m_unlockBlock, m_unlockStep) = (block, 0);
            FocusBlockMainGalaxy(areaId);
        }
        else
        {
            EndUnlockBlock(areaId); // the area has no object to animate, but its galaxies must be unlocked all the same
        }
    }

    private void EndUnlockBlock(int areaId)
    {
        if (m_mapUnlockBlockDataDict.Remove(areaId, out var unlockData))
        {
            SetBlockUnlock(areaId);
            foreach (var galaxyId in unlockData.m_galaxyIdSet)
            {
                MapEvents.LegionGalaxyUpdated.Raise(galaxyId);
            }
        }
    }

    private void SetUnlocking(bool isUnlocking)
    {
        if (m_isUnlocking != isUnlocking)
        {
            m_isUnlocking = isUnlocking;
            CSharpCallLuaPort.Instance.OnLegionEMapBlockUnlocking(isUnlocking);
        }
    }

    private void ClearUnlockAnimations()
    {
        m_unlockBlock = null;
        m_mapUnlockBlockDataDict.Clear();
        m_unlockBlockIdsQueue.Clear();
    }
}
