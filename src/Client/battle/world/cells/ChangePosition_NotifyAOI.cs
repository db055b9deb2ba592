/*
 * Passes a unit's movement on to the grid only if the old and new positions lie in different cells
 * and the unit has an AOIEntity.
 */
using Orv.EventType;

namespace Orv;

/// <summary>Updates the cell of a unit that has moved.</summary>
public sealed class ChangePosition_NotifyAOI : AEventClass<ChangePosition>
{
    protected override void Run(object a)
    {
        if (a is ChangePosition { Unit: { } unit } change && CellPosition.FromPosition(unit.position) is var cellPosition
            && cellPosition != CellPosition.FromPosition(change.OldPos) && unit.GetComponent<AOIEntity>() is { } aoiEntity)
        {
            aoiEntity.GetManager()?.Move(aoiEntity, cellPosition);
        }
    }
}
