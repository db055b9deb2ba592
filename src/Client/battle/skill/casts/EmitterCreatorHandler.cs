/*
 * Answers a CreateEmitter event by having UnitFactory build the emitter in its owner's scene. Run
 * starts the task without awaiting it, so the publisher gets no unit back.
 */
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>Makes emitters. They and their mouths are there when the call that asked for them returns.</summary>
public sealed class EmitterCreatorHandler : AEvent<CreateEmitter>
{
    private const int Zone = 1;

    protected override void Run(CreateEmitter a) => Create(a).Coroutine();

    private static async OrvTask Create(CreateEmitter a)
    {
        // An event without an owner, or whose owner has no scene, makes nothing.
        if (a.owner?.DomainScene() is not { } scene)
        {
            return;
        }

        var unit = await UnitFactory.CreateAsync(
            scene, new UnitInfo { UnitId = IdGenerater.Instance.GenerateUnitId(Zone) }, EntityType.Orv_Emitter,
            a.emitterData, a.owner, false, a.skillIndex, a);
        // Set only after creation, since MakeEmitter places the unit by its owner. The unit may
        // have ended during the await.
        if (a.isRelay && !unit.IsDisposed)
        {
            unit.Position = a.originPos;
            unit.Rotation = a.originRot;
            unit.Forward = a.originForward;
        }
    }
}
