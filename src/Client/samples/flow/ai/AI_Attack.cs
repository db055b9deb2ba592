/*
 * Rest action of the AI: sends one stop message to the server, then only waits, so that the action
 * lasts until AIComponentSystem cancels it. Without a unit of the player it ends at once.
 */
using Orv.Config;

namespace Orv;

/// <summary>Stops the unit and waits. Selected during the rest phase of <see cref="ActivityCycle"/>.</summary>
public sealed class AI_Attack : AAIHandler
{
    private const int Pause = 1000;
    private const int MaxPauses = 100000;

    public override int Check(AIComponent aiComponent, AIConfig aiConfig) => ActivityCycle.IsResting ? 0 : 1;

    public override async OrvTask Execute(AIComponent aiComponent, AIConfig aiConfig, OrvCancellationToken cancellationToken)
    {
        var zoneScene = aiComponent.DomainScene()!;
        if (UnitHelper.GetMyUnitFromZoneScene(zoneScene) is null)
        {
            return;
        }

        zoneScene.GetComponent<SessionComponent>()!.Session!.Send(new C2M_Stop());
        // Ends when the wait returns false, or after 100000 pauses of 1000 ms, which is about 28
        // hours.
        for (var i = 0; i < MaxPauses && await TimerComponent.Instance!.WaitAsync(Pause, cancellationToken); i++)
        {
        }
    }
}
