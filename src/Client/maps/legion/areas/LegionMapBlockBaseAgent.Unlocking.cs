using FleetEngine;

namespace FleetClient;

// Areas that open are shown one after the other: the camera goes there, the area brightens, its galaxies come, then words.
public abstract partial class LegionMapBlockBaseAgent
{
    private const float UNLOCK_BLOCK_PERFORM_TIMES = 1f;
    private const float UNLOCK_BLOCK_START_GALAXY_HUD_TIME = 0.5f;
    private const float UNLOCK_BLOCK_START_POP_TIME = 0.9f;

    private readonly Dictionary<int, LegionMapBlockUnlockData> m_mapUnlockBlockDataDict = [];
    private readonly Queue<int> m_unlockBlockIdsQueue = new();

    /// <summary>The area whose show runs.</summary>
    private LegionMapBlock? m_unlockBlock;

    /// <summary>Whether the scripts know that shows run.</summary>
    private bool m_isUnlocking;

    /// <summary>How much of the show has been played. It begins when the camera has come to rest.</summary>
    private int m_unlockStep;
    private float m_tickUnlock;

    /// <summary>Has an area's show wait for its turn. More galaxies of one that waits already join it.</summary>
    public void UnlockBlock(LegionMapBlockUnlockData unlockData)
    {
        if (!m_mapUnlockBlockDataDict.ContainsKey(unlockData.m_areaId))
        {
            m_unlockBlockIdsQueue.Enqueue(unlockData.m_areaId);
            TellWhetherUnlocking(true);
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

    /// <summary>A slow frame plays all that it has passed over.</summary>
    private void Play(LegionMapBlock block)
    {
        var area = block.m_blockData.m_areaId;
        if (m_tickUnlock < UNLOCK_BLOCK_START_GALAXY_HUD_TIME)
        {
            block.Update();
            return;
        }

        if (m_unlockStep == 1)
        {
            m_unlockStep = 2;
            EndUnlockBlock(area);
        }

        if (m_unlockStep == 2 && m_tickUnlock >= UNLOCK_BLOCK_START_POP_TIME)
        {
            m_unlockStep = 3;
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Notify, [$"{GetBlockName(area)}已解锁"]);
        }

        if (m_tickUnlock >= UNLOCK_BLOCK_PERFORM_TIMES)
        {
            (m_unlockBlock, m_unlockStep) = (null, 0);
        }
    }

    private void StartUnlockBlock()
    {
        if (!m_unlockBlockIdsQueue.TryDequeue(out var area))
        {
            TellWhetherUnlocking(false);
        }
        else if (GetObject(area) is { } block)
        {
            (m_unlockBlock, m_unlockStep) = (block, 0);
            FocusBlockMainGalaxy(area);
        }
        else
        {
            EndUnlockBlock(area); // nothing to see, but its galaxies are free all the same
        }
    }

    private void EndUnlockBlock(int areaId)
    {
        if (m_mapUnlockBlockDataDict.Remove(areaId, out var unlocked))
        {
            SetBlockUnlock(areaId);
            foreach (var galaxy in unlocked.m_galaxyIdSet)
            {
                MapEvents.LegionGalaxyUpdated.Raise(galaxy);
            }
        }
    }

    private void TellWhetherUnlocking(bool isUnlocking)
    {
        if (m_isUnlocking != isUnlocking)
        {
            m_isUnlocking = isUnlocking;
            CSharpCallLuaPort.Instance.OnLegionEMapBlockUnlocking(isUnlocking);
        }
    }

    private void ForgetShows()
    {
        m_unlockBlock = null;
        m_mapUnlockBlockDataDict.Clear();
        m_unlockBlockIdsQueue.Clear();
    }
}
