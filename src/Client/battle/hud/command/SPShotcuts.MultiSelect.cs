using FleetEngine;

namespace FleetClient;

// Selecting several ships: starts when a finger presses an entry and ends when a finger is lifted from one.
public sealed partial class SPShotcuts
{
    /// <summary>
    /// Seconds. A faster swipe may skip entries, so all entries between its first and last one are selected.
    /// </summary>
    private const double MaxFlickSeconds = 0.01;

    /// <summary>Entity ids of the ships in the current swipe, in the order in which they were touched.</summary>
    private readonly List<int> swipedShipIds = [];

    private bool isSwiping;
    private double swipeStartTime;
    private int firstIndex = -1;
    private int lastIndex = -1;

    /// <summary>True while the player swipes over entries. Setting it to false selects the touched ships, if any.</summary>
    public bool IsBeginMultiSelect
    {
        get => isSwiping;
        set
        {
            isSwiping = value;
            if (value)
            {
                items.ForEach(static item => item.SetSelected(false));
            }
            else if (swipedShipIds.Count > 0)
            {
                SelectRange();
                SPSelectManager.Instance.SetSelectedSPs(swipedShipIds);
                BattleCameraManager.Instance.IsPlayerControlled = false;
            }
            else
            {
                items.ForEach(static item => item.UpdateSelectionMark());
            }

            swipedShipIds.Clear();
            (firstIndex, lastIndex) = (-1, -1);
        }
    }

    public void AddMultiSelectSPEI(int entityId)
    {
        if (!isSwiping || swipedShipIds.Contains(entityId)
            || itemsByShip.GetValueOrDefault(entityId) is not { IsAlive: true } item)
        {
            return;
        }

        swipedShipIds.Add(entityId);
        item.SetSelected(true);
        if (swipedShipIds.Count == 1)
        {
            (swipeStartTime, firstIndex) = (Clock.UnscaledNow, GetIndex(entityId));
        }
        else
        {
            lastIndex = Math.Max(lastIndex, GetIndex(entityId));
        }
    }

    /// <summary>
    /// Adds the entries that the finger has passed since the last frame. At low frame rates, a quick swipe passes several at
    /// once.
    /// </summary>
    public void SelectCrossedItems(PointerEvent pointer)
    {
        const int SampleCount = 16;
        for (var i = 1; isSwiping && i < SampleCount; i++)
        {
            var position = pointer.Position - pointer.Delta * (1f - (float)i / SampleCount);
            foreach (var item in items)
            {
                if (item.ContainsPosition(position, pointer.PressCamera))
                {
                    AddMultiSelectSPEI(item.EntityId);
                }
            }
        }
    }

    public void RemoveMultiSelectSPEI(int entityId)
    {
        if (isSwiping)
        {
            swipedShipIds.Remove(entityId);
        }
    }

    private void OnMultiSelectChange(FingerStateEnum state, PointerEvent pointer)
    {
        if (state == FingerStateEnum.OnDrag)
        {
            SelectCrossedItems(pointer);
        }
        else if (isSwiping != (state == FingerStateEnum.OnDown))
        {
            IsBeginMultiSelect = !isSwiping;
        }
    }

    /// <summary>
    /// Ends the swipe when no finger is down: an entry that was hidden under the finger gets no pointer-up event.
    /// </summary>
    private void EndAbandonedSwipe()
    {
        if (isSwiping && Fingers.All.Count == 0)
        {
            IsBeginMultiSelect = false;
        }
    }

    private void SelectRange()
    {
        if (Clock.UnscaledNow - swipeStartTime < MaxFlickSeconds && firstIndex >= 0 && lastIndex >= firstIndex
            && lastIndex < items.Count - 1)
        {
            swipedShipIds.Clear();
            for (var i = firstIndex; i <= lastIndex; i++)
            {
                swipedShipIds.Add(items[i].EntityId);
            }
        }
    }
}
