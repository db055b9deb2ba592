using Orv.EventType;

namespace Orv;

/// <summary>Updates the cell of a unit that has moved.</summary>
public sealed class ChangePosition_NotifyAOI : AEventClass<ChangePosition>
{
    protected override void Run(object a)
    {
        if (a is ChangePosition { Unit: { } unit } change && CellPlace.Of(unit.position) is var place
            && place != CellPlace.Of(change.OldPos) && unit.GetComponent<AOIEntity>() is { } aoiEntity)
        {
            aoiEntity.GetManager()?.Move(aoiEntity, place);
        }
    }
}
