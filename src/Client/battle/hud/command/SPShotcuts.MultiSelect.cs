using FleetEngine;

namespace FleetClient;

// Selecting several: from the first finger that comes down on an entry to the first that leaves one.
public sealed partial class SPShotcuts
{
    /// <summary>A flick this short, in seconds, may have jumped over entries: all between its ends count.</summary>
    private const double flickTime = 0.01;

    /// <summary>Their entity ids, in the order in which they were touched.</summary>
    private readonly List<int> sweptShips = [];

    private bool isSweeping;
    private double beginTime;
    private int beginIndex = -1;
    private int endIndex = -1;

    /// <summary>Ending it selects what was touched, if anything was.</summary>
    public bool IsBeginMultiSelect
    {
        get => isSweeping;
        set
        {
            isSweeping = value;
            if (value)
            {
                items.ForEach(static item => item.SetSelected(false));
            }
            else if (sweptShips.Count > 0)
            {
                FillFlick();
                SPSelectManager.Instance.SetSelectedSPs(sweptShips);
            }
            else
            {
                items.ForEach(static item => item.ShowWhetherSelected());
            }

            sweptShips.Clear();
            (beginIndex, endIndex) = (-1, -1);
        }
    }

    public void AddMultiSelectSPEI(int entityId)
    {
        if (!isSweeping || sweptShips.Contains(entityId)
            || itemsByShip.GetValueOrDefault(entityId) is not { IsAlive: true } item)
        {
            return;
        }

        sweptShips.Add(entityId);
        item.SetSelected(true);
        if (sweptShips.Count == 1)
        {
            (beginTime, beginIndex) = (Clock.UnscaledNow, GetIndex(entityId));
        }
        else
        {
            endIndex = Math.Max(endIndex, GetIndex(entityId));
        }
    }

    public void RemoveMultiSelectSPEI(int entityId)
    {
        if (isSweeping)
        {
            sweptShips.Remove(entityId);
        }
    }

    private void OnMultiSelectChange(FingerStateEnum state, PointerEvent pointer)
    {
        if (state != FingerStateEnum.OnDrag && isSweeping != (state == FingerStateEnum.OnDown))
        {
            IsBeginMultiSelect = !isSweeping;
        }
    }

    /// <summary>An entry that went away under the finger hears of no release.</summary>
    private void EndLostSweep()
    {
        if (isSweeping && Fingers.All.Count == 0)
        {
            IsBeginMultiSelect = false;
        }
    }

    private void FillFlick()
    {
        if (Clock.UnscaledNow - beginTime < flickTime && beginIndex >= 0 && endIndex >= beginIndex
            && endIndex < items.Count - 1)
        {
            sweptShips.Clear();
            for (var i = beginIndex; i <= endIndex; i++)
            {
                sweptShips.Add(items[i].EntityId);
            }
        }
    }
}
