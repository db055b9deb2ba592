/*
 * Compares the cells of a unit's old and new position and calls Move only when they differ and the
 * unit has an AOIEntity.
 */
using Orv.EventType;

namespace Orv;

/// <summary>Takes a unit that has moved to its new cell.</summary>
public sealed class ChangePosition_NotifyAOI : AEventClass<ChangePosition>
{
    protected override void Run(object a)
    {
        if (a is ChangePosition { Unit: { } unit } change)
        {
            // Cells lie in the X-Z plane, so a change of height alone does nothing.
            var (x, y) = (AOIHelper.ToCell(unit.position.X), AOIHelper.ToCell(unit.position.Z));
            if ((x != AOIHelper.ToCell(change.OldPos.X) || y != AOIHelper.ToCell(change.OldPos.Z))
                && unit.GetComponent<AOIEntity>() is { } aoiEntity)
            {
                aoiEntity.GetManager()?.Move(aoiEntity, x, y);
            }
        }
    }
}
