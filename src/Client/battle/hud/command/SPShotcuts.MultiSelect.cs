using FleetEngine;

namespace FleetClient;

// Selecting several ships: starts when a finger presses an entry and ends when a finger is lifted from one.
public sealed partial class SPShotcuts
{
    /// <summary>
    /// Seconds. A faster swipe may skip entries, so all entries between its first and last one are selected.
    /// </summary>
    private const double flickTime = 0.01;

    /// <summary>Entity ids of the ships in the current swipe, in the order in which they were touched.</summary>
    private readonly List<int> sweptShips = [];

    private bool isSweeping;
    private double beginTime;
    private int beginIndex = -1;
    private int endIndex = -1;

    /// <summary>True while the player swipes over entries. Setting it to false selects the touched ships, if any.</summary>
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

    /// <summary>
    /// Adds the entries that the finger has passed since the last frame. At low frame rates, a quick swipe passes several at
    /// once.
    /// </summary>
    public void AddPassed(PointerEvent pointer)
    {
        const int steps = 16;
        for (var i = 1; isSweeping && i < steps; i++)
        {
            var place = pointer.Position - pointer.Delta * (1f - (float)i / steps);
            foreach (var item in items)
            {
                if (item.IsAt(place, pointer.PressCamera))
                {
                    AddMultiSelectSPEI(item.EntityId);
                }
            }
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
        if (state == FingerStateEnum.OnDrag)
        {
            AddPassed(pointer);
        }
        else if (isSweeping != (state == FingerStateEnum.OnDown))
        {
            IsBeginMultiSelect = !isSweeping;
        }
    }

    /// <summary>
    /// Ends the swipe when no finger is down: an entry that was hidden under the finger gets no pointer-up event.
    /// </summary>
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
