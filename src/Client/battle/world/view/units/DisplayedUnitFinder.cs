/*
 * Copies position, rotation and visibility from battle units to their scene objects whenever the
 * matching event is published. The two movement handlers ask DisplayedUnitFinder which unit to
 * read, so a view can follow a different unit from the one that changed. Units without a view are
 * skipped.
 */
using Orv.EventType;
using PB;

namespace Orv;

public sealed class ChangePosition_SyncGameObjectPos : AEventClass<ChangePosition>
{
    protected override void Run(object a)
    {
        if (a is ChangePosition { Unit: { } unit } && unit.GetView() is { } view)
        {
            view.Position = DisplayedUnitFinder.GetDisplayedUnit(unit).position;
        }
    }
}

public sealed class ChangeRotation_SyncGameObjectRotation : AEventClass<ChangeRotation>
{
    protected override void Run(object a)
    {
        if (a is ChangeRotation { Unit: { } unit } && unit.GetView() is { } view)
        {
            // Has to use the same source unit as the position handler, otherwise a SpitFire view
            // would sit at its owner but point along the bullet.
            view.Rotation = DisplayedUnitFinder.GetDisplayedUnit(unit).rotation;
        }
    }
}

public sealed class GameObjectSetActiveHandler : AEvent<GameObjectSetActive>
{
    protected override void Run(GameObjectSetActive a) =>
        a.Unit.GetComponent<GameObjectComponent>()?.SetActive(a.IsActive);
}

internal static class DisplayedUnitFinder
{
    /// <summary>Unit whose position is displayed: the mouth for SpitFire beams, otherwise the unit itself.</summary>
    public static Unit GetDisplayedUnit(Unit unit) =>
        unit.EntityType == EntityType.Orv_Bullet && !Game.IsReplayMode
        && unit.GetComponent<BulletComponent>()?.SkillType == ESkillType.SpitFire ? unit.Owner ?? unit : unit;
}
