/*
 * Patrol action of the AI, possible whenever ActivityCycle isn't resting. It sends the unit from
 * point to point until a move returns something other than 0.
 */
using Orv.Config;

namespace Orv;

/// <summary>Patrol: the unit moves along the points of its <see cref="XunLuoPathComponent"/>.</summary>
public sealed class AI_XunLuo : AAIHandler
{
    public override int Check(AIComponent aiComponent, AIConfig aiConfig) => ActivityCycle.IsResting ? 1 : 0;

    public override async OrvTask Execute(AIComponent aiComponent, AIConfig aiConfig, OrvCancellationToken cancellationToken)
    {
        if (UnitHelper.GetMyUnitFromZoneScene(aiComponent.DomainScene()!) is not { } unit)
        {
            return;
        }

        var patrol = unit.GetComponent<XunLuoPathComponent>()!;
        // The path advances only after a completed move, so a patrol that was interrupted heads
        // for the same point when it starts again.
        while (await MoveHelper.MoveToAsync(unit, patrol.GetCurrent(), cancellationToken) == 0)
        {
            patrol.MoveNext();
        }
    }
}
